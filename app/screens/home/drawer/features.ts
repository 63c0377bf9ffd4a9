/*
 * Holds the table of drawer features and works out which screens a press has to open. An entry
 * supplies what the tile draws, what is reported, and the customer properties that decide on a
 * tutorial and an opt-in. A caller first asks propertiesOf which properties to read, then passes
 * their values in the same order to buildStack. The result runs from the feature's own screen at
 * the bottom to whatever the user must see first on top.
 */
import type { ContentKey } from '#app/content/aemData';
import type { QORIconNewName } from '#app/design/icons/QORIconNew';
import { CustomerProperties as Customer, type CustomerProperties } from '#app/foundation/customerProperties';
import type { ModalStackEntry } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import type { DeviceRecord } from '#app/foundation/store/records';
import type { ThemeRecord } from '#app/foundation/theme';
import { ThingValues } from '#app/foundation/thingValues';
import { Events } from '#app/services/analytics/events';

type Property = keyof typeof CustomerProperties;
type Props = Record<string, unknown>;

type FeatureContext = { deviceAddress: string | null; device?: DeviceRecord | null; theme: ThemeRecord };
/**
 * Which screens will lie above the feature when it opens; worked out before props is called, so
 * the feature's screen can adapt to them.
 */
type Shown = { tutorial: boolean; optIn: boolean };

export type Feature = {
  /**
   * Key into the AEM content, from which the tile takes its label.
   */
  labelKey: ContentKey;
  icon: QORIconNewName;
  /** Of no use while the device is out of reach. */
  isDisabledOnDisconnection: boolean;
  /**
   * Target name of the analytics click, logged when the feature opens.
   */
  click: string;
  /** What the survey service is told about the visit. */
  survey?: string;
  /** The word for the feature in the names of the tile's pictures. */
  picture: string;
  /**
   * Last part of the bundled picture's file name; it must match an existing image.
   */
  pictureStyle: 'Default' | 'Decorative';
  /**
   * Without it a double tile ignores the skin's 2x picture and shows the bundled square.
   */
  hasDoublePicture?: boolean;
  screen: string;
  /** Beside the device's address. */
  props?: (context: FeatureContext, above: Shown) => Props;
  /**
   * Shown while the property is unchecked. With alsoWithoutData a null value counts as not seen as
   * well.
   */
  tutorial: { screen: string; property: Property; alsoWithoutData?: boolean };
  /**
   * Stricter than the tutorial: every value but accepted brings it up, including null and a failed
   * read.
   */
  optIn?: { screen: string; property: Property };
};

