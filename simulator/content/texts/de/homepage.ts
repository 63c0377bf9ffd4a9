import type { PageTexts } from '../../build/textTables';

export const homepage: PageTexts = {
  HOME_MENU_ZANDOR_POD_TRACKER: 'Pods',
  HOME_MENU_LOYALTY: 'Prämien',
  HOME_MENU_QELOWORLD: 'Welt',
  HOME_MENU_STORE: 'Shops',
  HOME_MENU_ACCOUNT: 'Konto',
  HOME_MENU_MORE: 'Mehr',
  HOME_LABEL_BACK: 'Zurück',
  HOME_LABEL_NEXT: 'Weiter',
  HOME_BTN_PAIR_YOUR_DEVICE: 'Gerät koppeln',
};
