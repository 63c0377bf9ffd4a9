/*
 * Pins down the rules for passwords, names, phone numbers and ID numbers as tables of input and
 * expected result. The functions are called directly, without screens. Phone rows go both ways,
 * from typed text to kept number and back to the text shown.
 */
import { expect, it } from 'vitest';
import { capitalise, testName } from '../CreateAccount_FirstName_LastName/names';
import { testPassword } from '../CreateAccount_Password/passwordRules';
import { testIdNumber } from '../CreateAccount_PhoneNumberSA/idNumber';
import { showPhoneNumber, testPhoneNumber } from './phoneNumbers';

// Eight spaces are long enough but break every other rule, even the match with their equal repeat.
// "~" and "`" do not count as special characters, nor "ß" as a lowercase letter.
it.each([
  ['Anna-24', 'Anna-24', ['MIN_LENGTH']],
  ['Anna-2024', 'Anna-2024', []],
  ['Anna~2024`', 'Anna~2024`', ['SPECIAL_CHAR']],
  ['Anna-2024', 'Anna-2024 ', ['MATCHING']],
  ['        ', '        ', ['SPECIAL_CHAR', 'NUMBER', 'UPPERCASE', 'LOWERCASE', 'MATCHING']],
  ['ÄNNA-2024ß', 'ÄNNA-2024ß', ['LOWERCASE']],
])('the password %j repeated as %j breaks %j', (password, repeated, broken) => {
  const found = testPassword(password, repeated).filter(({ matches }) => !matches);
  // The comparison includes the order, so a row lists its broken rules in the order of
  // `testPassword`.
  expect(found.map(({ name }) => name)).toEqual(broken.map((name) => `REGISTRATION_PWD_${name}`));
});

// Text all in capitals or all in small letters is rewritten; mixed case such as "McDonald" is left
// as typed.
it.each([
  ['anna maria', 'Anna Maria'],
  ['ANNA-MARIA ', 'Anna-Maria'],
  ['o’neill', 'O’Neill'],
  ['j.r. st. john', 'J.R. St. John'],
  ['McDonald', 'McDonald'],
  ['van der Berg', 'van der Berg'],
])('writes %j as %j', (typed, name) => expect(capitalise(typed)).toBe(name));

// Null means no fault. "A'-'" has four characters but one letter, so it is too short, and the last
// row reports the repeated "2" once.
it.each([
  ['Lebœuf', null],
  ['O’Brien', null],
  ['St. John', null],
  ["Zoë Ñandú-O'", null],
  ['Łukasz Şahin', null],
  ['Иван', null],
  ['  ', { error: 'EMPTY_FIELD' }],
  [' A ', { error: 'MIN_LENGTH' }],
  ["A'-'", { error: 'MIN_LENGTH' }],
  ['A'.repeat(51), { error: 'MAX_LENGTH' }],
  ['J.R. 2 × 2', { error: 'INVALID_CHARS', characters: '2 ×' }],
])('finds in the name %j %j', (name, fault) => expect(testName(name)).toEqual(fault));

/**
 * This service makes the kept number carry its international prefix.
 */
const withPrefix = (mobile_prefix: string) => ({
  mobile_prefix,
  supported_services: ['PHONE_PREFIX_INCLUDE'],
});

// A leading zero gives way to the prefix, so "087 123 4567" becomes +353871234567, and showing it
// puts the zero back. A number with another country's prefix keeps it both ways.
it.each([
  ['+353', '87 123 4567', '+353871234567', '087 123 4567'],
  ['+353', '0871234567', '+353871234567', '087 123 4567'],
  ['+353', '00 353 87 123 4567', '+353871234567', '087 123 4567'],
  ['+44', '07700 900123', '+447700900123', '07700 900123'],
  ['+44', '01204 52345', '+44120452345', '01204 52345'],
  ['+44', '+44 (0)7700 900123', '+447700900123', '07700 900123'],
  ['+44', '+33 6 12 34 56 78', '+33612345678', '+33 6 12 34 56 78'],
  ['+49', '(0151) 12345678', '+4915112345678', '01511 2345678'],
  ['+49', '030/901820', '+4930901820', '030 901820'],
  ['+27', '082-123-4567', '+27821234567', '082 123 4567'],
])('behind %s, %j is the number %s and comes back as %j', (prefix, text, number, shown) => {
  const market = withPrefix(prefix);
  expect(testPhoneNumber(text, market)).toEqual({ number });
  expect(showPhoneNumber(number, market)).toBe(shown);
});

// The fifth row ends in the letter O, not a zero. Empty text is INVALID too, but `usePhoneNumber`
// hides that fault.
it.each([
  ['+353', '087 123 456', 'TOO_SHORT'],
  ['+44', '07700 90012', 'TOO_SHORT'],
  ['+44', '020 7946', 'TOO_SHORT'],
  ['+353', '087 123 456 789', 'TOO_LONG'],
  ['+353', '087 123 456O', 'INVALID'],
  ['+353', '', 'INVALID'],
  ['+27', '082 123 456', 'TOO_SHORT'],
  ['+49', '0151 123456789012', 'TOO_LONG'],
])('says behind %s of %j that it is %s', (prefix, text, fault) =>
  expect(testPhoneNumber(text, withPrefix(prefix))).toEqual({ fault }),
);

it('leaves the prefix out for a backend that wants none, unless the number is a foreign one', () => {
  // No supported services here, so the German number is kept in its national form with the leading
  // zero.
  const market = { mobile_prefix: '+49' };
  expect(testPhoneNumber('+49 151 12345678', market)).toEqual({ number: '015112345678' });
  expect(testPhoneNumber('+33 6 12 34 56 78', market)).toEqual({ number: '+33612345678' });
});

// The first two rows differ in the last digit alone, so that digit must fit the others.
it.each([
  ['9103030000080', 'right'],
  ['9103030000081', 'wrong'],
  ['910303000080', 'wrong'],
  ['91030300000 8', 'noNumber'],
  ['9', 'noNumber'],
  ['', 'noNumber'],
])('the ID number %j is %s', (text, verdict) => expect(testIdNumber(text)).toBe(verdict));
