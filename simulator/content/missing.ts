/** Lists the texts that the app shows and a language still lacks: `npx tsx simulator/content/missing.ts de [page]`. */

import { fileURLToPath } from 'node:url';
import type { Language } from '#platform/language';
import { pictureOf } from './build/componentPictures';
import { isInUse } from './build/componentsInUse';
import { expectedComponents } from './build/expectedComponents';
import { languages, wordsOf } from './build/languages';
import type { LanguageTexts, PageName, Words } from './build/textTables';

export type TextPlace = { page: PageName; key: string };

/**
 * Spaces alone count as blank, and so does an object without keys; an object with one key counts
 * as filled, whatever the key holds.
 */
const isBlank = (words: Words | undefined) =>
  words === undefined ||
  [words].flat().every((word) => (typeof word === 'string' ? !word.trim() : !Object.keys(word).length));

/**
 * Looks at the language alone, without the English words that `pageTexts` falls back on, so a gap
 * is listed even though the phone would show something. Keys with a picture need no words.
 */
export function missingTexts(language: Language): TextPlace[] {
  return [...expectedComponents].flatMap(([page, keys]) =>
    [...keys]
      .filter((key) => isInUse(key) && !pictureOf(key) && isBlank(wordsOf(language, page, key)))
      .map((key) => ({ page, key })),
  );
}

/** Texts that no screen can read: mostly a key with a slip of the pen. */
export function unreadTexts(language: Language): TextPlace[] {
  const { pages }: LanguageTexts = languages[language];
  // If no components are expected for a page, all its keys are listed. The shared words of
  // `everyPage` are not looked at.
  return (Object.keys(pages) as PageName[]).flatMap((page) =>
    Object.keys(pages[page] ?? {})
      .filter((key) => !expectedComponents.get(page)?.has(key))
      .map((key) => ({ page, key })),
  );
}

function print(title: string, places: readonly TextPlace[]): void {
  console.log(`${title}: ${places.length}`);
  for (const { page, key } of places) console.log(`  ${page}  ${key}`);
}

// True only when started as a script, so the tests can import the functions without printing
// anything.
if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const [, , language = 'en', onlyPage] = process.argv;
  // Has to come before the casts below, which would let any string through.
  if (!(language in languages))
    throw new Error(`No texts in "${language}"; there are ${Object.keys(languages)}`);
  const isWanted = ({ page }: TextPlace) => !onlyPage || page === onlyPage;
  print('Missing', missingTexts(language as Language).filter(isWanted));
  print('Read by no screen', unreadTexts(language as Language).filter(isWanted));
}
