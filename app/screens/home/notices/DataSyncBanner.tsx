/*
 * Shows a banner while the current device has many puffs left to sync and background sync is not
 * enabled. One condition decides both whether the banner is rendered and whether the timer runs
 * that logs the view and calls show. A tap on the link hands the device to the host, which takes
 * it from there.
 */
import { useEffect, useRef } from 'react';
import { ActivityIndicator, StyleSheet, Text } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { colors, fontFamilies } from '#app/design/tokens';
import { selectCurrentDevice } from '#app/foundation/store/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { useAppSelector } from '#app/foundation/store/store';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { AlertBanner, type AlertBannerHandle } from './AlertBanner';

type DataSyncBannerProps = { aemData: AemData; onGrantPermissionClick: (device: DeviceRecord) => void };

/**
 * Has to be exceeded: 1000 puffs show no banner, 1001 do. A missing count is taken as 0.
 */
const MANY_PUFFS = 1000;
const SETTLE_MS = 500;

/** Offers background sync while a long history has to come in with the app open. */
export function DataSyncBanner({ aemData, onGrantPermissionClick }: DataSyncBannerProps) {
  const device = useAppSelector(selectCurrentDevice);
  const banner = useRef<AlertBannerHandle>(null);
  const isNeeded =
    device?.isSyncingHistory === true &&
    device.backgroundSyncEnabled !== true &&
    (device.numPuffsToSync ?? 0) > MANY_PUFFS;

  // Depends on the yes or no alone, so a count falling from 5000 to 4000 does not log or open
  // anything again. If the need ends within 500 ms, the cleanup cancels both.
  useEffect(() => {
    if (!isNeeded) return;
    const timer = setTimeout(() => {
      new AnalyticsHelper().logFirebaseEventScreenView(Events.DATA_SYNCHING_HIGH_VOLUME);
      // The banner is already open when it mounts; this call starts its closing timer, so it
      // closes about 4000 ms after it appeared.
      banner.current?.show();
    }, SETTLE_MS);
    return () => clearTimeout(timer);
  }, [isNeeded]);

  // Stands after the hooks, whose order must not change. It also assures TypeScript that device is
  // set in grant.
  if (!isNeeded) return null;
  const grant = () => {
    new AnalyticsHelper().logFirebaseEventClick(Events.BACKGROUND_SYNC_GRANT_PERMISSION);
    onGrantPermissionClick(device);
  };

  return (
    <AlertBanner
      ref={banner}
      titleLabel={getAemRawTextLabel(aemData.COMPANION_HIGH_VOLUME_DATA)}
      descriptionLabel={getAemRawTextLabel(aemData.COMPANION_ACTIVE_OR_ENABLE)}
      bgGradients={[colors.darkMint, colors.mint]}
      icon={<ActivityIndicator size={18} color={colors.white} aria-hidden />}
      customHeight={94}
      footerComponent={
        <TouchableOnce role="link" onPress={grant} hitSlop={10} style={styles.link}>
          <Text style={styles.text}>{getAemRawTextLabel(aemData.COMPANION_GRANT_PERMISSION)}</Text>
        </TouchableOnce>
      }
    />
  );
}

/**
 * The link is only as wide as its text, so taps beside it go to the banner and close it.
 */
const styles = StyleSheet.create({
  link: { alignSelf: 'flex-start', marginTop: 3 },
  text: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 12,
    lineHeight: 17,
    color: colors.white,
    textDecorationLine: 'underline',
  },
});
