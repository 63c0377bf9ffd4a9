/*
 * Turns a market's list of navigation entries into the ordered routes that the home tabs draw.
 * tabKinds is both the source of each tab's texts and icons and, by the order of its keys, the
 * order of the tabs. buildTabRoutes picks the listed kinds from it, puts the device among them,
 * adds the menu and applies the Canadian exception last.
 */
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import type { QORIconNewName } from '#app/design/icons/QORIconNew';
import { NavBar, type NavBarEntry } from '#app/foundation/navBar';
import { isCanadianLight, type TenantConfig } from '#app/foundation/tenant';
import { type TabId, tabIds } from '../tabIds';

export type TabRoute = { key: TabId; title: string; icon: { name: QORIconNewName; size: number } };

type Tenant = Pick<TenantConfig, 'navbar_android' | 'country_iso' | 'light'>;
type TabKind = {
  /** What a market lists to have the tab; without it every market has it. */
  entry?: NavBarEntry;
  /**
   * Without a key the title stays empty, and the bar then shows the icon alone.
   */
  titleKey?: ContentKey;
  icon: TabRoute['icon'];
  /** The name under which its presses are counted. */
  clickTarget: string;
};

const icon = (name: QORIconNewName, size = 22) => ({ name, size });

/** All there is to say about a tab but what it shows; those that a market may choose stand in this order. */
export const tabKinds: Record<TabId, TabKind> = {
  [tabIds.TAB_POD_TRACKER]: {
    entry: NavBar.POD_TRACKER,
    titleKey: 'HOME_MENU_ZANDOR_POD_TRACKER',
    icon: icon('pod-history'),
    clickTarget: 'pod_tracker',
  },
  [tabIds.TAB_LOYALTY]: {
    entry: NavBar.LOYALTY,
    titleKey: 'HOME_MENU_LOYALTY',
    icon: icon('loyalty'),
    clickTarget: 'qelo_rewards',
  },
  [tabIds.TAB_QELO_WORLD]: {
    entry: NavBar.QELO_WORLD,
    titleKey: 'HOME_MENU_QELOWORLD',
    icon: icon('qelo-world'),
    clickTarget: 'qeloworld',
  },
  [tabIds.TAB_STORE_LOCATOR]: {
    entry: NavBar.STORE_LOCATOR,
    titleKey: 'HOME_MENU_STORE',
    icon: icon('store'),
    clickTarget: 'store',
  },
  [tabIds.TAB_MY_ACCOUNT]: {
    entry: NavBar.ACCOUNT,
    titleKey: 'HOME_MENU_ACCOUNT',
    icon: icon('user'),
    clickTarget: 'account',
  },
  [tabIds.TAB_DEVICE]: { icon: icon('qelo-brand', 46), clickTarget: 'home' },
  [tabIds.TAB_MORE_MENU]: { titleKey: 'HOME_MENU_MORE', icon: icon('menu-more'), clickTarget: 'more' },
};

/**
 * Gives back the same list when either tab is absent; otherwise the exchange is made on copies,
 * and the list passed in stays as it was.
 */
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
  const routeOf = (key: TabId): TabRoute => {
    const { titleKey, icon: usual } = tabKinds[key];
    // The Canadian light market keeps the loyalty key and title but gets another icon.
    const isRewards = key === tabIds.TAB_LOYALTY && isCanadianLight(tenant);
    return {
      key,
      title: titleKey ? getAemRawTextLabel(aemData[titleKey]) : '',
      icon: isRewards ? icon('qelo-rewards') : usual,
    };
  };
  // Walks tabKinds and not the market's list, so the order in which a market names its entries has
  // no effect. The device and the menu have no entry and drop out here; they are added below.
  const chosen = (Object.keys(tabKinds) as TabId[]).filter((key) => {
    const { entry } = tabKinds[key];
    return entry && offered.includes(entry);
  });
  // The half is taken from the listed entries, known or not, and rounded up: five put the device
  // at position 3, none puts it first. A place beyond the chosen tabs means their end.
  const keys = chosen.toSpliced(Math.ceil(offered.length / 2), 0, tabIds.TAB_DEVICE);
  const routes = [...keys, tabIds.TAB_MORE_MENU].map(routeOf);
  // Swapped only after the device is in place, so its position does not change.
  return isCanadianLight(tenant) ? swap(routes, tabIds.TAB_LOYALTY, tabIds.TAB_STORE_LOCATOR) : routes;
}
