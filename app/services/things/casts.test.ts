/*
 * Runs rows of cast name, text and expected value through the cast table, covering readable text
 * as well as text that must end as null.
 */
import { expect, test } from 'vitest';
import { casts } from './casts';

test.each([
  ['CAST_BOOLEAN', 'true', true],
  ['CAST_BOOLEAN', 'True', false],
  ['CAST_INT', ' 12.7', 12],
  ['CAST_INT', 'many', null],
  ['CAST_FLOAT', '2.5 W', 2.5],
  ['CAST_FLOAT', 'abc', null],
  ['CAST_ARRAY', '{}', null],
  ['CAST_ARRAY', '["a"]', ['a']],
  ['CAST_OBJECT', '[]', []],
  ['CAST_OBJECT', '{', null],
] as const)('%s reads %j as %j', (cast, data, value) => {
  expect(casts[cast](data)).toEqual(value);
});
