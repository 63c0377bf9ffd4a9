import type { ContentKey } from '#app/content/aemData';
import type { CustomerProperties } from '#app/foundation/customerProperties';
import { ThingValues } from '#app/foundation/thingValues';

export type Feature = {
  /** Content page of the films, of which most models have their own. */
  page: string;
  /** The feature's name in reports. */
  topic: string;
  /** Notes for the user that the feature was introduced. */
  property: keyof typeof CustomerProperties;
  /** The user is sent tips to try the feature until then. */
  hasTips?: true;
  /** Values of the property with which the films count as the introduction, however they were opened. */
  newTo?: readonly unknown[];
  title: ContentKey;
  /** Begins the titles that name the model. */
  modelTitle?: string;
  reportsClose?: true;
  /** Nothing lies below it that it would give way to. */
  standsAlone?: true;
};

const { Unchecked } = ThingValues;

export const features = {
  cloud: {
    page: 'CLOUD_CONTROL_TUTORIAL',
    topic: 'cloud_control',
    property: 'CLOUDCONTROL',
    hasTips: true,
    title: 'CLOUD_TUTORIAL_HEADER',
    modelTitle: 'CLOUD_TUTORIAL_HEADER',
  },
  battery: {
    page: 'BATTERY_TUTORIAL',
    topic: 'recharge_reminders',
    property: 'BATTERYSAVE',
    hasTips: true,
    title: 'BATT_TUTORIAL_HEADER',
    modelTitle: 'BATT_TUTORIAL_HEADER',
  },
  lock: {
    page: 'LOCK_TUTORIAL',
    topic: 'lock_settings',
    property: 'LOCK_TUTORIAL',
    title: 'LOCK_SETTINGS_HEADER',
  },
  finder: {
    page: 'ROZA_DE_VAZA_TUTORIAL',
    topic: 'roza_de_vaza',
    property: 'ROZADEVAZA',
    hasTips: true,
    newTo: [Unchecked],
    title: 'FMV_TUTORIAL_HEADER',
    modelTitle: 'FMV_TUTORIAL_HEADER',
  },
  limit: {
    page: 'TUTORIAL_USAGE_ALERTS',
    topic: 'usage_alerts',
    property: 'USAGE_ALERTS',
    newTo: [Unchecked, null, ''],
    title: 'USAGE_ALERTS_HEADER',
    modelTitle: 'USAGE_ALERTS_TUTORIAL',
    reportsClose: true,
  },
  usage: {
    page: 'USAGE_TRACKER_TUTORIAL',
    topic: 'usage_tracker',
    property: 'USAGE_TRACKER',
    hasTips: true,
    newTo: [Unchecked, null, ''],
    title: 'UT_TUTORIAL_HEADER',
    modelTitle: 'UT_TUTORIAL_HEADER',
  },
  pods: {
    page: 'POD_TRACKER_TUTORIAL_PELORA',
    topic: 'pod_tracker',
    property: 'POD_TRACKER',
    newTo: [Unchecked, null, ''],
    title: 'POD_TRACKER_TUTORIAL_HEADER',
    standsAlone: true,
  },
} as const satisfies Record<string, Feature>;
