/*
 * Lays the devices side by side, one window width each, and moves the whole row so that the
 * selected one is in view. The other pages stay mounted but are hidden from screen readers and
 * take no touches. What the pages need is passed on unchanged.
 */
import type { RefObject } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { glide, QUADRATIC_IN_OUT } from '#app/design/motion/motion';
import type { DeviceRecord } from '#app/foundation/store/records';
import type { TenantConfig } from '#app/foundation/tenant';
import type { DataSyncingOverlayHandle } from '../history/DataSyncingOverlay';
import { HomepageDeviceItem } from './HomepageDeviceItem';

type HomepageDeviceBackgroundProps = {
  selectedDeviceAddress: string | null;
  devices: readonly DeviceRecord[];
  /**
   * Only an explicit false makes the pages dark; a missing value counts as light.
   */
  tenant: Pick<TenantConfig, 'light'>;
  aemData: AemData;
  deviceHeight: number;
  dataSyncOverlayRef: RefObject<DataSyncingOverlayHandle | null>;
  onFwUpdateClick: (device: DeviceRecord) => void;
  fallbackUsed: boolean;
};

/** The carousel: a page for each device, moved by the selector. */
export function HomepageDeviceBackground({
  selectedDeviceAddress,
  devices,
  tenant,
  ...forPages
}: HomepageDeviceBackgroundProps) {
  const { width } = useWindowDimensions();
  const isSelected = ({ deviceAddress }: DeviceRecord) => deviceAddress === selectedDeviceAddress;
  // With no match, as for a null selection, findIndex gives -1, which becomes 0 and shows the
  // first page.
  const current = Math.max(0, devices.findIndex(isSelected));

  // On a window 390 wide the third page lies at 780, and selecting it moves the row by -780.
  return (
    <View style={[styles.row, { transform: [{ translateX: -current * width }] }]}>
      {devices.map((device, index) => (
        <View
          key={`device-${device.deviceAddress}`}
          aria-hidden={index !== current}
          style={[styles.page, { width, left: index * width }, index !== current && styles.aside]}
        >
          <HomepageDeviceItem {...forPages} device={device} isDark={tenant.light === false} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...StyleSheet.absoluteFill, ...glide('transform', 350, QUADRATIC_IN_OUT) },
  page: { position: 'absolute', top: 0, bottom: 0 },
  aside: { pointerEvents: 'none' },
});
