/*
 * Runs a table of texts through isEmailAddress; %j in the title prints the line break of one row
 * in escaped form.
 */
import { expect, it } from 'vitest';
import { isEmailAddress } from './isEmailAddress';

it.each([
  ['a@b.de', true],
  ['First.Last+tag@mail.Example.CO', true],
  ['a@b.c', false],
  ['a@localhost', false],
  ['a@.de', false],
  ['@b.de', false],
  ['a b@c.de', false],
  ['a@b.de ', false],
  [' a@b.de', false],
  ['a@b.de\n', false],
  ['', false],
])('%j: %s', (text, isAddress) => {
  expect(isEmailAddress(text)).toBe(isAddress);
});
