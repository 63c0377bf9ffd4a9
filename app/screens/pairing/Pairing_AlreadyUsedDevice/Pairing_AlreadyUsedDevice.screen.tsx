/*
 * Shows the film on waking the device and sees to permission, Bluetooth and location before it
 * leads on to Pairing_PairDevice. Each time the screen appears, it waits for running interactions
 * and then checks the location permission; a refusal raises the location sheet. Once permission is
 * granted that sheet goes down, and the Bluetooth sheet is asked for if Bluetooth is off. Location
 * itself is dealt with later, when the user presses the button. However the screen goes away,
 * `onClose` runs after it.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { showAlert } from '#app/design/feedback/alerts';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { useAppSelector } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { openPrivacyNotice } from '#app/screens/shell/WebView/openPrivacyNotice';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { phoneInfo } from '#platform/deviceInfo';
import { runAfterInteractions } from '#platform/interactions';
import { locationServices } from '#platform/location';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { type PermissionAnswer, permissions } from '#platform/permissions';
import { splash } from '#platform/splash';
import { PairingVideo } from '../PairingVideo';
import { TurnOnBluetoothOverlay } from '../TurnOnBluetoothOverlay';
import { EnableLocationOverlay } from './EnableLocationOverlay';

/** From here on a scan finds nothing while location is off. */
const LOCATION_API_LEVEL = 29;

/**
 * Takes `unknown` because a caught error is handed over as it is.
 */
const explain = (message: unknown, onPress?: () => void) =>
  showAlert('An error occurred', message, [{ text: 'OK', style: 'cancel', onPress }]);

/**
 * Narrows the answer to two values, so 'never_ask_again' is logged as 'denied'.
 */
const report = (permission: string, answer: PermissionAnswer) =>
  new AnalyticsHelper().logFirebaseEventPermissionRequest(
    permission,
    answer === 'granted' ? 'granted' : 'denied',
  );

type Props = ScreenProps & { isModal?: boolean; modalComponentId?: string; onClose?: () => void };

