/*
 * Shows the tenant's store locator as a web page under a header whose button leaves the screen.
 * The address comes from the tenant, so each market opens its own.
 */
import { StyleSheet, View } from 'react-native';
import { getAemRawHeaderLabel } from '#app/content/labels';
import { Header } from '#app/design/chrome/Header';
import { HealthWarning } from '#app/design/chrome/HealthBands';
import { colors } from '#app/design/tokens';
import { isCountry } from '#app/foundation/tenant';
import type { ScreenProps } from '#app/navigation/screenProps';
import { WebPage } from '#app/screens/shell/WebView/WebPage';
import { useLeaving } from '../useLeaving';

/** Where the market's shops are. */
export function StoreWebview({ componentId, tenant, aemData, isModal }: ScreenProps & { isModal?: boolean }) {
  const leave = useLeaving({ componentId, isModal });
  // Used twice, for the header and for the page, so both carry the same words.
  const title = getAemRawHeaderLabel(aemData.STORE_LOCATOR_HEADER);
  // In Canada a HealthWarning stands between the header and the page.
  return (
    <View style={styles.screen}>
      <Header title={title} onPressRight={leave} />
      {isCountry('CA', tenant) && <HealthWarning />}
      <WebPage url={tenant.urls.WEBVIEW_STORE_LOCATOR} title={title} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.xoltBlack } });
