/*
 * Names the navigation bar entries once; the NavBarEntry union follows from the table.
 */
import { keyTable } from './keyTable';

export const NavBar = keyTable([
  'QELO_WORLD',
  'ACCOUNT',
  'STORE_LOCATOR',
  'STORE_LOCATOR_AND_SHOP',
  'ONLY_STORE',
  'POD_TRACKER',
  'LOYALTY',
]);

export type NavBarEntry = keyof typeof NavBar;
