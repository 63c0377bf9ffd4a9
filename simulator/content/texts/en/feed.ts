/*
 * English labels for the feed's categories and buttons.
 */
import type { FeedTexts } from '../../build/textTables';

/**
 * Keys mix upper and lower case, and lookups are case-sensitive.
 */
export const feed: FeedTexts = {
  NEW: 'New',
  TIPS: 'Tips',
  CARE: 'Recycling',
  BUTTON_skins: 'Choose a skin',
  BUTTON_alerts: 'Set your limit',
  BUTTON_battery: 'Save battery',
  BUTTON_cloud: 'Set the power',
  BUTTON_find: 'Find your device',
  BUTTON_recycle: 'Find a store',
};
