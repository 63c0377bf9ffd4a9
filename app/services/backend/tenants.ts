/*
 * Asks the backend which markets exist, what one of them looks like and how it rates this app
 * version, without sending session headers. `getTenantConfigFromEnv` combines the first two: it
 * fetches the list, lets `pickTenant` choose by the build settings, and then loads the details of
 * the choice.
 */
import type { TenantConfig } from '#app/foundation/tenant';
import { isNullOrWhiteSpace } from '#app/foundation/text';
import { phoneInfo } from '#platform/deviceInfo';
import { buildSettings } from '#platform/settings';
import { acceptedBody, apiUrl } from './requests';

export const getTenants = () =>
  acceptedBody<TenantConfig[]>({ url: apiUrl('/tenants/configurations'), method: 'GET' });

export const getTenantDetails = (tenantId: string) =>
  acceptedBody<TenantConfig>({
    url: apiUrl(`/tenants/configurations/${tenantId}`),
    method: 'GET',
  });

export const checkAppVersion = () =>
  acceptedBody<{ status?: string }>({
    url: apiUrl(`/app_version/ANDROID/${phoneInfo.appVersion}`),
    method: 'GET',
  });

/** The market that this build is made for, when its settings name exactly one. */
export async function getTenantConfigFromEnv(): Promise<
  { tenantDetails?: TenantConfig; locale?: string } | undefined
> {
  const [answer, error] = await getTenants();
  // Undefined means that the list could not be had; the empty object below means that it was read
  // but gave no single match.
  if (error) return undefined;
  const pick = pickTenant(answer?.data ?? []);
  if (!pick) return {};
  const locales = (pick.supported_locales ?? []).flatMap((entry) => Object.keys(entry));
  const [details] = await getTenantDetails(pick.tenantId ?? '');
  // A locale is given only when there is no choice: `[{ en: … }, { fr: … }]` yields two keys and
  // so undefined.
  return { tenantDetails: details?.data, locale: locales.length === 1 ? locales[0] : undefined };
}

/**
 * The country decides if one tenant has it. With two for the same country, the province has to
 * single one out.
 */
function pickTenant(tenants: TenantConfig[]): TenantConfig | undefined {
  const { COUNTRY_CODE: country, PROVINCE_CODE: province } = buildSettings;
  if (isNullOrWhiteSpace(country)) return undefined;
  const ofCountry = tenants.filter(({ country_iso }) => country_iso === country);
  if (ofCountry.length === 1) return ofCountry[0];
  if (isNullOrWhiteSpace(province)) return undefined;
  const ofProvince = tenants.filter(({ province_iso }) => province_iso === province);
  return ofProvince.length === 1 ? ofProvince[0] : undefined;
}
