/*
 * French headings and button labels for the feed, which french.ts hands on under its own key, next
 * to the pages.
 */
import type { FeedTexts } from '../../build/textTables';

/**
 * The part after BUTTON_ is in lower case, unlike the rest of the key, and the lookup of a
 * property is case-sensitive, so keep that spelling.
 */
export const feed: FeedTexts = {
  NEW: 'Nouveautés',
  TIPS: 'Astuces',
  CARE: 'Recyclage',
  BUTTON_skins: 'Choisir un thème',
  BUTTON_alerts: 'Fixer ma limite',
  BUTTON_battery: 'Ménager la batterie',
  BUTTON_cloud: 'Régler la puissance',
  BUTTON_find: 'Trouver mon appareil',
  BUTTON_recycle: 'Trouver un magasin',
};