/** The features that a market's drawer can offer; their screens are found by these ids. */
export const features = {
  CLOUD_CONTROL: {
    labelKey: 'HOME_LABEL_CLOUD_CONTROL',
    icon: 'puff',
    isDisabledOnDisconnection: true,
    click: 'cloud_control',
    survey: 'CLOUD_CONTROL',
    picture: 'Cloud_Control',
    pictureStyle: 'Default',
    screen: Screens.CloudControl,
    tutorial: { screen: Screens.CloudControl_Tutorial, property: Customer.CLOUDCONTROL },
  },
  USAGE_TRACKER: {
    labelKey: 'HOME_LABEL_USAGE_TRACKER',
    icon: 'usage',
    isDisabledOnDisconnection: false,
    click: 'usage_tracker',
    survey: 'USAGE_TRACKER',
    picture: 'Usage_Tracker',
    pictureStyle: 'Decorative',
    screen: Screens.UsageTracker,
    // Tells the tracker that the opt-in screen lies on top of it; with consent already given the
    // prop is left out altogether.
    props: (_, { optIn }) => (optIn ? { isFromOptIn: true } : {}),
    tutorial: {
      screen: Screens.UsageTracker_Tutorial,
      property: Customer.USAGE_TRACKER,
      alsoWithoutData: true,
    },
    optIn: { screen: Screens.UsageTracker_OptIn, property: Customer.OPT_IN_STATS },
  },
  ROZA_DE_VAZA: {
    labelKey: 'HOME_LABEL_FMV',
    icon: 'location-mark',
    isDisabledOnDisconnection: false,
    click: 'roza_de_vaza',
    survey: 'ROZA_DE_VAZA',
    picture: 'Roza_De_Vaza',
    pictureStyle: 'Default',
    screen: Screens.RozaDeVaza,
    tutorial: { screen: Screens.RozaDeVaza_Tutorial, property: Customer.ROZADEVAZA },
    optIn: { screen: Screens.RozaDeVaza_OptIn, property: Customer.OPT_IN_ROZADEVAZA },
  },
  RECHARGE_REMINDERS: {
    labelKey: 'HOME_LABEL_RECHARGE_REMINDER',
    icon: 'recharge',
    isDisabledOnDisconnection: true,
    click: Events.RECHARGE_REMINDERS,
    survey: 'BATTERY_SAVER',
    picture: 'Recharge_Reminders',
    pictureStyle: 'Decorative',
    screen: Screens.BatteryControl,
    // An unknown device yields a wattage of null, not undefined. The theme key is absent while the
    // tutorial covers the screen, so a test for the key itself also works.
    props: ({ device, theme }, { tutorial }) => ({
      deviceWattage: device?.cloudLevel ?? null,
      ...(!tutorial && { theme }),
    }),
    tutorial: { screen: Screens.BatteryControl_Tutorial, property: Customer.BATTERYSAVE },
  },
  USAGE_ALERTS: {
    labelKey: 'HOME_LABEL_USAGE_ALERTS',
    icon: 'usage-reminder',
    isDisabledOnDisconnection: true,
    click: Events.USAGE_ALERTS,
    picture: 'Usage_Alerts',
    pictureStyle: 'Decorative',
    hasDoublePicture: true,
    screen: Screens.UsageAlerts,
    tutorial: { screen: Screens.UsageAlerts_Tutorial, property: Customer.USAGE_ALERTS },
  },
} as const satisfies Record<string, Feature>;

type FeatureName = keyof typeof features;

/**
 * Names come from market configuration, so only the table's own keys count; a plain index would
 * return an inherited function for a name like toString.
 */
export const featureOf = (name: string): Feature | undefined =>
  Object.hasOwn(features, name) ? features[name as FeatureName] : undefined;

/** The properties that decide what comes before the feature. */
export const propertiesOf = ({ tutorial, optIn }: Feature): Property[] =>
  optIn ? [tutorial.property, optIn.property] : [tutorial.property];

/** The feature with what comes before it on top; the values are those of its properties, in their order. */
export function buildStack(
  feature: Feature,
  [tutorialState, optInState]: readonly unknown[],
  context: FeatureContext,
): ModalStackEntry[] {
  // The two states are matched by position, tutorial first, just as propertiesOf lists them;
  // changing one order without the other would swap their meaning.
  const { screen, props, tutorial, optIn } = feature;
  const { deviceAddress } = context;
  // For ROZA_DE_VAZA, unchecked and refused set both flags and give three screens, while accepted
  // twice leaves the feature alone. USAGE_TRACKER with null and accepted still gets its tutorial;
  // CLOUD_CONTROL with null does not, as it lacks alsoWithoutData.
  const above = {
    tutorial:
      tutorialState === ThingValues.Unchecked ||
      (tutorial.alsoWithoutData === true && tutorialState === null),
    optIn: optIn !== undefined && optInState !== ThingValues.Accepted,
  };
  const stack: ModalStackEntry[] = [
    { screenName: screen, screenProps: { deviceAddress, ...props?.(context, above) } },
  ];
  // Pushed before the tutorial, so that the user meets the tutorial first and the decision after
  // it.
  if (optIn && above.optIn) stack.push({ screenName: optIn.screen, screenProps: { deviceAddress } });
  if (above.tutorial) {
    stack.push({
      screenName: tutorial.screen,
      screenProps: { deviceAddress, featureFirstTime: true, isModal: true },
    });
  }
  return stack;
}
