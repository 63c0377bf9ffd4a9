import { expect, it } from 'vitest';
import { capitalise, testName } from '../CreateAccount_FirstName_LastName/names';
import { testPassword } from '../CreateAccount_Password/passwordRules';
import { testIdNumber } from '../CreateAccount_PhoneNumberSA/idNumber';
import { isPhoneNumber } from './phoneNumbers';

it.each([
  ['Anna-24', 'Anna-24', ['MIN_LENGTH']],
  ['Anna-2024', 'Anna-2024', []],
  ['Anna~2024`', 'Anna~2024`', ['SPECIAL_CHAR']],
  ['Anna-2024', 'Anna-2024 ', ['MATCHING']],
  ['        ', '        ', ['SPECIAL_CHAR', 'NUMBER', 'UPPERCASE', 'LOWERCASE', 'MATCHING']],
  ['ÄNNA-2024ß', 'ÄNNA-2024ß', ['LOWERCASE']],
])('the password %j repeated as %j breaks %j', (password, repeated, broken) => {
  const found = testPassword(password, repeated).filter(({ matches }) => !matches);
  expect(found.map(({ name }) => name)).toEqual(broken.map((name) => `REGISTRATION_PWD_${name}`));
});

it.each([
  ['ANNA  maria', 'Anna  Maria'],
  ['o’neill-SMITH ', 'O’neill-smith '],
  ["d'ARC", "D'arc"],
])('writes %j as %j', (typed, name) => expect(capitalise(typed)).toBe(name));

it.each([
  ['Zoë Ñandú-O’', { error: 'INVALID_CHARS', characters: '’' }],
  ["Zoë Ñandú-O'", null],
  ['  ', { error: 'EMPTY_FIELD' }],
  [' A ', { error: 'MIN_LENGTH' }],
  ['A'.repeat(51), { error: 'MAX_LENGTH' }],
  ['J.R. 2 × 2', { error: 'INVALID_CHARS', characters: '. 2 ×' }],
  ['Иван', { error: 'INVALID_CHARS', characters: 'И в а н' }],
])('finds in the name %j %j', (name, fault) => expect(testName(name)).toEqual(fault));

it.each([
  ['DE', '+49', '1234567', false],
  ['DE', '+49', '12345678', true],
  ['DE', '+49', '1234567890123', true],
  ['DE', '+49', '12345678901234', false],
  ['ZA', '+27', '12345678', false],
  ['ZA', '+27', '12345678901234', true],
  ['GB', '+44', '123456789', false],
  ['GB', '+44', '1234567890', true],
  ['GB', '+44', '12345678901', false],
  ['GB', '44', '441234567890', true],
  ['GB', undefined, '441234567890', false],
])('in %s with the prefix %s the phone number %s can be: %s', (country_iso, mobile_prefix, digits, isTaken) =>
  expect(isPhoneNumber(digits, { country_iso, mobile_prefix })).toBe(isTaken),
);

it.each([
  ['9103030000080', 'right'],
  ['9103030000081', 'wrong'],
  ['910303000080', 'wrong'],
  ['91030300000 8', 'noNumber'],
  ['9', 'noNumber'],
  ['', 'noNumber'],
])('the ID number %j is %s', (text, verdict) => expect(testIdNumber(text)).toBe(verdict));
