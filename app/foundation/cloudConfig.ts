/**
 * Describes the cloud presets and holds the built-in table of them, keyed by mode. The texts in it
 * are label keys, while value is a number in tenths of a watt, so the 65 of BOLD means 6.5 W.
 */
export type CloudPreset = {
  mode?: string;
  cloudSize?: string;
  flavourExperience?: string;
  batteryUsage?: string;
  /** Tenths of a watt. */
  value?: number;
};

/**
 * Partial makes a lookup by an unknown mode come out as possibly undefined, which callers have to
 * handle.
 */
export type CloudConfig = Partial<Record<string, CloudPreset>>;

/**
 * CUSTOM has no value, so code that reads the wattage must cope with its absence. The satisfies
 * check keeps the literal types.
 */
export const DEFAULT_CLOUD_CONFIG = {
  BOLD: {
    mode: 'BOLD',
    cloudSize: 'CLOUD_CONTROL_SIZE_MAX_LABEL',
    flavourExperience: 'CLOUD_CONTROL_FLAV_EXP_MAX_LABEL',
    batteryUsage: 'CLOUD_CONTROL_BATT_USAGE_MAX_LABEL',
    value: 65,
  },
  BALANCED: {
    mode: 'BALANCED',
    cloudSize: 'CLOUD_CONTROL_SIZE_MID_LABEL',
    flavourExperience: 'CLOUD_CONTROL_FLAV_EXP_MID_LABEL',
    batteryUsage: 'CLOUD_CONTROL_BATT_USAGE_MID_LABEL',
    value: 55,
  },
  SMOOTH: {
    mode: 'SMOOTH',
    cloudSize: 'CLOUD_CONTROL_SIZE_MIN_LABEL',
    flavourExperience: 'CLOUD_CONTROL_FLAV_EXP_MIN_LABEL',
    batteryUsage: 'CLOUD_CONTROL_BATT_USAGE_MIN_LABEL',
    value: 35,
  },
  LOWPOWER: {
    mode: 'LOWPOWER',
    cloudSize: 'CLOUD_CONTROL_SIZE_LP_LABEL',
    flavourExperience: 'CLOUD_CONTROL_FLAV_EXP_LP_LABEL',
    batteryUsage: 'CLOUD_CONTROL_BATT_USAGE_LP_LABEL',
    value: 25,
  },
  CUSTOM: {
    mode: 'CUSTOM',
    cloudSize: '-',
    flavourExperience: '-',
    batteryUsage: '-',
  },
} as const satisfies CloudConfig;
