import type { TenantConfig } from '#app/foundation/tenant';

type Market = Pick<TenantConfig, 'country_iso' | 'mobile_prefix'>;

const lengths: Partial<Record<string, [least: number, most: number]>> = { DE: [8, 13], ZA: [9, 14] };

export const digitsOf = (text: string) => text.replace(/[^0-9]/g, '');

export function isPhoneNumber(digits: string, { country_iso = '', mobile_prefix }: Market): boolean {
  const range = lengths[country_iso];
  if (range) return digits.length >= range[0] && digits.length <= range[1];
  if (digits.length === 10) return true;
  return Boolean(mobile_prefix) && digits.includes(mobile_prefix ?? '') && digits.length <= 15;
}
