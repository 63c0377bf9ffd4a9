/*
 * Opens the face check for a user who is logged in and offers three ways on: consent, decline or
 * log out. Consent asks for the camera first and then leads to the capture, while declining and a
 * refused camera end on the same CONSENT failure screen. The three actions run inside move, and
 * the tips open through a ref without leaving the screen.
 */
import { useEffect, useRef } from 'react';
import { BackHandler, ScrollView, StyleSheet, Text, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { TouchableText } from '#app/design/buttons/TextLinks';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, ScaledValue } from '#app/design/tokens';
import { setAppConfig } from '#app/foundation/appConfig';
import { Screens } from '#app/foundation/screens';
import { BannerNetworkOffline } from '#app/navigation/banners';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { logOut } from '#app/screens/account/MyAccount/logOut';
import { askForCamera } from '../verification/askForCamera';
import { looks } from '../verification/looks';
import { ScanPicture } from '../verification/ScanPicture';
import { TipsModal, type TipsModalHandle } from '../verification/TipsModal';
import { useMoves } from '../verification/useMoves';

/** Asks somebody who has logged in for a look into the camera. */
export function AgeVerificationIntro({ componentId, aemData, tenant }: ScreenProps) {
  const tips = useRef<TipsModalHandle>(null);
  const { move, push } = useMoves(componentId);

  // A scan that still waits for its result here is that of somebody who was signed in before.
  useEffect(() => void setAppConfig({ sessionId: null }), []);

  // The back key closes the app instead of returning to the screen before, and true reports the
  // press as handled.
  useBackKey(componentId, () => {
    BackHandler.exitApp();
    return true;
  });

  // Takes the key alone, so map can call it directly below: the index that map adds is dropped
  // here and can't end up as the second argument of getAemRawTextLabel.
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  // Shared by the skip link and by a refused camera, so the failure screen can't tell the two
  // apart.
  const decline = () => push(Screens.AgeVerificationFailure, { action: 'CONSENT' });

  // The answer has more than two cases. True goes on to the capture and exactly false counts as
  // declining; any other falsy answer leaves the user here, free to press again. Being async, it
  // gives move a promise that settles after the camera question.
  const accept = async () => {
    const isAllowed = await askForCamera();
    if (isAllowed) push(Screens.FaceCapture);
    else if (isAllowed === false) decline();
  };

  // The '$1' in the title becomes the tenant's legal age with a plus: 18 would give '18+'. The
  // replacement is a function, so its result is inserted as it stands, without being searched for
  // $ patterns.
  return (
    <RectView dynamicTheme>
      <Header />
      <ScrollView style={looks.screen} contentContainerStyle={looks.content}>
        <Text role="heading" aria-level={1} style={looks.title}>
          {textOf('YOTI_AV_TITLE').replace('$1', () => `${tenant.legal_age}+`)}
        </Text>
        <Text style={[looks.body, looks.centred]}>{textOf('YOTI_AV_SUBTITLE')}</Text>
        <ScanPicture tipsLabel={textOf('YOTI_AV_SCAN_TIPS_LABEL')} onTips={() => tips.current?.show()} />
        <View style={styles.info}>
          <QORIcon name="alert-circle" size={ScaledValue(20)} color={colors.white} />
          <Text style={[looks.muted, styles.paragraph]}>
            {(['YOTI_AV_FIRST_INFO', 'YOTI_AV_SECOND_INFO', 'YOTI_AV_THIRD_INFO'] as const)
              .map(textOf)
              .join('\n\n')}
          </Text>
        </View>
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton onPress={() => move(accept)}>
          {getAemRawCtaItemLabel(aemData.YOTI_AV_BTN_CONSENT)}
        </QeloButton>
        <TouchableText onPress={() => move(decline)}>{textOf('YOTI_AV_SKIP_LINK')}</TouchableText>
        <TouchableText onPress={() => move(logOut)}>{textOf('MENU_BTN_LOGOUT')}</TouchableText>
        <TipsModal ref={tips} aemData={aemData} />
      </CtaButtonsContainer>
      <BannerNetworkOffline />
    </RectView>
  );
}

/**
 * The flex lets the paragraph take the width left beside the icon and wrap there.
 */
const styles = StyleSheet.create({
  info: { flexDirection: 'row', columnGap: ScaledValue(12) },
  paragraph: { flex: 1 },
});
