/*
 * Picks the picture around a device: none in the dark look, the skin's file or a bundled one for
 * PELORA, and the image registry's for other types.
 */
import {
  getImageFromDeviceColor,
  IMAGE_MARKET_TYPE_GLOBAL,
  IMAGE_TYPE_HOMEPAGE_DECORATION,
} from '#app/design/images/DeviceImageRegistry';
import { type ImageSource, imageFile } from '#app/design/images/imageFile';
import { useSkinFile } from '#app/design/images/useSkinFile';
import { DeviceProfiles } from '#app/foundation/devices';
import type { DeviceRecord } from '#app/foundation/store/records';

/** What stands around the device's picture: of the skin, or the one that ships with the app. */
export function useDecoration({ type, deviceColor }: DeviceRecord, isDark: boolean): ImageSource | undefined {
  // A hook has to run on each render, so the file is looked up before the returns below, even
  // where the result is not used.
  const ofSkin = useSkinFile(`deviceDecoration/${DeviceProfiles.PELORA}_${deviceColor}_homepage.webp`);
  if (isDark) return undefined;
  if (type === DeviceProfiles.PELORA) {
    return ofSkin ? { uri: ofSkin } : imageFile('default-theme/Cumbrel_homepage.webp');
  }
  return getImageFromDeviceColor(
    deviceColor,
    IMAGE_TYPE_HOMEPAGE_DECORATION,
    true,
    IMAGE_MARKET_TYPE_GLOBAL,
    type,
  );
}
