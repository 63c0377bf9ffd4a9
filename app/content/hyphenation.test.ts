/*
 * Checks language switching and break marks; the pattern lives in the module, so the first test
 * relies on no language having been set before it.
 */
import { expect, test } from 'vitest';
import { HypenHolder, hyphenateText } from './hyphenation';

test('long words may wrap once their language is set, and stay so in a language without patterns', async () => {
  expect(hyphenateText('Akku-Einstellungen')).toBe('Akku-Einstellungen');
  await HypenHolder.set('en_CA');
  expect(HypenHolder.get()).toBeNull();
  await HypenHolder.set('de_DE');
  // Only the first hyphen gets line feeds, which is why "A-B" stays as it was.
  const german = 'Akku-\n\nEin\u200bstel\u200blun\u200bgen A-B';
  expect(hyphenateText('Akku-Einstellungen A-B')).toBe(german);
  await HypenHolder.set('en_CA');
  // Every object inherits this name, so it must not pass for a listed locale.
  await HypenHolder.set('constructor');
  expect(hyphenateText('Akku-Einstellungen A-B')).toBe(german);
  expect(hyphenateText(null)).toBeNull();
});

test('of two languages set at once the last one counts', async () => {
  await Promise.all([HypenHolder.set('de_DE'), HypenHolder.set('fr_CA')]);
  expect(hyphenateText('notifications')).toBe('no\u200bti\u200bfi\u200bca\u200btions');
});
