/*
 * Offers two ways to prove the age, by face scan or by identity document. A button press goes
 * through choose, which logs the click inside move, and then through withCamera, which lets the
 * scan start only once the camera is allowed. The face scan also depends on the attempts counted
 * in AgeVerificationHolder. Tips and contacts open on top of the screen through refs and don't
 * navigate.
 */
import { useRef } from 'react';
import { BackHandler, ScrollView, StyleSheet, Text, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { QORIcon } from '#app/design/icons/QORIcon';
import { ContactDrawer, type ContactDrawerHandle } from '#app/design/sheets/ContactDrawer';
import { colors, ScaledValue } from '#app/design/tokens';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { Screens } from '#app/foundation/screens';
import { BannerNetworkOffline } from '#app/navigation/banners';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { logClick } from '#app/services/analytics/AnalyticsHelper';
import { askForCamera } from '../verification/askForCamera';
import { looks } from '../verification/looks';
import { MarkupLink } from '../verification/MarkupLink';
import { openPrivacyPolicy } from '../verification/openPrivacyPolicy';
import { ScanPicture } from '../verification/ScanPicture';
import { TipsModal, type TipsModalHandle } from '../verification/TipsModal';
import { useMoves } from '../verification/useMoves';

/** Stands in the texts whatever the market's own threshold is. */
const THRESHOLD = '25';

/** Lets somebody who is signing up prove the age by face or by identity document. */
export function AgeVerificationIntroCA({ componentId, aemData, tenant }: ScreenProps) {
  const tips = useRef<TipsModalHandle>(null);
  const contacts = useRef<ContactDrawerHandle>(null);
  const { move, push } = useMoves(componentId);

  // The back key leaves the app, and returning true reports the press as handled.
  useBackKey(componentId, () => {
    BackHandler.exitApp();
    return true;
  });

  // Wraps a scan without starting anything: the camera is asked for when the returned function
  // runs. True starts the scan and exactly false leads to the CONSENT failure, while any other
  // falsy answer keeps the user on this screen.
  const withCamera = (scan: () => void) => async () => {
    const isAllowed = await askForCamera();
    if (isAllowed) scan();
    else if (isAllowed === false) push(Screens.AgeVerificationFailure, { action: 'CONSENT' });
  };

  // The count is read at the press and not at render, so attempts made since this screen was drawn
  // are included. With 2 accepted retries, counts of 0 and 1 open the capture and 2 leads to
  // verificationTooCloseScreen. This check comes after the camera question, so the camera is asked
  // for even when no attempt is left.
  const scanFace = withCamera(() => {
    const { numberOfAttemptsForFaceCapture = 0 } = AgeVerificationHolder.getRegistrationData();
    const { numberOfAcceptedRetriesForFaceCapture, verificationTooCloseScreen } = AgeVerificationHolder.get();
    const isAllowed = numberOfAttemptsForFaceCapture < numberOfAcceptedRetriesForFaceCapture;
    push(isAllowed ? Screens.FaceCapture : verificationTooCloseScreen);
  });

  // No count is looked at here; the document route opens however many face scans were tried.
  const scanDocument = withCamera(() => push(Screens.ScanDocument));

  // Logging inside the callback ties the event to the move: if move doesn't run the callback, no
  // click is logged. Returning the promise of the scan lets move know when the camera question and
  // the push are done.
  const choose = (click: string, scan: () => Promise<void>) =>
    move(() => {
      logClick(click);
      return scan();
    });

  // Opens a sheet on this same screen, so unlike the two scans it doesn't pass through move.
  const showTips = () => {
    logClick('scan_tips');
    tips.current?.show();
  };

  const showContacts = () => {
    contacts.current?.show();
    logClick('contact_us');
  };

  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  // The position gives the number shown, so reordering these lines renumbers the steps. The texts
  // serve as React keys too and have to differ from one another.
  const steps = [
    textOf('YOTI_QUICK_FACE_SCAN'),
    textOf('YOTI_NO_SAVED'),
    textOf('YOUTI_UPLOAD_VALID_ID').replace('$1', THRESHOLD),
  ];

  // Two ages can appear together: the title shows the tenant's legal age, so 19 would read '19+',
  // while the third step puts 25 in place of its '$1'.
  return (
    <RectView dynamicTheme>
      <Header />
      <ScrollView style={looks.screen} contentContainerStyle={looks.content}>
        <Text role="heading" aria-level={1} style={looks.title}>
          {textOf('YOTI_CONFIRM_AGE').replace('$1', () => `${tenant.legal_age}+`)}
        </Text>
        <ScanPicture tipsLabel={textOf('YOTI_AV_SCAN_TIPS_LABEL')} onTips={showTips} />
        <View style={styles.steps}>
          <View style={styles.row}>
            <QORIcon name="alert-circle" size={ScaledValue(20)} color={colors.white} />
            <Text role="heading" aria-level={2} style={[looks.caption, styles.text]}>
              {textOf('YOTI_HOW_WORKS')}
            </Text>
          </View>
          {steps.map((step, index) => (
            <View key={step} style={styles.row}>
              <Text style={[looks.body, looks.strong, styles.number]}>{index + 1}.</Text>
              <Text style={[looks.body, styles.text]}>{step}</Text>
            </View>
          ))}
          <Text style={looks.muted}>{textOf('YOTI_ONLY_FOR_ADULT_AGE')}</Text>
        </View>
        <View>
          <MarkupLink id="AGE_VER_INTRO_CA_PP" onPress={() => openPrivacyPolicy(tenant)}>
            {textOf('YOTI_ONTARIO_PP')}
          </MarkupLink>
          <MarkupLink id="AGE_VER_INTRO_CA_CC" onPress={showContacts}>
            {textOf('YOTI_CONSUMER_CARE_TEAM')}
          </MarkupLink>
        </View>
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton onPress={() => choose('use_face_scan', scanFace)}>
          {getAemRawCtaItemLabel(aemData.YOTI_AV_BTN_CONSENT)}
        </QeloButton>
        <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={() => choose('use_id', scanDocument)}>
          {getAemRawCtaItemLabel(aemData.YOTI_AV_BTN_ID_VERIFICATION)}
        </QeloButton>
        <TipsModal ref={tips} aemData={aemData} />
      </CtaButtonsContainer>
      <ContactDrawer ref={contacts} aemData={aemData} />
      <BannerNetworkOffline />
    </RectView>
  );
}

/**
 * The fixed width of the number keeps the step texts aligned with each other, and the flex makes
 * long ones wrap beside it instead of running out of the row.
 */
const styles = StyleSheet.create({
  steps: { rowGap: ScaledValue(12) },
  row: { flexDirection: 'row', alignItems: 'flex-start', columnGap: ScaledValue(12) },
  number: { width: ScaledValue(20) },
  text: { flex: 1 },
});
