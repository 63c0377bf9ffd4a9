/*
 * French labels for the home page: its menu, the back and next controls, and the button that
 * starts pairing.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * "Jumeler" is the Canadian word; forFrance turns its stem "Jumel" into "Associ", which gives
 * "Associer mon appareil".
 */
export const homepage: PageTexts = {
  HOME_MENU_ZANDOR_POD_TRACKER: 'Capsules',
  HOME_MENU_LOYALTY: 'Primes',
  HOME_MENU_QELOWORLD: 'Univers',
  HOME_MENU_STORE: 'Magasins',
  HOME_MENU_ACCOUNT: 'Compte',
  HOME_MENU_MORE: 'Plus',
  HOME_LABEL_BACK: 'Retour',
  HOME_LABEL_NEXT: 'Suivant',
  HOME_BTN_PAIR_YOUR_DEVICE: 'Jumeler mon appareil',
};
