import type { FeedTexts } from '../../build/textTables';

export const feed: FeedTexts = {
  NEW: 'Neu',
  TIPS: 'Tipps',
  CARE: 'Recycling',
  BUTTON_skins: 'Design wählen',
  BUTTON_alerts: 'Limit festlegen',
  BUTTON_battery: 'Akku schonen',
  BUTTON_cloud: 'Leistung einstellen',
  BUTTON_find: 'Gerät finden',
  BUTTON_recycle: 'Shop finden',
};
