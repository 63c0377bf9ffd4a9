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

/** Each word with its first letter in upper case and the others in lower case. */
export const capitalise = (text: string) =>
  text
    .split(' ')
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase())
    .join(' ');

export function testName(text: string): NameFault | null {
  if (isNullOrWhiteSpace(text)) return { error: 'EMPTY_FIELD' };
  const name = text.trim();
  if (name.length < 2) return { error: 'MIN_LENGTH' };
  if (name.length > LONGEST_NAME) return { error: 'MAX_LENGTH' };
  const foreign = name.match(/[^A-Za-zÀ-ÖØ-öø-ÿ' -]/g);
  return foreign && { error: 'INVALID_CHARS', characters: [...new Set(foreign)].join(' ') };
}
