import { type DeviceSkinColor, DeviceSkinColors } from '#app/foundation/devices';

type ColorMap = readonly { key: DeviceSkinColor; value: unknown }[];

/** The model's first build has the codes below 4, its second the others; a code of the other build is foreign. */
export function formatPeloraDeviceColorFromSDK(
  colourValue: number,
  deviceTypeId: number | undefined,
  colourMap?: ColorMap | null,
): DeviceSkinColor {
  const keyOf = (code: number) => colourMap?.find(({ value }) => value === code)?.key;
  const isLow = colourValue < 4;
  return deviceTypeId === 1
    ? (keyOf(isLow ? colourValue : 2) ?? DeviceSkinColors.SKIN_COLOR_BLUE)
    : (keyOf(isLow ? 4 : colourValue) ?? DeviceSkinColors.SKIN_COLOR_RENNOX);
}
