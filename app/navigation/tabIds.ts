/**
 * Gives the tabs fixed string ids; `as const` keeps the literals, so TabId admits only these
 * values.
 */
export const tabIds = {
  TAB_QELO_WORLD: 'tab-qelo-world',
  TAB_STORE_LOCATOR: 'tab-store-locator',
  TAB_DEVICE: 'tab-device',
  TAB_MY_ACCOUNT: 'tab-my-account',
  TAB_MORE_MENU: 'tab-more-menu',
  TAB_POD_TRACKER: 'tab-pod-tracker',
  TAB_LOYALTY: 'tab-loyalty',
} as const;

export type TabId = (typeof tabIds)[keyof typeof tabIds];

export const TABS_HEIGHT = 82;
