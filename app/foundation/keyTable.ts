/**
 * Builds an object whose values equal their keys, keeping each literal type.
 */
export function keyTable<const Keys extends readonly string[]>(keys: Keys) {
  return Object.fromEntries(keys.map((key) => [key, key])) as { readonly [Key in Keys[number]]: Key };
}
