/*
 * Shows a sheet in which the user picks one device or all of them. The devices come from the
 * store, the choice from method, and a press updates the mark and reports the address, with null
 * standing for all. Showing and hiding is left to the host through the ref, which passes both
 * calls on to the sheet. Records that share an address are merged into one row, yet each has its
 * picture in the row for all devices.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import type { DeviceRecord } from '#app/foundation/store/records';
import { useAppSelector } from '#app/foundation/store/store';
import { TouchableOpacityEx } from '../buttons/TouchableOpacityEx';
import { DeviceImageBadge } from '../images/DeviceImageBadge';
import { useFollowed } from '../motion/useFollowed';
import { BottomSlider, type BottomSliderHandle } from '../sheets/BottomSlider';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '../tokens';

type DeviceSelectorProps = {
  /** A device's address, or null for all devices. */
  method?: string | null;
  /**
   * Without the row for all devices a selection of null marks no row.
   */
  includeAll?: boolean;
  aemData?: AemData | null;
  onChange?: (address: string | null) => void;
  onShown?: () => void;
  onDismissed?: () => void;
  ref?: Ref<BottomSliderHandle>;
};

const ROW = ScaledValue(64);
/**
 * One shared array, so that a store without devices yields the same empty list on every render.
 */
const NO_DEVICES: readonly DeviceRecord[] = [];

/** Lists the paired devices; the host closes the sheet when it has its answer. */
export function UsageTracker_DeviceSelector({
  method = null,
  includeAll = true,
  aemData,
  onChange,
  onShown,
  onDismissed,
  ref,
}: DeviceSelectorProps) {
  const devices = useAppSelector((state) => state.devices.devices) ?? NO_DEVICES;
  const [selected, setSelected] = useFollowed(method);
  const slider = useRef<BottomSliderHandle>(null);
  // The sheet's own ref is read at the moment of the call, so this handle can be created once and
  // does nothing while the sheet isn't mounted.
  useImperativeHandle(
    ref,
    () => ({ show: () => slider.current?.show(), hide: () => slider.current?.hide() }),
    [],
  );

  // Leaves the sheet open. Pressing the row already selected reports its address again, so a host
  // that closes on onChange closes then too.
  const choose = (address: string | null) => {
    setSelected(address);
    onChange?.(address);
  };

  // Also the spoken name of the whole sheet, even when includeAll is false. An empty label is
  // passed there as undefined.
  const allDevices = getAemRawTextLabel(aemData?.UT_ALL_DEVICES_LABEL);
  // Keeps the first record of each address, which makes the address fit as a React key. Records 1,
  // 2 and 3 with the addresses A, B and A give rows for 1 and 2, while the row for all devices
  // draws 3, 2, 1. Later siblings are drawn on top, so the first record ends up in front.
  const distinct = devices.filter(
    ({ deviceAddress }, index) =>
      devices.findIndex((other) => other.deviceAddress === deviceAddress) === index,
  );

  return (
    <BottomSlider
      ref={slider}
      borderTopRadius={ScaledValue(7)}
      dismissOnBackdropPress
      onShown={onShown}
      onDismissed={onDismissed}
      accessibilityLabel={allDevices || undefined}
    >
      <ScrollView role="radiogroup" style={styles.body}>
        {includeAll && (
          <Row label={allDevices} isSelected={selected === null} onPress={() => choose(null)}>
            {[...devices].reverse().map((device, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: two records may share an address.
              <View key={index} style={index > 0 && styles.overlapping}>
                <Badge device={device} isSelected={selected === null} />
              </View>
            ))}
          </Row>
        )}
        {distinct.map((device) => (
          <Row
            key={device.deviceAddress}
            label={device.deviceName ?? ''}
            isSelected={selected === device.deviceAddress}
            onPress={() => choose(device.deviceAddress)}
          >
            <Badge device={device} isSelected={selected === device.deviceAddress} />
          </Row>
        ))}
      </ScrollView>
    </BottomSlider>
  );
}

type RowProps = { label: string; isSelected: boolean; onPress: () => void; children: ReactNode };

/**
 * The label is given as the name of the radio button as well, since the text on screen is cut
 * after two lines. The divider stands outside the button and doesn't react to a press.
 */
function Row({ label, isSelected, onPress, children }: RowProps) {
  return (
    <>
      <TouchableOpacityEx
        role="radio"
        aria-checked={isSelected}
        aria-label={label}
        onPress={onPress}
        style={styles.row}
      >
        <View style={styles.pictures}>{children}</View>
        <Text numberOfLines={2} style={styles.label}>
          {label}
        </Text>
        <View style={[styles.mark, isSelected && styles.marked]} />
      </TouchableOpacityEx>
      <View style={styles.divider} />
    </>
  );
}

/**
 * In the row for all devices every badge gets the same isSelected, so their rings light up
 * together.
 */
function Badge({ device, isSelected }: { device: DeviceRecord; isSelected: boolean }) {
  return (
    <DeviceImageBadge
      device={device}
      ignoreDisconnected
      imageStyle={styles.picture}
      borderStyle={[styles.ring, isSelected && styles.selectedRing]}
    />
  );
}

/**
 * The ring has the size of the picture and a top margin of minus that size, which pulls it up over
 * the picture; the two must change together. Before scaling each overlapping badge is moved 33 to
 * the left and so adds 44 - 33 = 11 to the width: three badges take 66.
 */
const PICTURE = ScaledValue(44);

const styles = StyleSheet.create({
  body: { paddingTop: ScaledValue(13), paddingBottom: ScaledValue(20), backgroundColor: '#242424' },
  row: { height: ROW, flexDirection: 'row', alignItems: 'center', paddingHorizontal: ScaledValue(27) },
  pictures: { flexDirection: 'row' },
  overlapping: { marginLeft: -ScaledValue(33) },
  picture: { width: PICTURE, height: PICTURE, borderRadius: PICTURE / 2 },
  ring: {
    width: PICTURE,
    height: PICTURE,
    marginTop: -PICTURE,
    borderRadius: ScaledValue(21.5),
    borderWidth: ScaledValue(1),
    borderColor: '#AAAAAA',
  },
  selectedRing: { borderWidth: ScaledValue(2), borderColor: colors.mint },
  label: {
    flex: 1,
    marginHorizontal: ScaledValue(20),
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(14),
    letterSpacing: ScaledValue(1),
    color: colors.white,
    textTransform: 'uppercase',
  },
  mark: {
    width: ScaledValue(14),
    height: ScaledValue(14),
    borderRadius: ScaledValue(7),
    borderWidth: ScaledValue(2),
    borderColor: colors.white,
    opacity: 0.4,
  },
  marked: { backgroundColor: colors.white, opacity: 1 },
  divider: { height: ScaledValue(1), backgroundColor: 'rgba(255, 255, 255, 0.1)' },
});
