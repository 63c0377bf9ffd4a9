import type { TenantListEntry } from './markets';

const CANADIAN = /^[ABCEGHJKLMNPRSTVXY]\d[A-Z] *\d[A-Z]\d$/;
const COMPLETE_LENGTH = 7;

/** Two groups of three as soon as there is a second group. */
export function formatPostalCode(typed: string): string {
  const characters = typed.replace(/[\s-]/g, '');
  return characters.length < 4 ? typed : `${characters.slice(0, 3)} ${characters.slice(3, 6)}`;
}

export const isComplete = (postalCode: string) => postalCode.length >= COMPLETE_LENGTH;

/** The province in which the code lies; null when it is no postal code of any of them. */
export function findProvince(postalCode: string, provinces: readonly TenantListEntry[]): string | null {
  if (!CANADIAN.test(postalCode)) return null;
  const found = provinces.find(({ postal_codes }) => postal_codes?.includes(postalCode.charAt(0)));
  return found?.province_iso ?? null;
}
