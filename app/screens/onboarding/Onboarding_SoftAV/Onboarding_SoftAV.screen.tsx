/*
 * Shows the age limit of the market and has the user confirm or deny it. Mounting writes
 * acceptedSAV as false, and confirmAge writes it as true before it opens the landing screen.
 * Denying pushes the underage disclaimer onto the stack above this screen, from where the user can
 * come back. Where the tenant supports DEMO_DISCLAIMER, the demo notice opens over the question at
 * mount.
 */
import { useEffect, useRef, useState } from 'react';
import { ImageBackground, ScrollView, StyleSheet, Text, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { SectionTitle } from '#app/design/chrome/SectionTitle';
import { ImageAssets } from '#app/design/images/ImageAssets';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { setAppConfig } from '#app/foundation/appConfig';
import { pushRootScreen, pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { isSupportedService } from '#app/foundation/tenant';
import { BannerNetworkOffline } from '#app/navigation/banners';
import type { ScreenProps } from '#app/navigation/screenProps';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { runAfterInteractions } from '#platform/interactions';
import { useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { legalAgeOf, withLegalAge } from '../legalAge';
import { DemoOverlay } from './DemoOverlay';

/** Asks for the legal age before anything else; until it is confirmed, every start begins here. */
export function Onboarding_SoftAV({ componentId, aemData, tenant }: ScreenProps) {
  // Holds the age picture back until the interactions after appearing are over. The texts and
  // buttons do not wait for it.
  const [renderContent, setRenderContent] = useState(false);
  // Set by the first confirmation and not reset here, since the landing screen takes over.
  const [isConfirming, setIsConfirming] = useState(false);
  // One handle for both directions: the mount effect shows the notice and its button hides it.
  const demoNotice = useRef<BottomSliderHandle>(null);
  const isDemonstration = isSupportedService('DEMO_DISCLAIMER', tenant);

  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      runAfterInteractions(() => setRenderContent(true));
    },
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: each new gate asks anew, once.
  useEffect(() => {
    // React attaches refs before it runs effects, so the overlay, which is rendered on every pass,
    // can be reached here.
    if (isDemonstration) demoNotice.current?.show();
    // Clears an earlier yes, so leaving without an answer does not count as one. The empty
    // dependency list ties this to the mount; later renders, such as the one that adds the
    // picture, neither reset the flag nor reopen the notice.
    void setAppConfig({ acceptedSAV: false });
  }, []);

  const confirmAge = async () => {
    // Ignores a second press, which would log the click and open the landing screen twice.
    if (isConfirming) return;
    setIsConfirming(true);
    new AnalyticsHelper().logFirebaseEventClick('next');
    // Whoever has seen the next screen is not asked again, however soon the app is closed.
    await setAppConfig({ acceptedSAV: true });
    // Opened through pushRootScreen and not on this stack, unlike the disclaimer in denyAge.
    pushRootScreen(Screens.Landing);
  };

  // Writes no flag: acceptedSAV keeps the false from the mount, so a denial needs nothing more to
  // be remembered.
  const denyAge = () => {
    new AnalyticsHelper().logFirebaseEventClick('decline_legal_age');
    pushStackScreen(componentId, Screens.Onboarding_UnderageDisclaimer);
  };

  // The picture, the disclaimer and both buttons take the age from the same tenant, so they have
  // to agree. A legal age of 18 is drawn as 18+ in the picture and goes into the other texts
  // through withLegalAge.
  return (
    <RectView dynamicTheme>
      <Header />
      <SectionTitle>{getAemRawHeaderLabel(aemData.AV_HEADER_TITLE)}</SectionTitle>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <View style={styles.picture}>
          {renderContent && (
            <ImageBackground source={ImageAssets.soft_av_age} resizeMode="contain" style={styles.age}>
              <Text style={styles.ageText}>{`${legalAgeOf(tenant)}+`}</Text>
            </ImageBackground>
          )}
        </View>
        <HTMLParser
          id="AV_DISCLAIMER"
          textAlign="center"
          textStyle={styles.text}
          boldTextStyle={styles.boldText}
        >
          {withLegalAge(getAemRawTextLabel(aemData.AV_DISCLAIMER), tenant)}
        </HTMLParser>
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton loading={isConfirming} onPress={confirmAge}>
          {withLegalAge(getAemRawCtaItemLabel(aemData.AV_BTN_AGE_OK), tenant)}
        </QeloButton>
        <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={denyAge}>
          {withLegalAge(getAemRawCtaItemLabel(aemData.AV_BTN_AGE_KO), tenant)}
        </QeloButton>
      </CtaButtonsContainer>
      <BannerNetworkOffline />
      <DemoOverlay ref={demoNotice} aemData={aemData} onContinue={() => demoNotice.current?.hide()} />
    </RectView>
  );
}

/**
 * The box has its full size while the picture is still missing, so the disclaimer below does not
 * jump when it arrives. The constant stands above the styles because they read it while the module
 * loads.
 */
const PICTURE_SIZE = ScaledValue(220);

const styles = StyleSheet.create({
  scroll: { flex: 1 },
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    alignItems: 'center',
    rowGap: ScaledValue(24),
    paddingHorizontal: ScaledValue(28),
    paddingVertical: ScaledValue(20),
  },
  picture: { width: PICTURE_SIZE, height: PICTURE_SIZE },
  age: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  ageText: {
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: ScaledFont(64),
    lineHeight: ScaledLine(72),
    color: colors.white,
  },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(16),
    lineHeight: ScaledLine(24),
    color: colors.white,
  },
  boldText: { fontFamily: fontFamilies.MontserratSemiBold },
});
