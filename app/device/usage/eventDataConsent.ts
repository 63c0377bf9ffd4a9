import { isCountry, type Market } from '#app/foundation/tenant';
import { consentSdk } from '#platform/sdks';

const PERFORMANCE_CATEGORY = 'C0002';
const GIVEN = 1;

/** Whether device events may be collected: Canada asks for it in another way. */
export const hasEventDataConsent = async (market: Market) =>
  isCountry('CA', market) || (await consentSdk.status(PERFORMANCE_CATEGORY)) === GIVEN;