/** Shows how the device is woken, and makes the phone ready for it. */
export function Pairing_AlreadyUsedDevice({
  componentId,
  isModal,
  modalComponentId,
  onClose,
  aemData,
  tenant,
}: Props) {
  // Anything but `true` counts as off, also a state that is not known yet.
  const isBluetoothOn = useAppSelector(({ app }) => app.bluetoothEnabled === true);
  const isLocationOn = useAppSelector(({ app }) => app.gpsEnabled === true);
  const [hasLocationPermission, setHasLocationPermission] = useState(false);
  // Stays false until the interactions around the first appearance are over, which holds the
  // Bluetooth sheet back until then.
  const [isSettled, setIsSettled] = useState(false);
  const locationSheet = useRef<BottomSliderHandle>(null);
  // A ref changes at once, so a second tap is stopped even before the next render.
  const isOpening = useRef(false);
  // Keeps the `onClose` of the first render; a handler passed later is not picked up.
  const closing = useRef(onClose);

  // A granted check only sets the state, and the effect below lowers the sheet. A check that fails
  // shows its error and leaves the last known permission in place.
  const checkPermission = async () => {
    try {
      const isGranted = await permissions.check('fineLocation');
      setHasLocationPermission(isGranted);
      if (!isGranted) locationSheet.current?.show();
    } catch (error) {
      explain(error);
    }
  };

  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      // Waits until the transition has ended, so a sheet does not rise in the middle of it.
      runAfterInteractions(() => {
        setIsSettled(true);
        void checkPermission();
      });
    },
  });

  // The sheets follow the phone, also when it is changed elsewhere.
  useEffect(() => {
    // Covers both ways to a permission, the check on appearing and the request from the sheet.
    if (!isSettled || !hasLocationPermission) return;
    locationSheet.current?.hide();
  }, [isSettled, hasLocationPermission]);

  // With no dependencies the cleanup runs when the screen unmounts, whether by the header, the
  // back key or a dismissal from elsewhere. The timeout lets `onClose` run after React has
  // finished the unmount.
  useEffect(() => {
    const { current } = closing;
    return () => {
      if (typeof current === 'function') setTimeout(current);
    };
  }, []);

  // Serves the header and the back key alike. The `true` tells the back key that the press has
  // been handled.
  const close = () => {
    void (isModal ? Navigation.dismissModal(componentId) : Navigation.pop(componentId));
    return true;
  };
  useBackKey(componentId, close);

  // After a plain refusal the sheet stays up and the user can try again. After 'never_ask_again'
  // the system no longer shows its dialog, so the alert leads to the app settings instead.
  const enableLocation = async () => {
    const answer = await permissions.request('fineLocation');
    report('geolocation', answer);
    if (answer === 'granted') setHasLocationPermission(true);
    if (answer !== 'never_ask_again') return;
    explain(
      'In order to use this feature, open app settings and enable location permission',
      permissions.openAppSettings,
    );
  };

  // Leads on to the next screen, with one attempt running at a time.
  const goOn = async () => {
    if (isOpening.current) return;
    isOpening.current = true;
    new AnalyticsHelper().logFirebaseEventClick('i_have_used');
    try {
      // On API level 28 this step is skipped; on 30 with location off it waits for the user. If
      // enabling fails, the catch shows an alert and the next screen is not opened.
      if (phoneInfo.apiLevel >= LOCATION_API_LEVEL && !isLocationOn) await locationServices.enable();
      // With exactly one supported device, this screen's own id is passed on as the modal to
      // dismiss after pairing. Otherwise, also when the list is missing, the id received from the
      // opener is passed on.
      const isRoot = tenant.supported_devices?.length === 1;
      pushStackScreen(componentId, Screens.Pairing_PairDevice, undefined, {
        modalComponentId: isRoot ? componentId : modalComponentId,
      });
    } catch {
      explain('Please, enable GPS to pair your device');
    } finally {
      // Also runs after a failure; otherwise one refused request would leave the button without
      // effect.
      isOpening.current = false;
    }
  };

  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  return (
    <RectView dynamicTheme>
      <Header title={textOf('PAIRING_ADD_NEW_DEVICE') || ' '} onPressLeft={close} />
      <View style={styles.content}>
        <Text role="heading" aria-level={2} style={styles.title}>
          {textOf('PAIRING_TITLE')}
        </Text>
        <Text style={styles.body}>{textOf('PAIRING_BODY')}</Text>
        <PairingVideo file="Step_device_activation.mp4" style={styles.film} />
        <Text style={styles.instruction}>{textOf('PAIRING_PRESS_HOLD_BUTTON')}</Text>
      </View>
      <CtaButtonsContainer>
        <QeloButton onPress={goOn}>{getAemRawCtaItemLabel(aemData.PAIRING_BTN_USED)}</QeloButton>
      </CtaButtonsContainer>
      <EnableLocationOverlay
        ref={locationSheet}
        onBackKey={null}
        aemData={aemData}
        onEnableLocation={enableLocation}
        onLocationHelp={() => openPrivacyNotice(tenant)}
      />
      <TurnOnBluetoothOverlay
        aemData={aemData}
        isNeeded={isSettled && hasLocationPermission && !isBluetoothOn}
      />
    </RectView>
  );
}

/**
 * The film has `flex: 1` and takes the height that the texts leave over; `overflow: 'hidden'` cuts
 * it to the rounded corners.
 */
const styles = StyleSheet.create({
  content: { flex: 1, padding: ScaledValue(27), rowGap: ScaledValue(12) },
  title: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(25),
    lineHeight: ScaledLine(30),
    color: colors.white,
    textAlign: 'center',
  },
  body: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.grey,
    textAlign: 'center',
  },
  film: {
    flex: 1,
    marginVertical: ScaledValue(12),
    borderRadius: ScaledValue(16),
    overflow: 'hidden',
    backgroundColor: colors.xoltBlack,
  },
  instruction: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(16),
    lineHeight: ScaledLine(22),
    color: colors.white,
    textAlign: 'center',
  },
});
