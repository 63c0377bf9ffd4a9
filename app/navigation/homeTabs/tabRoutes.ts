import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import type { QORIconNewName } from '#app/design/icons/QORIconNew';
import { NavBar, type NavBarEntry } from '#app/foundation/navBar';
import type { TenantConfig } from '#app/foundation/tenant';
import { type TabId, tabIds } from '../tabIds';

export type TabRoute = { key: TabId; title: string; icon: { name: QORIconNewName; size: number } };

type Tenant = Pick<TenantConfig, 'navbar_android' | 'country_iso' | 'light'>;
type TabKind = { entry: NavBarEntry; key: TabId; titleKey: string; icon: QORIconNewName };

/** The tabs that a market may choose, in the order in which they stand. */
const kinds: TabKind[] = [
  {
    entry: NavBar.POD_TRACKER,
    key: tabIds.TAB_POD_TRACKER,
    titleKey: 'HOME_MENU_ZANDOR_POD_TRACKER',
    icon: 'pod-history',
  },
  { entry: NavBar.LOYALTY, key: tabIds.TAB_LOYALTY, titleKey: 'HOME_MENU_LOYALTY', icon: 'loyalty' },
  {
    entry: NavBar.QELO_WORLD,
    key: tabIds.TAB_QELO_WORLD,
    titleKey: 'HOME_MENU_QELOWORLD',
    icon: 'qelo-world',
  },
  {
    entry: NavBar.STORE_LOCATOR,
    key: tabIds.TAB_STORE_LOCATOR,
    titleKey: 'HOME_MENU_STORE',
    icon: 'store',
  },
  { entry: NavBar.ACCOUNT, key: tabIds.TAB_MY_ACCOUNT, titleKey: 'HOME_MENU_ACCOUNT', icon: 'user' },
];

const ICON_SIZE = 22;

const isCanadianLight = ({ country_iso, light }: Tenant) => country_iso === 'CA' && light === true;

function swap(routes: TabRoute[], first: TabId, second: TabId) {
  const a = routes.findIndex(({ key }) => key === first);
  const b = routes.findIndex(({ key }) => key === second);
  const [routeA, routeB] = [routes[a], routes[b]];
  if (!routeA || !routeB) return routes;
  return routes.with(a, routeB).with(b, routeA);
}

/** The market's tabs around the device tab, with the menu last. */
export function buildTabRoutes(tenant: Tenant, aemData: AemData): TabRoute[] {
  const offered = tenant.navbar_android ?? [];
  const routes = kinds
    .filter(({ entry }) => offered.includes(entry))
    .map(({ key, titleKey, icon }): TabRoute => {
      const name = icon === 'loyalty' && isCanadianLight(tenant) ? 'qelo-rewards' : icon;
      return { key, title: getAemRawTextLabel(aemData[titleKey]), icon: { name, size: ICON_SIZE } };
    });
  routes.splice(Math.ceil(offered.length / 2), 0, {
    key: tabIds.TAB_DEVICE,
    title: '',
    icon: { name: 'qelo-brand', size: 46 },
  });
  routes.push({
    key: tabIds.TAB_MORE_MENU,
    title: getAemRawTextLabel(aemData.HOME_MENU_MORE),
    icon: { name: 'menu-more', size: ICON_SIZE },
  });
  return isCanadianLight(tenant) ? swap(routes, tabIds.TAB_LOYALTY, tabIds.TAB_STORE_LOCATOR) : routes;
}
