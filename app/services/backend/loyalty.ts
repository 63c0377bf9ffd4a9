/*
 * Reads the user's loyalty status and data from the backend. Both calls go through
 * `loyaltyRequest`, which adds the headers and turns a refusal under a good status into a failure.
 */
import { getIoTPlatformHeaders } from './headers';
import { acceptedBody, apiUrl } from './requests';

export type LoyaltyBadge = {
  /** Only these are shown. */
  isSafe?: boolean;
  /** The user has earned it. */
  isActive?: boolean;
  /** A PNG picture as Base64. */
  image?: string;
  badgeTitle?: string;
  badgeSubtitle?: string;
};

export type LoyaltyBadgeGroup = { groupName?: string; groupIcon?: string; badges?: LoyaltyBadge[] };

export type LoyaltyData = {
  currentPointsBalance?: number;
  /** Money in the market's currency, as `valuesToNextTier`. */
  currentPointsValue?: number;
  lifetimeEarnedPoints?: number;
  pointsToNextTier?: number;
  valuesToNextTier?: number;
  currentTierName?: string;
  nextTierName?: string;
  badgeGroups?: LoyaltyBadgeGroup[];
};

async function loyaltyRequest<Data>(path: string) {
  // The user comes from the same read as the headers, so the id in the path and the one in
  // `X-customer-id` belong together.
  const [headers, { user }] = await getIoTPlatformHeaders();
  return acceptedBody<Data>({
    url: apiUrl(`/loyalty/users/${user?.id}${path}`),
    method: 'GET',
    headers,
  });
}

export const getUserLoyaltyProgramOptinStatus = () => loyaltyRequest<{ status?: unknown }>('/status');

export const getUserLoyaltyData = () => loyaltyRequest<LoyaltyData>('/data');
