import type { HomeTabsProps } from '#app/navigation/homeTabs/HomeTabs';
import { tabIds } from '#app/navigation/tabIds';
import { HomeTabs_Device } from '../HomeTabs_Device/HomeTabs_Device';
import { HomeTabs_QeloWorld } from '../HomeTabs_QeloWorld/HomeTabs_QeloWorld';
import { StoreLocatorTab } from './StoreLocatorTab';

/** What each tab shows; a market's tab without a scene is left out. */
export const tabScenes: HomeTabsProps['scenes'] = {
  [tabIds.TAB_DEVICE]: HomeTabs_Device,
  [tabIds.TAB_QELO_WORLD]: HomeTabs_QeloWorld,
  [tabIds.TAB_STORE_LOCATOR]: StoreLocatorTab,
};
