import type { TenantConfig } from '#app/foundation/tenant';

const USUAL_AGE = 18;

export const legalAgeOf = (tenant: Pick<TenantConfig, 'legal_age'>) => tenant.legal_age || USUAL_AGE;

/** The text with the market's legal age in its place. */
export const withLegalAge = (text: string, tenant: Pick<TenantConfig, 'legal_age'>) =>
  text.replace('$1', () => String(legalAgeOf(tenant)));
