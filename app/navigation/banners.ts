import { useEffect, useRef, useState } from 'react';
import { colors } from '#app/design/tokens';
import { keyTable } from '#app/foundation/keyTable';
import { Screens } from '#app/foundation/screens';
import { useAppSelector } from '#app/foundation/store/store';
import { Navigation } from '#platform/navigation';

export const BannerOverlayType = keyTable(['BLUETOOTH_OFF', 'NETWORK_OFFLINE', 'MSS']);
export type BannerType = keyof typeof BannerOverlayType;

function showBanner(id: string, bannerType: BannerType, componentBackgroundColor = 'transparent') {
  const options = { layout: { componentBackgroundColor }, overlay: { interceptTouchOutside: false } };
  const component = { id, name: Screens.BannerOverlay, options, passProps: { bannerType } };
  // The banner is a courtesy: the screen works without it.
  Navigation.showOverlay({ component }).catch(() => {});
}

const dismissBanner = (id: string) => void Navigation.dismissOverlay(id).catch(() => {});

/** Shown while the state is false; several screens may watch, so none takes the banner away as it goes. */
function useOffBanner(isOn: boolean | null, id: string, bannerType: BannerType) {
  const [isShown, setIsShown] = useState(false);
  const wasShown = useRef(false);

  useEffect(() => {
    if (isOn !== null) setIsShown(!isOn);
  }, [isOn]);

  useEffect(() => {
    if (isShown) showBanner(id, bannerType);
    else if (wasShown.current) dismissBanner(id);
    wasShown.current = isShown;
  }, [isShown, id, bannerType]);
}

export function BannerNetworkOffline() {
  const isConnected = useAppSelector(({ app }) => app.isConnected);
  useOffBanner(isConnected, 'banner-network-offline', BannerOverlayType.NETWORK_OFFLINE);
  return null;
}

export function BannerBluetoothOff() {
  const isEnabled = useAppSelector(({ app }) => app.bluetoothEnabled);
  useOffBanner(isEnabled, 'banner-bluetooth-off', BannerOverlayType.BLUETOOTH_OFF);
  return null;
}

const PAYLOAD_BANNER = 'MssOverlay';

/** Covers everything while devices get their market payload. */
export function BannerMss() {
  const isShown = useAppSelector(({ mss }) => mss.status !== null);

  useEffect(() => {
    if (isShown) showBanner(PAYLOAD_BANNER, BannerOverlayType.MSS, colors.xoltBlack);
    else dismissBanner(PAYLOAD_BANNER);
  }, [isShown]);

  // Only this watcher can take the cover away; left behind, it would lock the user out of the app.
  useEffect(() => () => dismissBanner(PAYLOAD_BANNER), []);

  return null;
}
