type HyphenationPatterns = {
  id: string;
  leftmin: number;
  rightmin: number;
  patterns: Record<number, string>;
};

declare module 'hypher' {
  class Hypher {
    constructor(patterns: HyphenationPatterns);
    hyphenateText(text: string): string;
  }
  export = Hypher;
}

declare module 'hyphenation.de' {
  const patterns: HyphenationPatterns;
  export = patterns;
}

declare module 'hyphenation.fr' {
  const patterns: HyphenationPatterns;
  export = patterns;
}
