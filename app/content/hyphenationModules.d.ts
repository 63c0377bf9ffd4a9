/** Returns the text with a mark at every place where a word may break. */
type Hyphenate = (text: string) => string;

declare module 'hyphen' {
  const createHyphenator: (patterns: unknown, options: { hyphenChar: string }) => Hyphenate;
  export = createHyphenator;
}

declare module 'hyphen/patterns/*' {
  const patterns: unknown;
  export = patterns;
}
