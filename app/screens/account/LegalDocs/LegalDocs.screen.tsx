/*
 * Lists the legal documents that the market supports and opens the pressed one in the WebView
 * screen. One table ties each document to the service that switches it on, its text, its address
 * and the name under which its view is logged. The rows and `open` both read from that table, so
 * they cannot disagree about a document.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { Card } from '#app/design/chrome/Card';
import { Header } from '#app/design/chrome/Header';
import { ListRow } from '#app/design/chrome/ListRow';
import { colors } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { isSupportedService } from '#app/foundation/tenant';
import type { ScreenProps } from '#app/navigation/screenProps';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { addUrlPath } from '#app/services/urls';
import { Navigation } from '#platform/navigation';

/**
 * The order here is the order on the screen. `labelKey` doubles as the React key and so has to be
 * unique. With `as const` the compiler can check the entries as keys of aemData and tenant.urls.
 */
const documents = [
  { service: 'TAC_ONLINE_TAC', labelKey: 'TAC_AND_PP_TAC', url: 'WEBVIEW_ANDROID_TAC', view: 'dozizutac' },
  { service: 'TAC_DOZIZUPP', labelKey: 'TAC_AND_PP_PP', url: 'WEBVIEW_ANDROID_PP', view: 'dozizupp' },
] as const;

/** The market's legal documents. */
export function LegalDocs({ componentId, tenant, aemData }: ScreenProps) {
  // May come out empty; the card is then left out below, so that no empty box shows.
  const offered = documents.filter(({ service }) => isSupportedService(service, tenant));
  // `url` is a key and not an address: it looks up the address in tenant.urls and goes along once
  // more as the last argument of addUrlPath. The view is logged before the push, and nothing waits
  // for the logging.
  const open = ({ labelKey, url, view }: (typeof documents)[number]) => {
    void new AnalyticsHelper().logFirebase({
      event: { event_name: 'screen_view', event_params: { screen_name: view } },
    });
    pushStackScreen(componentId, Screens.WebView, undefined, {
      fromStack: true,
      title: getAemRawTextLabel(aemData[labelKey]),
      url: addUrlPath(tenant.urls[url], tenant.tenantId, url),
    });
  };
  return (
    <View style={styles.screen}>
      <Header
        title={getAemRawHeaderLabel(aemData.TAC_AND_PP_HEADER)}
        onPressRight={() => void Navigation.pop(componentId)}
      />
      <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
        {offered.length > 0 && (
          <Card style={styles.card}>
            {offered.map((document) => (
              <ListRow
                key={document.labelKey}
                label={getAemRawTextLabel(aemData[document.labelKey], document.labelKey)}
                onPress={() => open(document)}
              />
            ))}
          </Card>
        )}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.xoltBlack },
  scroller: { flex: 1 },
  card: { backgroundColor: '#272727' },
  content: { paddingHorizontal: 27, paddingVertical: 10 },
});
