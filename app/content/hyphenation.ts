/** Patterns weigh more than the app's first screen, so a language comes only when a market asks for it. */
const dictionary: Record<string, (() => Promise<{ default: unknown }>) | null> = {
  de_DE: () => import('hyphen/patterns/de-1996.js'),
  fr_CA: () => import('hyphen/patterns/fr.js'),
  en_ZA: null,
  en_CA: null,
};

const ZERO_WIDTH_SPACE = '\u200b';

let currentHypenPattern: Hyphenate | null = null;
let lastAsked = 0;

/** The hyphenation of the market's language, for the whole app. */
export const HypenHolder = {
  /** A locale without patterns leaves the earlier language in force. */
  async set(locale?: string | null): Promise<void> {
    const load = Object.hasOwn(dictionary, locale ?? '') ? dictionary[locale ?? ''] : null;
    if (!load) return;
    const asked = ++lastAsked;
    try {
      const [{ default: createHyphenator }, { default: patterns }] = await Promise.all([
        import('hyphen'),
        load(),
      ]);
      if (asked === lastAsked)
        currentHypenPattern = createHyphenator(patterns, { hyphenChar: ZERO_WIDTH_SPACE });
    } catch {
      // Texts without break marks are still good texts.
    }
  },

  get: (): Hyphenate | null => currentHypenPattern,

  hyphenateText<Text extends string | null | undefined>(text: Text): Text | string {
    if (!currentHypenPattern || text === null || text === undefined) return text;
    return currentHypenPattern(text).replace('-', '-\n\n');
  },
};

/** Marks where long words may wrap without showing a hyphen. */
export const hyphenateText = HypenHolder.hyphenateText;
