/*
 * Offers a firmware update on top of the device's picture and hands the stored record to its owner
 * when pressed. It reads the record by address itself, so the offer comes and goes with the
 * connection, the history sync and the firmware in the store. Without an offer it renders nothing.
 */
import { StyleSheet, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { Button, ButtonTypes } from '#app/design/buttons/Button';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { useAppSelector } from '#app/foundation/store/store';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { hasFirmwareUpdate } from '#app/services/devices/hasFirmwareUpdate';
import { useReachable } from './useReachable';

type FirmwareUpdateButtonProps = {
  aemData: AemData;
  deviceAddress: string;
  onFwUpdateClick: (device: DeviceRecord) => void;
  deviceHeight: number;
};

export function FirmwareUpdateButton({
  aemData,
  deviceAddress,
  onFwUpdateClick,
  deviceHeight,
}: FirmwareUpdateButtonProps) {
  const device = useAppSelector((state) => getStoreDeviceByAddress(state, deviceAddress));
  const isReachable = useReachable(device);
  // While the device sends its history the offer is held back, even if newer firmware exists.
  const canUpdate = isReachable && !device?.isSyncingHistory && hasFirmwareUpdate(device?.firmware);
  // A device already in update mode keeps the button even when it is out of reach or syncing. The
  // test for a missing device also lets the press handler below use the record without a check.
  if (!device || !(canUpdate || device.isInUpdateMode)) return null;

  const update = () => {
    new AnalyticsHelper().logFirebaseEventClick(Events.DEVICE_SETTINGS_FIRMWARE_UPGRADE);
    onFwUpdateClick(device);
  };

  return (
    <View style={[styles.box, { height: deviceHeight }]}>
      <Button type={ButtonTypes.Warning} onPress={update} style={styles.button} textStyle={styles.label}>
        {getAemRawTextLabel(aemData.HOME_BTN_FW_UPDATE)}
      </Button>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  button: { width: 154, height: 44, borderRadius: 22 },
  label: { fontSize: 11, lineHeight: 14 },
});
