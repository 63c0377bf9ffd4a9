import { getIoTPlatformHeaders } from './headers';
import { apiUrl, type BackendAnswer, requestBody } from './requests';

export type LoyaltyData = {
  lifetimeEarnedPoints?: number;
  currentPointsValue?: number;
  pointsToNextTier?: number;
  valuesToNextTier?: number;
};

async function loyaltyRequest<Data>(path: string) {
  const [headers, { user }] = await getIoTPlatformHeaders();
  return requestBody<BackendAnswer<Data>>({
    url: apiUrl(`/loyalty/users/${user?.id}${path}`),
    method: 'GET',
    headers,
  });
}

export const getUserLoyaltyProgramOptinStatus = () => loyaltyRequest<{ status?: unknown }>('/status');

export const getUserLoyaltyData = () => loyaltyRequest<LoyaltyData>('/data');
