/*
 * Checks the written texts of the three languages before any document is built from them.
 * `textsOf` flattens a language into a map from place to text, and the rules run over that map
 * through `fails`. Captions are not part of the map.
 */
import { expect, test } from 'vitest';
import type { Language } from '#platform/language';
import { languages } from './build/languages';
import type { LanguageTexts, Words } from './build/textTables';
import { missingTexts, unreadTexts } from './missing';

const partsOf = (words: Words): string[] => {
  if (typeof words === 'string') return [words];
  const { text, heading, cta, questions = [] } = words;
  // The path of a picture is left out, as it holds no words to check.
  const parts = [text, heading, cta, ...questions.map(({ question, answer }) => [question, answer])];
  return parts.flat().filter((part) => part !== undefined);
};

/** Every text of a language by its place. */
function textsOf(language: Language): Map<string, string> {
  const { pages, everyPage, feed }: LanguageTexts = languages[language];
  const places = Object.entries({ ...pages, everyPage, feed }).flatMap(([page, texts]) =>
    Object.entries(texts ?? {}).map(([key, words]): [string, string] => [
      `${page} ${key}`,
      partsOf(words).join('\n'),
    ]),
  );
  return new Map(places);
}

/**
 * Returns the offending texts with their places, so that a failed comparison with an empty list
 * shows what to mend.
 */
const fails = (texts: Map<string, string>, isWrong: (text: string, place: string) => boolean) =>
  [...texts].filter(([place, text]) => isWrong(text, place)).map(([place, text]) => `${place}: ${text}`);

/**
 * Sorted, because a translation may put its values in another order; repeats are kept, so the
 * counts must agree as well.
 */
const marks = (text = '') => (text.match(/\$\d|\[[A-Z_]+\]|\{\w+\}/g) ?? []).sort().join(' ');

/**
 * Takes away line breaks and well-formed pairs of b or u; any angle bracket left over is an error.
 * Nested pairs fail too, since the inner one alone is removed.
 */
const isUnbalanced = (text: string) =>
  text
    .replaceAll('<br>', '')
    .replace(/<(b|u)>[^<>]+<\/\1>/g, '')
    .match(/[<>]/) !== null;

test.each(['en', 'de', 'fr'] as const)(
  '"%s" says all that the app shows, and nothing that it cannot',
  (language) => {
    expect(missingTexts(language)).toEqual([]);
    expect(unreadTexts(language)).toEqual([]);
  },
);

test.each(['en', 'de', 'fr'] as const)('the texts in "%s" are set with care', (language) => {
  const texts = textsOf(language);
  const slips = { en: /[„«]| [?!;:,.]|\s%/, de: /[«»”]| [?!;:,.]|\d%/, fr: /[“”„]| [?;,.]|\S[»:%]/ }[
    language
  ];
  // No-break spaces are barred here although the phone gets them in 'Code PIN oublié ?': they come
  // in while the document is built.
  expect(fails(texts, (text) => /['"\u00a0]|\.\.| {2}|^\s|\s$/.test(text))).toEqual([]);
  // Addresses are cut out first, as the colon in "https:" would break the French rule of a space
  // before it.
  expect(fails(texts, (text) => slips.test(text.replace(/https?:|\{origin\}\S*/g, '')))).toEqual([]);
  expect(fails(texts, isUnbalanced)).toEqual([]);
});

test.each(['de', 'fr'] as const)('"%s" fills in the same values as English', (language) => {
  const english = textsOf('en');
  // A place that English lacks counts as having no marks.
  expect(fails(textsOf(language), (text, place) => marks(text) !== marks(english.get(place)))).toEqual([]);
});
