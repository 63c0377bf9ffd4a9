import { isNullOrWhiteSpace } from '#app/foundation/text';
import { ValidationErrors } from '#app/services/analytics/events';

export const LONGEST_NAME = 50;

type NameError = 'EMPTY_FIELD' | 'MIN_LENGTH' | 'MAX_LENGTH' | 'INVALID_CHARS';

/** With the characters that a name may not have. */
export type NameFault = { error: NameError; characters?: string };

/** What the analytics call each fault. */
export const reportedAs: Partial<Record<NameError, string>> = {
  EMPTY_FIELD: ValidationErrors.EMPTY,
  MIN_LENGTH: ValidationErrors.MIN_LENGTH,
  INVALID_CHARS: ValidationErrors.WRONG_FORMAT,
};

/** Gives capitals to a name in one case only. Whoever mixes them, as in "van der Berg" or "McDonald", means it. */
export function capitalise(text: string): string {
  const name = text.trim();
  const isMixed = name !== name.toLowerCase() && name !== name.toUpperCase();
  return isMixed ? name : name.toLowerCase().replace(/(^|[ .'‘’-])\p{L}/gu, (start) => start.toUpperCase());
}

export function testName(text: string): NameFault | null {
  if (isNullOrWhiteSpace(text)) return { error: 'EMPTY_FIELD' };
  const name = text.trim();
  if (name.length > LONGEST_NAME) return { error: 'MAX_LENGTH' };
  const foreign = name.match(/[^\p{L}\p{M}.'‘’ -]/gu);
  if (foreign) return { error: 'INVALID_CHARS', characters: [...new Set(foreign)].join(' ') };
  return (name.match(/\p{L}/gu) ?? []).length < 2 ? { error: 'MIN_LENGTH' } : null;
}
