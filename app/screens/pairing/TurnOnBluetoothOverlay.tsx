/*
 * Asks the user to turn on Bluetooth in a sheet whose button does it for them. The isNeeded prop
 * alone shows and hides the sheet, while a press runs the permission request and then enables the
 * adapter. The press itself doesn't close the sheet: it goes once the parent sets isNeeded to
 * false or unmounts it.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { showAlert } from '#app/design/feedback/alerts';
import { QORIcon } from '#app/design/icons/QORIcon';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';
import { LastScreenHolder } from '#app/foundation/holders/LastScreenHolder';
import { AnalyticsHelper, logClick } from '#app/services/analytics/AnalyticsHelper';
import { bluetoothAdapter } from '#platform/bluetoothAdapter';
import { phoneInfo } from '#platform/deviceInfo';
import { permissions } from '#platform/permissions';

/** From here on the phone asks before an app may talk to devices nearby. */
const NEARBY_API_LEVEL = 31;

/**
 * The message is unknown so that a caught error can be handed over as it is.
 */
const explain = (message: unknown, onPress?: () => void) =>
  showAlert('An error occurred', message, [{ text: 'OK', style: 'cancel', onPress }]);

/**
 * A failed request or a failed enabling ends in an alert and not in a rejected promise, so the
 * button can drop the result with void.
 */
async function turnOnBluetooth(): Promise<void> {
  logClick('turn_bluetooth_on');
  try {
    // On level 30 this block is skipped and the adapter is enabled at once; on level 31 the
    // permission has to be granted first.
    if (phoneInfo.apiLevel >= NEARBY_API_LEVEL) {
      const answer = await permissions.request('bluetoothConnect');
      // Any answer other than 'granted' is logged as 'denied', so the events don't tell different
      // kinds of refusal apart.
      const result = answer === 'granted' ? 'granted' : 'denied';
      new AnalyticsHelper().logFirebaseEventPermissionRequest('bluetooth_connect', result);
      if (answer !== 'granted') {
        explain(
          'In order to use this feature, open app settings and enable "connect to Nearby devices"',
          permissions.openAppSettings,
        );
        return;
      }
    }
    await bluetoothAdapter.enable();
  } catch (error) {
    explain(error);
  } finally {
    // Runs after success, error and the early return of a refusal alike. After a refusal it
    // doesn't wait for the OK of the alert, which isn't awaited.
    LastScreenHolder.resetToPrevious();
  }
}

/** Stays as long as the pairing needs Bluetooth, whoever turns it on. */
export function TurnOnBluetoothOverlay({ aemData, isNeeded }: { aemData: AemData; isNeeded: boolean }) {
  const sheet = useRef<BottomSliderHandle>(null);

  useEffect(() => {
    if (!isNeeded) return;
    // Kept in a constant so that the cleanup hides the very sheet that was shown; by the time of
    // an unmount, React may already have emptied the ref.
    const shown = sheet.current;
    shown?.show();
    new AnalyticsHelper().logFirebaseEventScreenView('pairing_turn_on_bluetooth');
    return () => shown?.hide();
  }, [isNeeded]);

  return (
    <NoticeSheet
      ref={sheet}
      onBackKey={null}
      title={getAemRawHeaderLabel(aemData.BLE_ALERT_HEADER)}
      buttons={
        <QeloButton onPress={() => void turnOnBluetooth()}>
          {getAemRawCtaItemLabel(aemData.BLE_ALERT_BTN_TURN_ON)}
        </QeloButton>
      }
    >
      <QORIcon name="bluetooth-full-reg" size={ScaledValue(65)} color={colors.white} />
      <Text style={noticeTexts.text}>{getAemRawTextLabel(aemData.BLE_ALERT_CONTENT)}</Text>
      <Text style={[noticeTexts.text, styles.strong]}>{getAemRawTextLabel(aemData.BLE_ALERT_NOTICE)}</Text>
    </NoticeSheet>
  );
}

const styles = StyleSheet.create({ strong: { fontFamily: fontFamilies.MontserratSemiBold } });
