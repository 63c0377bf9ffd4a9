/*
 * Shows an alert while Bluetooth or the internet connection is off. Each exported banner derives
 * isOn from the store and hands it to OffBanner, which mounts an AlertBanner and then calls show
 * on it.
 */
import { useEffect, useRef } from 'react';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { useAppSelector } from '#app/foundation/store/store';
import { AlertBanner, type AlertBannerHandle } from './AlertBanner';

type OffBannerProps = { isOn: boolean; titleLabel: string; descriptionLabel: string };

function OffBanner({ isOn, ...texts }: OffBannerProps) {
  const banner = useRef<AlertBannerHandle>(null);
  useEffect(() => {
    // Effects run after mounting, so the ref is set by now. Going on and off again mounts a new
    // banner, which needs its own show.
    if (!isOn) banner.current?.show();
  }, [isOn]);
  return isOn ? null : <AlertBanner ref={banner} {...texts} />;
}

/**
 * A state that is not known yet counts as off, since it is not exactly true.
 */
export const BluetoothBanner = ({ aemData }: { aemData: AemData }) => (
  <OffBanner
    isOn={useAppSelector(({ app }) => app.bluetoothEnabled === true)}
    titleLabel={getAemRawTextLabel(aemData.HOME_BLUETOOTH_OFF)}
    descriptionLabel={getAemRawTextLabel(aemData.HOME_ALERT_CONNECTIONS_BLUETOOTH)}
  />
);

export const InternetBanner = ({ aemData }: { aemData: AemData }) => (
  <OffBanner
    isOn={useAppSelector(({ app }) => app.isConnected === true)}
    titleLabel={getAemRawTextLabel(aemData.HOME_NO_INTERNET)}
    descriptionLabel={getAemRawTextLabel(aemData.HOME_ALERT_CONNECTIONS_INTERNET)}
  />
);
