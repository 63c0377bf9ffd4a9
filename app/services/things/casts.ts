/*
 * Turns property text into values through a table of readers keyed by cast name; unreadable
 * numbers and broken JSON become null.
 */
import { parseStringifiedArray } from '#app/foundation/text';

const numberOrNull = (value: number) => (Number.isNaN(value) ? null : value);

function parseJSON(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

/** How the text of a property is read. */
export const casts = {
  CAST_NONE: (data: string): unknown => data,
  CAST_BOOLEAN: (data: string) => data === 'true',
  CAST_FLOAT: (data: string) => numberOrNull(Number.parseFloat(data)),
  // Parsing stops at the first character that does not fit: ' 12.7' gives 12, while 'many' gives
  // NaN and so null.
  CAST_INT: (data: string) => numberOrNull(Number.parseInt(data, 10)),
  CAST_OBJECT: parseJSON,
  CAST_ARRAY: parseStringifiedArray,
};

export type Cast = keyof typeof casts;
