/*
 * Checks the choice between singular and plural, which depends on the locale in the store, so each
 * case dispatches its locale before asking.
 */
import { expect, it } from 'vitest';
import { aemActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { AEMComponent } from './aem/AEMComponent';
import { formFor } from './plurals';

it.each([
  ['en_GB', ['puffs', 'puff', 'puffs']],
  ['fr_CA', ['puff', 'puff', 'puffs']],
])('0, 1 and 2 take the word of %s', (locale, words) => {
  store.dispatch(aemActions.setLocale(locale));
  const [one, many] = ['puff', 'puffs'].map((text) => new AEMComponent({ text }));
  expect([0, 1, 2].map((count) => formFor(count, one, many)?.getRaw('text'))).toEqual(words);
  // A missing singular gives the plural even for 1, and so does an unknown count.
  expect([formFor(1, null, many), formFor(null, one, many)]).toEqual([many, many]);
});
