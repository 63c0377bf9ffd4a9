/*
 * Shows the market's terms as a web page above a button that accepts them. The page reports
 * whether it has history, which decides what the back key does, and when loading ends, which takes
 * the loader away. Accepting logs a click and opens the vault creation.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { SectionTitle } from '#app/design/chrome/SectionTitle';
import { Loader } from '#app/design/feedback/Loader';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { pushRootScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { addUrlPath } from '#app/services/urls';
import { useNavigationAppear } from '#platform/navigation';
import { buildSettings } from '#platform/settings';
import { splash } from '#platform/splash';
import { WebView, type WebViewHandle } from '#platform/web';

export function Onboarding_TermsAndConditions({ componentId, aemData, tenant }: ScreenProps) {
  const [canGoBack, setCanGoBack] = useState(false);
  // Starts true and is only ever set to false, so the loader covers the first load and does not
  // return when the user follows a link in the page.
  const [loading, setLoading] = useState(true);
  const page = useRef<WebViewHandle>(null);

  useNavigationAppear(componentId, { onAppear: splash.hide });
  // The key first walks back through the page's own history. After one followed link canGoBack is
  // true and the key returns to the terms; on the first page the handler returns false and leaves
  // the key to others.
  useBackKey(componentId, () => {
    if (canGoBack) page.current?.goBack();
    return canGoBack;
  });

  const accept = () => {
    new AnalyticsHelper().logFirebaseEventClick('next');
    pushRootScreen(Screens.Vault_Create);
  };

  // The content may carry a line break as a backslash followed by the letter n; this makes it a
  // real one, so a title written as A\nB takes two lines.
  const title = getAemRawHeaderLabel(aemData.TAC_HEADER).replaceAll('\\n', '\n');
  // An empty text draws no element, so its margin does not push the button down.
  const acceptInfo = getAemRawTextLabel(aemData.TAC_ACCEPT_INFO);

  // An empty tenant address falls back to the one in the build settings, as does a missing one. A
  // load error also ends the loading state, or the loader would stay over the page.
  return (
    <RectView dynamicTheme>
      <Header />
      <SectionTitle parsed={false}>{title}</SectionTitle>
      <View style={styles.page}>
        <WebView
          ref={page}
          source={{
            uri: addUrlPath(
              tenant.urls.WEBVIEW_ANDROID_TAC || buildSettings.TERMS_URL,
              tenant.tenantId,
              'WEBVIEW_ANDROID_TAC',
            ),
          }}
          title={title}
          onNavigationStateChange={(navigation) => setCanGoBack(navigation.canGoBack)}
          onLoadEnd={() => setLoading(false)}
          onError={() => setLoading(false)}
        />
        <Loader loading={loading} backgroundColor={colors.charcoal} />
      </View>
      <CtaButtonsContainer>
        {acceptInfo ? <Text style={styles.acceptInfo}>{acceptInfo}</Text> : null}
        <QeloButton onPress={accept}>{getAemRawCtaItemLabel(aemData.TAC_BTN_ACCEPT)}</QeloButton>
      </CtaButtonsContainer>
    </RectView>
  );
}

/**
 * The page takes the height that the header, title and button area leave over.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  acceptInfo: {
    marginBottom: ScaledValue(6),
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    color: colors.white,
    textAlign: 'center',
  },
});
