/*
 * Shows a pill with the sync percentage of one device, either the one named by the address or the
 * one furthest behind. The device records in the store drive it: when a sync is complete or the
 * user has not opted in to statistics, an effect clears the device's syncing flag and the pill
 * goes. A tap opens the overlay through the ref that the host passes in.
 */
import { type RefObject, useEffect } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawHeaderLabel } from '#app/content/labels';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { colors, fontFamilies, ScaledFont, ScaledValue } from '#app/design/tokens';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { devicesActions } from '#app/foundation/store/actions';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store, useAppSelector } from '#app/foundation/store/store';
import { selectPropertyValueByType } from '#app/foundation/store/things';
import { useDevice } from '#app/foundation/store/useDevice';
import { ThingValues } from '#app/foundation/thingValues';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import type { DataSyncingOverlayHandle } from './DataSyncingOverlay';

type DataSyncingButtonProps = {
  /** Without it the device that has furthest to go speaks for all. */
  deviceAddress?: string;
  aemData?: AemData;
  /** Darkens what lies under the pill. */
  fadeBackground?: boolean;
  customContainerStyle?: StyleProp<ViewStyle>;
  dataSyncOverlayRef?: RefObject<DataSyncingOverlayHandle | null>;
};

/**
 * A device that has not reported yet counts as 0, so it sorts as the slowest.
 */
const percentageOf = ({ syncPercentage }: DeviceRecord) => syncPercentage ?? 0;

/**
 * The filter makes a new array, so the sort does not reorder the store's own list. Devices at 70
 * and 20 give the one at 20; with none syncing the result is undefined.
 */
function slowest(devices: readonly DeviceRecord[]) {
  const syncing = devices.filter(({ isSyncingHistory }) => isSyncingHistory);
  return syncing.sort((one, other) => percentageOf(one) - percentageOf(other))[0];
}

/** How much of its history a device has sent; there while it is sending. */
export function DataSyncingButton({
  deviceAddress,
  aemData,
  fadeBackground = false,
  customContainerStyle,
  dataSyncOverlayRef,
}: DataSyncingButtonProps) {
  const own = useDevice(deviceAddress);
  const furthestBehind = useAppSelector(({ devices }) => slowest(devices.devices));
  // Both hooks above run on every render, as React requires; only the choice between their results
  // depends on the address.
  const device = deviceAddress === undefined ? furthestBehind : own;
  const isOptedIn = useAppSelector(
    ({ things }) =>
      selectPropertyValueByType(things, CustomerProperties.OPT_IN_STATS) === ThingValues.Accepted,
  );
  const isSyncing = device?.isSyncingHistory === true;
  const percentage = device ? percentageOf(device) : 0;
  // Only exactly 100 counts as complete, so 99.99 still shows. Without the opt-in the sync is over
  // at any percentage.
  const isOver = isSyncing && (percentage === 100 || !isOptedIn);
  const address = device?.deviceAddress;

  // The store is changed in an effect because rendering must not dispatch. Clearing the flag turns
  // isOver off again. Without a given address the next slowest device then takes its place, and
  // the new address runs the effect anew if that one is over too.
  useEffect(() => {
    if (isOver && address) store.dispatch(devicesActions.updateDevice(address, { isSyncingHistory: false }));
  }, [isOver, address]);

  // At 0 the pill stays away, although the device is already syncing.
  if (!isSyncing || isOver || percentage <= 0) return null;

  // Hands on the prop and not the address of the device shown: when it is undefined, the overlay
  // waits for all devices.
  const explain = () => {
    new AnalyticsHelper().logFirebaseEventClick(Events.DATA_SYNCING);
    dataSyncOverlayRef?.current?.show(deviceAddress);
  };
  const label = getAemRawHeaderLabel(aemData?.DATA_SYNCING_BTN);
  // Two decimals at all times, so 12.5 reads 12.50%.
  const progress = `${percentage.toFixed(2)}%`;

  return (
    <View style={[StyleSheet.absoluteFill, styles.box, fadeBackground && styles.faded, customContainerStyle]}>
      <QeloButton
        buttonType={QeloButtonTypes.Sync}
        onPress={explain}
        customBtnStyle={styles.pill}
        accessibilityLabel={`${label} ${progress}`}
      >
        <View style={styles.row}>
          <Text style={styles.text}>{label}</Text>
          <Text style={[styles.text, styles.progress]}>{progress}</Text>
        </View>
      </QeloButton>
    </View>
  );
}

/**
 * The 80 added to the colour is its alpha in hex, about half, which works only while xoltBlack is
 * a six-digit hex colour. With box-none, touches beside the pill reach what lies below.
 */
const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none', zIndex: 1 },
  faded: { backgroundColor: `${colors.xoltBlack}80` },
  pill: {
    width: 'auto',
    minWidth: ScaledValue(100),
    height: ScaledValue(30),
    borderRadius: ScaledValue(15),
    overflow: 'hidden',
  },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: ScaledValue(8) },
  text: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(12),
    letterSpacing: 1,
    color: colors.white,
    textTransform: 'uppercase',
    textShadowColor: 'rgba(0, 0, 0, 0.5)',
    textShadowRadius: 3,
  },
  progress: { minWidth: ScaledValue(50), textAlign: 'right', fontVariant: ['tabular-nums'] },
});
