/*
 * Checks the label helpers for fallbacks, placeholder filling and the small text rules, using
 * components built in memory; only the drawn placeholders need rendering.
 */
import { render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { AEMComponent } from './aem/AEMComponent';
import {
  extractInitials,
  formatStringWithPlaceholderValues,
  getAemRawCtaItemLabel,
  getAemRawHeaderLabel,
  getAemRawTextLabel,
  getAemRawTextLabelWithPlaceholders,
  getAssetsLabelFromDeviceType,
  sanitizeSecurityAnswer,
} from './labels';

const withText = (text: string) => new AEMComponent({ text });

test('labels fall back to their default, an empty text does not', () => {
  expect(getAemRawTextLabel(undefined, 'CONFIRM')).toBe('CONFIRM');
  expect(getAemRawTextLabel(new AEMComponent())).toBe('');
  expect(getAemRawTextLabel(withText(''), 'CONFIRM')).toBe('');
  expect(getAemRawHeaderLabel(withText('a'), null)).toBeNull();
  // Only a string counts as a label, so the number at index 1 and the missing item at index 2 both
  // give the default.
  const button = new AEMComponent({ ctaItems: [{ ctaLabel: 'First' }, { ctaLabel: 7 }] });
  expect([0, 1, 2].map((index) => getAemRawCtaItemLabel(button, 'default', index))).toEqual([
    'First',
    'default',
    'default',
  ]);
  expect(getAemRawCtaItemLabel(new AEMComponent({ ctaItems: 'odd' }))).toBe('');
});

// Values go in by order of appearance, so "$2 of $1" becomes "a of b". "$12" is one marker, finds
// no second value and leaves a blank that is trimmed. "$&" stays literal because the replacement
// comes from a function.
test.each([
  ['$1 pods', 3, '3 pods'],
  ['$2 of $1', ['a', 'b'], 'a of b'],
  ['$1 and $12', 'x', 'x and'],
  ['costs $1', '$& $1', 'costs $& $1'],
  [' no marker ', ['a'], 'no marker'],
  ['  ', 1, ''],
])('%j filled with %j reads %j', (text, values, expected) => {
  expect(getAemRawTextLabelWithPlaceholders(withText(text), values)).toBe(expected);
});

test('drawn values follow the pieces of their text', () => {
  // The text splits into "Tier ", " of " and an empty last piece, which take the break, 0 and "!";
  // the fourth value has no piece left and is dropped.
  const { container } = render(
    <p>{formatStringWithPlaceholderValues('Tier $1 of $2', [<br key="line" />, 0, '!', '?'])}</p>,
  );
  expect(container.innerHTML).toBe('<p>Tier <br> of 0!</p>');
});

// Accented letters, "ß", hyphens and blanks are removed rather than converted, and a single name
// supplies both initials.
test.each([
  [sanitizeSecurityAnswer, '  Émile-Zola Straße_7 ', 'milezolastrae_7'],
  [extractInitials, 'anna maria smith', 'as'],
  [extractInitials, 'Anna', 'AA'],
  [extractInitials, ' ', ''],
  [getAssetsLabelFromDeviceType, 'Zarq3', '_TOVREL'],
  [getAssetsLabelFromDeviceType, 'ZarqDornel2', ''],
])('%o of %j is %j', (rule, value, expected) => {
  expect(rule(value)).toBe(expected);
});

test('a model label can stand in front of a file name', () => {
  expect(getAssetsLabelFromDeviceType('Cumbrel', true)).toBe('CUMBREL_');
});
