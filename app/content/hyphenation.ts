import type Hypher from 'hypher';

/** Patterns weigh more than the app's first screen, so a language comes only when a market asks for it. */
const dictionary: Record<string, (() => Promise<{ default: HyphenationPatterns }>) | null> = {
  de_DE: () => import('hyphenation.de'),
  fr_CA: () => import('hyphenation.fr'),
  en_ZA: null,
  en_CA: null,
};

let currentHypenPattern: Hypher | null = null;
let lastAsked = 0;

/** The hyphenation of the market's language, for the whole app. */
export const HypenHolder = {
  /** A locale without patterns leaves the earlier language in force. */
  async set(locale?: string | null): Promise<void> {
    const load = Object.hasOwn(dictionary, locale ?? '') ? dictionary[locale ?? ''] : null;
    if (!load) return;
    const asked = ++lastAsked;
    try {
      const [{ default: Engine }, { default: patterns }] = await Promise.all([import('hypher'), load()]);
      if (asked === lastAsked) currentHypenPattern = new Engine(patterns);
    } catch {
      // Texts without break marks are still good texts.
    }
  },

  get: (): Hypher | null => currentHypenPattern,

  hyphenateText<Text extends string | null | undefined>(text: Text): Text | string {
    if (!currentHypenPattern || text === null || text === undefined) return text;
    return currentHypenPattern.hyphenateText(text).replaceAll('\u00ad', '\u200b').replace('-', '-\n\n');
  },
};

/** Marks where long words may wrap without showing a hyphen. */
export const hyphenateText = HypenHolder.hyphenateText;
