/*
 * Shows a small button over a device that is out of reach, and spins it while that device is
 * connecting. The state comes from the store through the address, so the button goes by itself
 * once the device is reachable.
 */
import { StyleSheet, View } from 'react-native';
import { Button, ButtonTypes } from '#app/design/buttons/Button';
import { ScaledFont } from '#app/design/tokens';
import { BluetoothHelper } from '#app/device/bluetooth/BluetoothHelper';
import { useDevice } from '#app/foundation/store/useDevice';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { useReachable } from '../devices/useReachable';

type DeviceReconnectButtonProps = {
  deviceAddress: string;
  /** The button stands in the middle of a box of this height. */
  deviceHeight?: number;
  btnText?: string;
};

/**
 * Takes no address: a tap asks for the paired devices in general, and the result is not awaited,
 * since the store brings the news.
 */
function reconnect() {
  new AnalyticsHelper().logFirebaseEventClick('reconnect');
  void BluetoothHelper.connectDevices();
}

/** Calls back the paired devices; there while this one is out of reach. */
export function DeviceReconnectButton({ deviceAddress, deviceHeight, btnText }: DeviceReconnectButtonProps) {
  const device = useDevice(deviceAddress);
  const isReachable = useReachable(device);
  // A device in update mode gets no button, even when it is out of reach.
  if (isReachable || device?.isInUpdateMode) return null;
  // An established connection outweighs a connecting flag that is still set.
  const isConnecting = !device?.connected && device?.connecting === true;

  return (
    <View style={[styles.box, { height: deviceHeight }]}>
      <Button
        type={ButtonTypes.PrimarySmall}
        loading={isConnecting}
        onPress={reconnect}
        style={styles.button}
        textStyle={styles.label}
      >
        {btnText}
      </Button>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  button: { width: 105, height: 30, borderRadius: 58 },
  // Readable on low screens too.
  label: { fontSize: ScaledFont(10), letterSpacing: 0.5 },
});
