/*
 * Describes what opens for notification actions that concern one device's feature: the feature's
 * own screen, a tutorial that may lie over it and, for some, an opt-in screen on top. The
 * descriptions hold no state. They only name the customer properties that decide about the extra
 * screens, and openFeature in getOnPressHandler.ts reads those properties and builds the stack.
 * Props are functions because the device is known only when the action runs.
 */
import { CustomerProperties } from '#app/foundation/customerProperties';
import { Screens } from '#app/foundation/screens';
import type { DeviceRecord } from '#app/foundation/store/records';
import { NotificationActions } from '#app/services/notifications/notificationVocabulary';

type Props = Record<string, unknown>;

export type FeatureStack = {
  screen: string;
  props: (device: DeviceRecord) => Props;
  /** Shown while its property is "unchecked". */
  tutorial: { screen: string; property: string; props?: (device: DeviceRecord) => Props };
  /** Shown until its property is "accepted". */
  optIn?: { screen: string; property: string };
};

const forDevice = ({ deviceAddress }: DeviceRecord): Props => ({ deviceAddress });
const firstTime = (): Props => ({ featureFirstTime: true });
const firstTimeForDevice = ({ deviceAddress }: DeviceRecord): Props => ({
  featureFirstTime: true,
  deviceAddress,
  isModal: true,
});

/**
 * Two codes in the table share this one object, so a change here reaches both. The tutorial has no
 * props of its own, and openFeature then passes an empty object.
 */
const findMyDevice: FeatureStack = {
  screen: Screens.RozaDeVaza,
  props: forDevice,
  tutorial: { screen: Screens.RozaDeVaza_Tutorial, property: CustomerProperties.ROZADEVAZA },
  optIn: { screen: Screens.RozaDeVaza_OptIn, property: CustomerProperties.OPT_IN_ROZADEVAZA },
};

const cloudControl: FeatureStack = {
  screen: Screens.CloudControl,
  props: forDevice,
  tutorial: {
    screen: Screens.CloudControl_Tutorial,
    property: CustomerProperties.CLOUDCONTROL,
    props: firstTime,
  },
};

/**
 * The device's cloudLevel goes out under the name deviceWattage: a device with cloudLevel 25 gives
 * { deviceWattage: 25 }.
 */
const batteryControl: FeatureStack = {
  screen: Screens.BatteryControl,
  // Without the present power its low-power switch would stand at off.
  props: ({ deviceAddress, cloudLevel }) => ({ deviceAddress, deviceWattage: cloudLevel }),
  tutorial: {
    screen: Screens.BatteryControl_Tutorial,
    property: CustomerProperties.BATTERYSAVE,
    props: firstTime,
  },
};

/** Whether the action leads to something that only a device has. */
export const needsDevice = (action: string): boolean =>
  Object.hasOwn(featureStacks, action) || action === NotificationActions.GO_TO_DEVICE_SETTINGS;

/**
 * Keys must equal the cta of the notification exactly. needsDevice may stand above this table
 * because it reads it only when called.
 */
export const featureStacks: Readonly<Record<string, FeatureStack>> = {
  [NotificationActions.GO_TO_ROZA_DE_VAZA]: findMyDevice,
  'SUGGESTIONS:ENABLE_ROZA_DE_VAZA': findMyDevice,
  [NotificationActions.GO_TO_CLOUD_CONTROL]: cloudControl,
  'SUGGESTIONS:GO_TO_CLOUD_CONTROL': cloudControl,
  [NotificationActions.GO_TO_BATTERY_CONTROL]: batteryControl,
  'SUGGESTIONS:GO_TO_RECHARGE_REMINDER': batteryControl,
  [NotificationActions.GO_TO_USAGE_TRACKER]: {
    screen: Screens.UsageTracker,
    props: forDevice,
    tutorial: { screen: Screens.UsageTracker_Tutorial, property: CustomerProperties.USAGE_TRACKER },
    optIn: { screen: Screens.UsageTracker_OptIn, property: CustomerProperties.OPT_IN_STATS },
  },
  [NotificationActions.GO_TO_USAGE_ALERTS]: {
    screen: Screens.UsageAlerts,
    props: forDevice,
    tutorial: {
      screen: Screens.UsageAlerts_Tutorial,
      property: CustomerProperties.USAGE_ALERTS,
      props: firstTimeForDevice,
    },
  },
  [NotificationActions.GO_TO_AUTO_LOCK]: {
    screen: Screens.Autolock,
    // The screen itself is told isModal false, while its tutorial gets true from
    // firstTimeForDevice.
    props: ({ deviceAddress }) => ({ deviceAddress, isModal: false }),
    tutorial: {
      screen: Screens.Autolock_Tutorial,
      property: CustomerProperties.LOCK_TUTORIAL,
      props: firstTimeForDevice,
    },
  },
};
