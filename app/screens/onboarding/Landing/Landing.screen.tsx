/*
 * Draws the start screen, tutorial films above a panel with two buttons, and leads login and
 * sign-up either to a web page in a modal or to a native screen, depending on the addresses in the
 * market's urls. Both buttons end in openWayIn, which takes the films away; appearing again brings
 * them back. The loader starts before the modal opens and is ended by a callback handed to it.
 * When the props ask for it, the account drawer opens on top, and its login button ends in the
 * same logIn as the panel's.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { TextRun } from '#app/content/aem/AEMComponent';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { TouchableText } from '#app/design/buttons/TextLinks';
import { RectView } from '#app/design/chrome/RectView';
import { Loader } from '#app/design/feedback/Loader';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { VerifyAccountOverlay } from '#app/design/sheets/EmailNotices';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { LastScreenHolder } from '#app/foundation/holders/LastScreenHolder';
import { pushModalScreen, pushStackScreen } from '#app/foundation/navigationOperations';
import { type ScreenId, Screens } from '#app/foundation/screens';
import { BannerNetworkOffline } from '#app/navigation/banners';
import type { ScreenProps } from '#app/navigation/screenProps';
import { TutorialLanding } from '#app/screens/home/stories/tutorials';
import { openPrivacyNotice } from '#app/screens/shell/WebView/openPrivacyNotice';
import { AnalyticsHelper, logClick } from '#app/services/analytics/AnalyticsHelper';
import { sendActivationLink } from '#app/services/backend/account';
import { useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';

type LandingProps = ScreenProps & {
  /** A sign-up has just ended whose e-mail address is still to be confirmed. */
  showDrawerAccountActivation?: boolean;
  email?: string;
};

const STORY_COUNT = 4;

/** The way in for people who are not signed in. */
export function Landing({ componentId, aemData, tenant, showDrawerAccountActivation, email }: LandingProps) {
  const [showTutorial, setShowTutorial] = useState(true);
  const [loading, setLoading] = useState(false);
  const verifyAccount = useRef<BottomSliderHandle>(null);
  const { WEBVIEW_LOGIN, WEBVIEW_SIGNUP, WEBVIEW_ANDROID_PP } = tenant.urls;

  useNavigationAppear(componentId, {
    onAppear: () => {
      // openWayIn unmounts the films before leaving, so appearing again has to mount them.
      setShowTutorial(true);
      splash.hide();
    },
  });

  // The ref is filled by the time an effect runs, so the drawer can open right after the first
  // drawing.
  useEffect(() => {
    if (!showDrawerAccountActivation) return;
    verifyAccount.current?.show();
    new AnalyticsHelper().logFirebaseEventScreenView('verify_email');
  }, [showDrawerAccountActivation]);

  const openWayIn = (webAddress: string | undefined, nativeScreen: ScreenId, loginFlag: boolean) => {
    setShowTutorial(false);
    // An empty address counts like a missing one and takes the native path. Login and sign-up are
    // decided separately, so a market can have one on the web and the other in the app.
    if (!webAddress) {
      pushStackScreen(componentId, nativeScreen);
      return;
    }
    setLoading(true);
    void pushModalScreen(Screens.InAppBrowserView, undefined, {
      url: webAddress,
      showArrow: true,
      componentId,
      // The modal calls this when it unmounts, so the loader ends however the web sign-in went;
      // nothing else in this component clears it.
      loadingFalse: () => setLoading(false),
      loginFlag,
    });
  };

  const createAccount = () => {
    logClick('create_account');
    openWayIn(WEBVIEW_SIGNUP, Screens.CreateAccount_Email, false);
  };

  const logIn = () => {
    logClick('login_account');
    // Reached from the drawer as well as from the panel; hiding an open drawer here keeps it from
    // still standing when the user comes back.
    verifyAccount.current?.hide();
    LastScreenHolder.resetToPrevious();
    openWayIn(WEBVIEW_LOGIN, Screens.Login, true);
  };

  const continueToLogin = () => {
    logClick('next');
    // Without a delay given, logIn still runs in a later task, after the press handler has
    // returned.
    setTimeout(logIn);
  };

  const resendEmail = () => {
    logClick('resend_email');
    return sendActivationLink(email ?? '');
  };

  const showPrivacyNotice = () => {
    // The films are unmounted before the notice opens and mounted again when openPrivacyNotice
    // calls the function handed to it.
    setShowTutorial(false);
    openPrivacyNotice(tenant, () => setShowTutorial(true));
  };

  return (
    <RectView dynamicTheme>
      <View style={styles.stories}>
        {showTutorial && <TutorialLanding minRequiredVideoCount={STORY_COUNT} />}
      </View>
      <View style={styles.panel}>
        <View>{aemData.USER_CHOICE_ALREADY_EXISTS?.getRaw('text', null, lineLook)?.map(toLine)}</View>
        <QeloButton onPress={createAccount}>
          {getAemRawCtaItemLabel(aemData.USER_CHOICE_BTN_CREATE)}
        </QeloButton>
        <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={logIn}>
          {getAemRawCtaItemLabel(aemData.USER_CHOICE_BTN_LOGIN)}
        </QeloButton>
        {WEBVIEW_ANDROID_PP ? (
          <TouchableText onPress={showPrivacyNotice} style={styles.privacy}>
            {getAemRawTextLabel(aemData.USER_CHOICE_BTN_NEED_HELP, 'DOZIZU Privacy Notice')}
          </TouchableText>
        ) : null}
      </View>
      <BannerNetworkOffline />
      <VerifyAccountOverlay
        ref={verifyAccount}
        aemData={aemData}
        email={email}
        onLogin={continueToLogin}
        onEmailNotReceived={resendEmail}
      />
      <Loader loading={loading} />
    </RectView>
  );
}

/**
 * React wants the key given by itself and not within a spread, so it is taken out of the run's
 * other props.
 */
const toLine = ({ key, ...run }: TextRun) => <HTMLParser key={key} {...run} />;

const styles = StyleSheet.create({
  // The films reach under the panel, so that what they show stays clear of the bars on a short phone.
  stories: { flex: 1, marginBottom: -84 },
  panel: {
    minHeight: ScaledValue(250),
    justifyContent: 'center',
    rowGap: ScaledValue(12),
    paddingHorizontal: ScaledValue(28),
    paddingVertical: ScaledValue(18),
    backgroundColor: colors.xoltBlack,
  },
  privacy: { marginTop: ScaledValue(4) },
});

const lineLook = {
  textAlign: 'center',
  textStyle: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    color: colors.white,
  },
} as const;
