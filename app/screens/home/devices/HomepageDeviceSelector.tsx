/*
 * Renders a horizontal row of round buttons: first the one that adds a device, then one for each
 * paired device once there are at least two. It keeps no state of its own; the selection comes in
 * as an address, and a press only reports an address back. The current device is marked by a
 * thicker ring in the theme's primary colour, the others by a dark shade.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { QORIcon } from '#app/design/icons/QORIcon';
import { DeviceImageBadge } from '#app/design/images/DeviceImageBadge';
import { useSpokenWords } from '#app/design/texts/spokenWords';
import { colors, ScaledValue } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import type { DeviceRecord } from '#app/foundation/store/records';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { HOMEPAGE_DEVICE_SELECTOR_HEIGHT } from './homepageSizes';

type HomepageDeviceSelectorProps = {
  devices: readonly DeviceRecord[];
  onPairDevice: () => void;
  selectedDeviceAddress: string | null;
  /**
   * A press on the device that is already selected is reported too, so the receiver must cope with
   * an unchanged address.
   */
  onSelectDevice: (deviceAddress: string) => void;
};

/**
 * One size for the add button, the pictures, the rings and the shades; half of it as radius turns
 * each into a circle.
 */
const SIZE = HOMEPAGE_DEVICE_SELECTOR_HEIGHT;

/** Adds a device, and chooses the current one as soon as there are two. */
export function HomepageDeviceSelector({
  devices,
  onPairDevice,
  selectedDeviceAddress,
  onSelectDevice,
}: HomepageDeviceSelectorProps) {
  // Mint steps in only when the theme leaves its primary colour undefined.
  const { primary = colors.mint } = useCurrentTheme();
  const words = useSpokenWords();

  const addDevice = () => {
    new AnalyticsHelper().logFirebaseEventClick('add_device');
    onPairDevice();
  };

  return (
    <ScrollView
      horizontal
      overScrollMode="never"
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
      contentContainerStyle={styles.row}
    >
      <TouchableOnce onPress={addDevice} aria-label={words.addDevice} style={styles.add}>
        <QORIcon name="plus" size={18} color={colors.white} />
      </TouchableOnce>
      {devices.length > 1 &&
        devices.map((device) => {
          // A null selection matches no device, so then every picture is shaded and no radio is
          // checked.
          const isSelected = device.deviceAddress === selectedDeviceAddress;
          return (
            <TouchableOnce
              key={device.deviceAddress}
              role="radio"
              aria-checked={isSelected}
              aria-label={device.deviceName}
              onPress={() => onSelectDevice(device.deviceAddress)}
              style={styles.device}
            >
              <DeviceImageBadge
                device={device}
                ignoreDisconnected
                imageStyle={styles.picture}
                borderStyle={[styles.ring, isSelected && { borderWidth: 2, borderColor: primary }]}
              />
              {!isSelected && <View style={styles.shade} />}
            </TouchableOnce>
          );
        })}
    </ScrollView>
  );
}

/**
 * The row's content may grow to the full width, which centres a few buttons, while a longer row
 * scrolls. The 99 added to the black is a hexadecimal alpha of 60 percent and needs that token to
 * be a six-digit hex colour. The ring's negative margin moves it up by its own height, which is
 * also the height of the picture, so it can lie over a picture laid out before it.
 */
const styles = StyleSheet.create({
  scroller: { height: SIZE, flexGrow: 0 },
  row: { flexGrow: 1, justifyContent: 'center', columnGap: 15, paddingLeft: 30, paddingRight: 30 },
  add: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: ScaledValue(1),
    borderColor: colors.grey,
    backgroundColor: `${colors.xoltBlack}99`,
    alignItems: 'center',
    justifyContent: 'center',
  },
  device: { width: SIZE, height: SIZE },
  picture: { width: SIZE, height: SIZE, borderRadius: SIZE / 2 },
  ring: { width: SIZE, height: SIZE, marginTop: -SIZE, borderWidth: 1, borderRadius: SIZE / 2 },
  shade: {
    ...StyleSheet.absoluteFill,
    borderRadius: SIZE / 2,
    backgroundColor: 'rgba(0, 0, 0, 0.25)',
    pointerEvents: 'none',
  },
});
