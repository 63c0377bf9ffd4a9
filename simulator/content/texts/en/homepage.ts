/*
 * English labels for the home page's menu, its back and next controls and the pairing button.
 */
import type { PageTexts } from '../../build/textTables';

export const homepage: PageTexts = {
  HOME_MENU_ZANDOR_POD_TRACKER: 'Pods',
  HOME_MENU_LOYALTY: 'Rewards',
  HOME_MENU_QELOWORLD: 'World',
  HOME_MENU_STORE: 'Stores',
  HOME_MENU_ACCOUNT: 'Account',
  HOME_MENU_MORE: 'More',
  HOME_LABEL_BACK: 'Back',
  HOME_LABEL_NEXT: 'Next',
  HOME_BTN_PAIR_YOUR_DEVICE: 'Pair your device',
};
