/** Components that the app shows as pictures; they need no words. */
const names: Record<string, string> = {
  LYLT_TIER_EXPLORER: 'tier-explorer',
  LYLT_TIER_CHALLENGER: 'tier-challenger',
  LYLT_TIER_INNOVATOR: 'tier-innovator',
  LYLT_TIER_SILVER: 'tier-silver',
  LYLT_TIER_GOLD: 'tier-gold',
  LYLT_TIER_PLATINUM: 'tier-platinum',
  LYLT_TIER_PREMIUM: 'tier-premium',
  LYLT_TIER_SUPREME: 'tier-supreme',
  LYLT_TIER_VIP: 'tier-vip',
  LYLT_LOGO: 'loyalty-logo',
  LYLT_OPTIN_LOGO: 'loyalty-logo',
  MENU_LYLT_LOGO: 'loyalty-logo',
  LYLT_BTN_ICON: 'loyalty-open',
  LYLT_OPTIN_BTN_ICON: 'loyalty-open',
};

/**
 * Gives undefined for a component that is not in the table. Components may share a picture:
 * `loyalty-logo` serves LYLT_LOGO, LYLT_OPTIN_LOGO and MENU_LYLT_LOGO, so a change to it shows in
 * all three places.
 */
export const pictureOf = (component: string): string | undefined => names[component];
