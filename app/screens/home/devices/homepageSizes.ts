export const HOMEPAGE_HEADER_HEIGHT = 70;
export const HOMEPAGE_DEVICE_SELECTOR_HEIGHT = 48;
export const HOMEPAGE_DEVICE_SELECTOR_MARGIN_BOTTOM = 28;

type HomepageSizes = {
  deviceHeight: number;
  deviceSelectorMarginTop: number;
  decorationHeight: number;
};

/** Low screens get a smaller device, so that the drawer still shows its first tiles. */
export function homepageSizes(windowHeight: number): HomepageSizes {
  if (windowHeight > 844) return { deviceHeight: 230, deviceSelectorMarginTop: 24, decorationHeight: 330 };
  if (windowHeight >= 741) return { deviceHeight: 175, deviceSelectorMarginTop: 20, decorationHeight: 243 };
  return { deviceHeight: 150, deviceSelectorMarginTop: 18, decorationHeight: 208 };
}

/** Where the room between the device selector and the drawer begins. */
export function belowDeviceSelector(windowHeight: number): number {
  const { deviceHeight, deviceSelectorMarginTop } = homepageSizes(windowHeight);
  return HOMEPAGE_HEADER_HEIGHT + deviceHeight + deviceSelectorMarginTop + HOMEPAGE_DEVICE_SELECTOR_HEIGHT;
}
