import type { MarketCloudConfig } from '#app/device/cloudPresets';

export const SLIDER_HEIGHT = 220;
/** Below the lowest level the fill keeps a foot, so that there is always something to take hold of. */
const MARGIN = 5;
const LEAST_WATTAGE = 25;

const within = (low: number, value: number, high: number) => Math.min(high, Math.max(low, value));

/** Turns levels, in tenths of a watt, into heights of the fill and back. */
export function sliderScale(
  { BOLD, BALANCED, SMOOTH, LOWPOWER }: MarketCloudConfig,
  minWattage = LEAST_WATTAGE,
) {
  const top = BOLD.value;
  const bottom = minWattage + MARGIN === LOWPOWER.value ? LOWPOWER.value : SMOOTH.value;
  const base = bottom - MARGIN;
  const unit = SLIDER_HEIGHT / (top - base);
  const clampHeight = (height: number) => within(MARGIN * unit, height, SLIDER_HEIGHT);
  return {
    top,
    bottom,
    /** From the top: one zone for each preset. */
    zones: [top - BALANCED.value, BALANCED.value - SMOOTH.value, SMOOTH.value - base].map(
      (levels) => levels * unit,
    ),
    clampHeight,
    heightOf: (level: number) => clampHeight((level - base) * unit),
    levelAt: (height: number) => within(bottom, Math.round(height / unit + base), top),
  };
}
