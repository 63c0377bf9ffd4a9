/*
 * Hands the survey SDK a profile of the user, the market and the phone, but stops before touching
 * the SDK when the tenant is missing or does not support the service. The age of the registration
 * comes last, because it depends on a record that may be absent.
 */
import { calcAgeRange } from '#app/device/usage/ageRange';
import { getAppConfig } from '#app/foundation/appConfig';
import { isSupportedService } from '#app/foundation/tenant';
import { getUser } from '#app/foundation/userSession';
import { phoneInfo } from '#platform/deviceInfo';
import { surveySdk } from '#platform/sdks';

const DAY_MS = 86_400_000;

/** Tells the survey service whom it may ask, in markets that run surveys. */
export async function passSurveyData(): Promise<void> {
  const [config] = await getAppConfig();
  if (!config?.tenant || !isSupportedService('QUALTRICS', config.tenant)) return;
  const [session] = await getUser();
  const { gender, dateOfBirth, userExtra } = session?.user ?? {};

  // An empty gender becomes 'na' as well, since || also replaces ''.
  surveySdk.setText('gender', gender || 'na');
  surveySdk.setText('age_range', calcAgeRange(dateOfBirth) ?? '');
  surveySdk.setText('country', config.tenant.country_iso ?? '');
  surveySdk.setText('province', config.tenant.province_iso ?? '');
  surveySdk.setText('os', phoneInfo.os);
  surveySdk.setText('app_version', phoneInfo.appVersion);
  surveySdk.setDateTime('timestamp');

  const createdAt = userExtra?.find(({ key }) => key === 'DOZIZU_EVER_LOGGED')?.createdAt;
  if (!createdAt) return;
  const createdOn = new Date(createdAt).getTime();
  // Whole days, rounded down: 36 hours are 129,600,000 ms, which divided by DAY_MS is 1.5 and is
  // sent as 1.
  surveySdk.setNumber('daysSinceRegistration', Math.floor((Date.now() - createdOn) / DAY_MS));
  surveySdk.setNumber('createdOn', createdOn);
}
