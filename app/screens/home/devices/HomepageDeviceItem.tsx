/*
 * Stacks the layers of one device page: a coloured light, an optional decoration, the device's
 * picture, a dimming veil and the buttons. Later layers lie over earlier ones, so the veil darkens
 * the picture but leaves the buttons bright. Reachability and the sync state of the record decide
 * which layers show. The firmware button looks up the device for itself and may render nothing, so
 * it is placed here without a condition.
 */
import type { RefObject } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel } from '#app/content/labels';
import {
  getImageFromDeviceColor,
  IMAGE_MARKET_TYPE_CA_DARK,
  IMAGE_MARKET_TYPE_CA_LIGHT,
  IMAGE_MARKET_TYPE_GLOBAL,
  IMAGE_TYPE_HOMEPAGE_CARD,
  IMAGE_TYPE_HOMEPAGE_DEVICE,
} from '#app/design/images/DeviceImageRegistry';
import { glide } from '#app/design/motion/motion';
import type { DeviceRecord } from '#app/foundation/store/records';
import { DataSyncingButton } from '../history/DataSyncingButton';
import type { DataSyncingOverlayHandle } from '../history/DataSyncingOverlay';
import { DeviceReconnectButton } from '../history/DeviceReconnectButton';
import { FirmwareUpdateButton } from './FirmwareUpdateButton';
import { HOMEPAGE_HEADER_HEIGHT, homepageSizes } from './homepageSizes';
import { useDecoration } from './useDecoration';
import { useReachable } from './useReachable';

type HomepageDeviceItemProps = {
  aemData: AemData;
  device: DeviceRecord;
  isDark: boolean;
  deviceHeight: number;
  dataSyncOverlayRef: RefObject<DataSyncingOverlayHandle | null>;
  onFwUpdateClick: (device: DeviceRecord) => void;
  /** The skin has no background of its own, so the device brings its light. */
  fallbackUsed: boolean;
};

/** One page of the carousel: a device in its own light, and what it needs from its owner. */
export function HomepageDeviceItem({
  aemData,
  device,
  isDark,
  deviceHeight,
  dataSyncOverlayRef,
  onFwUpdateClick,
  fallbackUsed,
}: HomepageDeviceItemProps) {
  const { height } = useWindowDimensions();
  // The decoration's height follows the window, whereas the device's own height is handed in by
  // the owner.
  const { decorationHeight } = homepageSizes(height);
  const decoration = useDecoration(device, isDark);
  const isReachable = useReachable(device);
  const { deviceAddress, deviceColor, type } = device;
  // Only this picture changes with the dark setting; the card below uses the same light variant
  // for both.
  const picture = getImageFromDeviceColor(
    deviceColor,
    IMAGE_TYPE_HOMEPAGE_DEVICE,
    true,
    isDark ? IMAGE_MARKET_TYPE_CA_DARK : IMAGE_MARKET_TYPE_GLOBAL,
    type,
  );
  const card = getImageFromDeviceColor(
    deviceColor,
    IMAGE_TYPE_HOMEPAGE_CARD,
    true,
    IMAGE_MARKET_TYPE_CA_LIGHT,
    type,
  );
  // All three conditions must hold. The light stays mounted and only its opacity changes, because
  // a view that is added or removed would have no earlier opacity to glide from.
  const isLit = isReachable && !device.isSyncingHistory && fallbackUsed;
  // The picture and the box of buttons share this height and the same top, so the buttons are laid
  // out over the device.
  const stage = { height: deviceHeight } as const;

  // The decoration's top is moved up by half the difference in height, so both pictures share one
  // centre. With a decoration of 330 and a device of 230 the top is 70 - 50 = 20, and both centres
  // lie at 185.
  return (
    <View style={styles.page}>
      <View style={[StyleSheet.absoluteFill, styles.light, { opacity: isLit ? 1 : 0 }]}>
        <Image source={card} resizeMode="stretch" style={styles.card} aria-hidden />
      </View>
      {decoration && (
        <Image
          source={decoration}
          resizeMode="contain"
          style={[
            styles.stage,
            { height: decorationHeight, top: HOMEPAGE_HEADER_HEIGHT - (decorationHeight - deviceHeight) / 2 },
          ]}
          aria-hidden
        />
      )}
      <Image
        source={picture}
        resizeMode="contain"
        style={[styles.stage, stage]}
        aria-label={device.deviceName}
      />
      {!isReachable && <View style={[StyleSheet.absoluteFill, styles.dim]} />}
      <View style={[styles.stage, stage, styles.buttons]}>
        <DeviceReconnectButton
          deviceAddress={deviceAddress}
          deviceHeight={deviceHeight}
          btnText={getAemRawCtaItemLabel(aemData.HOME_BTN_RECONNECT)}
        />
        {isReachable && (
          <DataSyncingButton
            deviceAddress={deviceAddress}
            aemData={aemData}
            dataSyncOverlayRef={dataSyncOverlayRef}
          />
        )}
        <FirmwareUpdateButton
          aemData={aemData}
          deviceAddress={deviceAddress}
          onFwUpdateClick={onFwUpdateClick}
          deviceHeight={deviceHeight}
        />
      </View>
    </View>
  );
}

/**
 * The veil takes no touches at all, and the box of buttons takes none itself but lets its children
 * have them, so the empty room around a button does not block what lies beneath.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  light: glide('opacity', 400),
  card: { width: '100%', height: '100%' },
  stage: { position: 'absolute', top: HOMEPAGE_HEADER_HEIGHT, left: 0, width: '100%' },
  dim: { backgroundColor: 'rgba(0, 0, 0, 0.4)', pointerEvents: 'none' },
  buttons: { pointerEvents: 'box-none' },
});
