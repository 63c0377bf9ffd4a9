import type { MarketCloudConfig } from '#app/device/cloudPresets';
import { DEFAULT_CLOUD_CONFIG } from '#app/foundation/cloudConfig';
import { type Market, supportedDevice } from '#app/foundation/tenant';

const modes = ['LOWPOWER', 'SMOOTH', 'BALANCED', 'BOLD'] as const;
type Mode = (typeof modes)[number];

/** The mode whose range a level, in tenths of a watt, falls into: each reaches up to its own value. */
export const modeOf = (level: number, config: MarketCloudConfig): Mode =>
  modes.find((mode) => level <= config[mode].value) ?? 'BOLD';

/** The content keys that describe a mode. */
export function descriptionOf(mode: Mode, profile: string, tenant: Market) {
  const control = supportedDevice(profile, tenant)?.cloudControl;
  const own = [...(control?.cloudSize ?? []), control?.lowPower].find((preset) => preset?.type === mode);
  const { cloudSize, flavourExperience, batteryUsage } = DEFAULT_CLOUD_CONFIG[mode];
  return {
    cloudSize: own?.labelcs ?? cloudSize,
    flavourExperience: own?.labelfe ?? flavourExperience,
    batteryUsage: own?.labelbu ?? batteryUsage,
  };
}

export const wattsOf = (level: number) => String(level / 10);
