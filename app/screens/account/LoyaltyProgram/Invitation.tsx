/*
 * Shows the programme's logo and text above a button that leads to its sign-up page. A press
 * passes the market's address through signInVisitor and opens what comes back. The pictures and
 * words come from the content handed to the screen.
 */
import { Image, ScrollView, StyleSheet } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies } from '#app/design/tokens';
import type { ScreenProps } from '#app/navigation/screenProps';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { openExternal } from '#platform/web';
import { contentPicture } from '../loyalty/contentPicture';
import { signInVisitor } from '../loyalty/signInVisitor';

/** For who has not joined: the programme's sign-up page opens in the browser. */
export function Invitation({ aemData, tenant }: ScreenProps) {
  // The click is logged first, so it counts even for a market without an address, where nothing
  // opens. A failure while the address is prepared or opened ends in the catch at the button, and
  // the user simply stays here.
  const join = async () => {
    new AnalyticsHelper().logFirebaseEventClick('qelo_com');
    const address = tenant.urls.LOYALTY_OPTIN;
    if (address) await openExternal(await signInVisitor(address, tenant));
  };
  const label = getAemRawCtaItemLabel(aemData.LYLT_OPTIN_BTN_VISIT);
  // The two spaces part the words from the icon that follows them inside the button; the
  // accessibility label goes without them.
  const words = `${label}  `;
  return (
    <>
      <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
        <Image
          source={contentPicture(aemData.LYLT_OPTIN_LOGO, tenant)}
          resizeMode="contain"
          style={styles.logo}
          aria-hidden
        />
        <HTMLParser textAlign="center" textStyle={styles.text}>
          {getAemRawTextLabel(aemData.LYLT_OPTIN_CONTENT)}
        </HTMLParser>
      </ScrollView>
      <CtaButtonsContainer transparentBackground>
        <QeloButton onPress={() => join().catch(() => undefined)} accessibilityLabel={label}>
          {words}
          <Image
            source={contentPicture(aemData.LYLT_OPTIN_BTN_ICON, tenant)}
            style={styles.icon}
            aria-hidden
          />
        </QeloButton>
      </CtaButtonsContainer>
    </>
  );
}

/**
 * flexGrow stretches short content to the height of the scroller, so that justifyContent can
 * centre it; longer content outgrows it and scrolls.
 */
const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { flexGrow: 1, justifyContent: 'center', rowGap: 28, padding: 27 },
  logo: { height: 55 },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: 14,
    lineHeight: 20,
    color: colors.white,
  },
  icon: { width: 16, height: 16 },
});
