/*
 * Shows a title and an explanation as parsed HTML, a phone row and a mail row for contact, and a
 * button that restarts the sign-up. The screen keeps no state: its texts come from aemData, and
 * the account data passes through untouched to the email step. Each contact row is given its URL
 * scheme and logs its own click, while the restart is logged as a custom event.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { ContactRow } from '#app/design/sheets/ContactDrawer';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { pushRootScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { BannerNetworkOffline } from '#app/navigation/banners';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { formLooks } from '../signup/formLooks';
import type { SignUpProps } from '../signup/signUpData';

const analytics = new AnalyticsHelper();

/** Where a sign-up ends whose account was not created: with help, and with a way to correct the details. */
export function CreateAccount_AgeVerificationHelp({ componentId, aemData, accountData }: SignUpProps) {
  // Hiding the splash is tied to the appearance of this screen, so a start that leads straight
  // here doesn't leave the splash covering the help.
  useNavigationAppear(componentId, { onAppear: splash.hide });

  const restart = () => {
    analytics.logCustomEvent(Events.RETRY_HAGV);
    // Opens the email step as a root screen and not on top of this one. That step passes
    // accountData to recallSignUp to fill its field, and checks a recalled address as soon as it
    // arrives.
    pushRootScreen(Screens.CreateAccount_Email, undefined, { accountData });
  };

  // Serves the text labels only; the label of the button is a CTA item and is read with
  // getAemRawCtaItemLabel.
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  return (
    <RectView dynamicTheme>
      <Header />
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <HTMLParser textStyle={styles.title} boldTextStyle={styles.bold}>
          {textOf('REGISTRATION_IDENTITY_TITLE')}
        </HTMLParser>
        <HTMLParser textStyle={formLooks.text} boldTextStyle={formLooks.bold}>
          {textOf('REGISTRATION_IDENTITY_CONTENT')}
        </HTMLParser>
        <View>
          <ContactRow
            icon="phone"
            scheme="tel:"
            text={textOf('REGISTRATION_IDENTITY_PHONE')}
            onPress={() => analytics.logFirebaseEventClick('customer_support_phonenumber')}
          />
          <ContactRow
            icon="mail-alert"
            scheme="mailto:"
            text={textOf('REGISTRATION_IDENTITY_EMAIL')}
            onPress={() => analytics.logFirebaseEventClick('customer_support_email')}
            lowered
          />
          <View style={styles.divider} />
        </View>
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton onPress={restart}>
          {getAemRawCtaItemLabel(aemData.REGISTRATION_BTN_RESTART_ACCOUNT)}
        </QeloButton>
      </CtaButtonsContainer>
      <BannerNetworkOffline />
    </RectView>
  );
}

/**
 * The scroll area takes the free height, which keeps the button below it in place however long the
 * help text is. The two Montserrat weights are separate font families, so bold swaps the family
 * and sets no fontWeight.
 */
const styles = StyleSheet.create({
  scroll: { flex: 1 },
  content: { padding: ScaledValue(28), rowGap: ScaledValue(24) },
  title: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(25),
    lineHeight: ScaledLine(31),
    color: colors.white,
  },
  bold: { fontFamily: fontFamilies.MontserratBold },
  divider: { height: ScaledValue(1), backgroundColor: colors.darkGrey },
});
