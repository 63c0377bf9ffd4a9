/*
 * Two constant tables tie content pages to their video files, and nothing runs here beyond
 * building them. The pairing table gives a complete file name for each component key, while the
 * carousel table gives only a prefix, so how many videos a carousel has cannot be read from it. A
 * reader completes a carousel name with the position and takes the folder from the page key. Both
 * tables hold separate entries for some device models.
 */
import type { PageKey } from '../aem/aemPages';

/** Component of the pairing page -> file that the pairing screens open. */
export const pairingVideos = {
  PAIRING_VIDEO_POD_ACTIVATION: 'Step_pod_activation.mp4',
  PAIRING_VIDEO_NEW_DEVICE: 'Step_device_activation.mp4',
  PAIRING_VIDEO_SHIPPING_MODE: 'Step_start.mp4',
  PAIRING_VIDEO_PAIRING_MODE: 'Step_end.mp4',
  PAIRING_VIDEO_ZARQ_ACTIVATION: 'Step_activation.mp4',
  PAIRING_VIDEO_POD_INSERT: 'Step_pod.mp4',
  PAIRING_VIDEO_PAIRING_MODE_ZEZE: 'DOZIZU_TOVREL_Step_3_to_ZEZE.mp4',
  PAIRING_VIDEO_POD_ACTIVATION_TOVREL: 'TOVREL_Step_pod_activation.mp4',
  PAIRING_VIDEO_NEW_DEVICE_TOVREL: 'TOVREL_Step_device_activation.mp4',
  PAIRING_VIDEO_NEW_DEVICE_PELORA: 'CUMBREL_Step_device_activation.mp4',
  PAIRING_VIDEO_SHIPPING_MODE_TOVREL: 'TOVREL_Step_start.mp4',
  PAIRING_VIDEO_PAIRING_MODE_TOVREL: 'TOVREL_Step_end.mp4',
  PAIRING_VIDEO_PAIRING_MODE_PELORA: 'CUMBREL_Step_end.mp4',
  PAIRING_VIDEO_ZARQ_ACTIVATION_TOVREL: 'TOVREL_Step_activation.mp4',
  PAIRING_VIDEO_POD_INSERT_TOVREL: 'TOVREL_Step_pod.mp4',
  PAIRING_VIDEO_PAIRING_MODE_ZEZE_TOVREL: 'TOVREL_Step_zeze.mp4',
} as const;

/**
 * The leading zeros belong to the prefix: one ending in "_00" gives "_001" for the first video,
 * one ending in "_0" gives "_01", and a tenth video after "_00" would be "_0010". Spelling varies
 * too, "UsageTracker" in one prefix and "Usage Tracker" in another, so a prefix cannot be derived
 * from its page key.
 */
type VideoCarousel = {
  /**
   * Limited to the known page keys, so a misspelt page fails type checking, whereas a misspelt
   * prefix still compiles.
   */
  page: PageKey;
  /** File names are the prefix and the position in the carousel, from 1. */
  prefix: string;
  /** Which of the page's wrappers holds the carousel; the first one when absent. */
  wrapper?: number;
  /**
   * Set for the home page alone; for the other carousels it is absent, which readers have to
   * accept as the usual case.
   */
  source?: 'mobile';
  /** Takes the place of the page's own date. */
  date?: string;
};

/** The folder of each is named like its page. */
export const videoCarousels: readonly VideoCarousel[] = [
  { page: 'BATTERY_TUTORIAL', prefix: 'DoZizu_Tutorial_Battery_Indicators_00' },
  { page: 'CLOUD_CONTROL_TUTORIAL', prefix: 'DoZizu_Tutorial_CloudControl_00' },
  { page: 'CLOUD_CONTROL_TUTORIAL_CUMBREL', prefix: 'DoZizu_ZANDOR_Tutorial_CloudControl_0' },
  { page: 'ROZA_DE_VAZA_TUTORIAL', prefix: 'DoZizu_Tutorial_FMV_00' },
  { page: 'ROZA_DE_VAZA_TUTORIAL_CUMBREL', prefix: 'DoZizu_ZANDOR_Tutorial_FMV_0' },
  { page: 'USAGE_TRACKER_TUTORIAL', prefix: 'DoZizu_Tutorial_UsageTracker_00' },
  { page: 'USAGE_TRACKER_TUTORIAL_CUMBREL', prefix: 'DoZizu_ZANDOR_Tutorial_Usage Tracker_0' },
  { page: 'TUTORIAL_USAGE_ALERTS_CUMBREL', prefix: 'DoZizu_ZANDOR_Tutorial_Usage_Alerts_0' },
  { page: 'USAGE_TRACKER_TUTORIAL_TOVREL', prefix: 'DoZizu_Tutorial_Usage Tracker_0' },
  { page: 'TUTORIAL_USAGE_ALERTS_TOVREL', prefix: 'DoZizu_Tutorial_Usage Alerts_Tovrel_0' },
  { page: 'POD_TRACKER_TUTORIAL_PELORA', prefix: 'DoZizu_ZANDOR_Tutorial_Pod Tracker_' },
  { page: 'ROZA_DE_VAZA_TUTORIAL_TOVREL', prefix: 'DoZizu_Tutorial_FMV_tvq_00' },
  { page: 'REGISTRATION', prefix: 'Landing_Feature_Story_00', wrapper: 1, date: '2021-12-16T21:22:54.655Z' },
  { page: 'HOMEPAGE', prefix: 'Homepage_Feature_Story_00', wrapper: 1, source: 'mobile' },
  { page: 'BATTERY_TUTORIAL_TOVREL', prefix: 'DoZizu_Tutorial_Battery_Indicators_tvq_00' },
  { page: 'BATTERY_TUTORIAL_CUMBREL', prefix: 'DoZizu_ZANDOR_Tutorial_Recharge Reminders_0' },
  { page: 'CLOUD_CONTROL_TUTORIAL_TOVREL', prefix: 'DoZizu_Tutorial_CloudControl_tvq_00' },
  { page: 'LOCK_TUTORIAL', prefix: 'DoZizu_Tutorial_LockUnlock_00' },
  { page: 'LOCK_TUTORIAL_CUMBREL', prefix: 'DoZizu_ZANDOR_Tutorial_DeviceLock_0' },
  { page: 'LOCK_TUTORIAL_TOVREL', prefix: 'DoZizu_Tutorial_LockUnlock_tvq_00' },
];
