import type { HomeTabsProps } from '#app/navigation/homeTabs/HomeTabs';
import { tabIds } from '#app/navigation/tabIds';
import { DrawerMenu } from '#app/screens/account/DrawerMenu/DrawerMenu.screen';
import { LoyaltyWebview } from '#app/screens/account/LoyaltyWebview/LoyaltyWebview.screen';
import { MyAccount } from '#app/screens/account/MyAccount/MyAccount.screen';
import { HomeTabs_PodTracker } from '#app/screens/tracking/HomeTabs_PodTracker/HomeTabs_PodTracker';
import { HomeTabs_Device } from '../HomeTabs_Device/HomeTabs_Device';
import { HomeTabs_QeloWorld } from '../HomeTabs_QeloWorld/HomeTabs_QeloWorld';
import { StoreLocatorTab } from './StoreLocatorTab';

/** What each tab shows; a market's tab without a scene is left out. */
export const tabScenes: HomeTabsProps['scenes'] = {
  [tabIds.TAB_POD_TRACKER]: HomeTabs_PodTracker,
  [tabIds.TAB_DEVICE]: HomeTabs_Device,
  [tabIds.TAB_QELO_WORLD]: HomeTabs_QeloWorld,
  [tabIds.TAB_STORE_LOCATOR]: StoreLocatorTab,
  [tabIds.TAB_MY_ACCOUNT]: MyAccount,
  [tabIds.TAB_LOYALTY]: LoyaltyWebview,
  [tabIds.TAB_MORE_MENU]: DrawerMenu,
};
