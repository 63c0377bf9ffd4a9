import { isCountry, isDemo } from '#app/foundation/tenant';
import { Events } from '#app/services/analytics/events';
import type { AccountData } from '../signup/signUpData';

export type ConsentName =
  'isTCAccepted' | 'marketingEmail' | 'marketingSms' | 'marketingNotifications' | 'isLoyaltyOptedIn';

export type Choices = Record<ConsentName, boolean>;

export const reportedAs: Record<ConsentName, string> = {
  isTCAccepted: Events.TERMS_AND_COND,
  marketingEmail: Events.MARKET_INFO_EMAIL,
  marketingSms: 'marketing_information_sms',
  marketingNotifications: Events.MARKET_INFO_NOTIF,
  isLoyaltyOptedIn: Events.LOYALTY_OPTIN,
};

/** The terms are accepted anew each time; the other choices are remembered. */
export const firstChoices = (data: AccountData): Choices => ({
  isTCAccepted: false,
  marketingEmail: data.marketingEmail === true,
  marketingSms: data.marketingSms === true,
  marketingNotifications: data.marketingNotifications === true,
  isLoyaltyOptedIn: data.isLoyaltyOptedIn !== false,
});

/** In Canada and at shows the account is created without a tick. */
export const mustAcceptTerms = () => !isCountry('CA') && !isDemo();
