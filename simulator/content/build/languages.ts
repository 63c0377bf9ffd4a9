import { german } from '../texts/de/german';
import { english } from '../texts/en/english';
import { french } from '../texts/fr/french';
import type { LanguageTexts, PageName, Words } from './textTables';

export const languages = { en: english, de: german, fr: french } satisfies Record<string, LanguageTexts>;

export type Language = keyof typeof languages;

export const languageOf = (locale: string): Language => {
  const code = locale.split('_')[0] ?? '';
  return code in languages ? (code as Language) : 'en';
};

export function wordsOf(language: Language, page: PageName, component: string): Words | undefined {
  const { pages, everyPage }: LanguageTexts = languages[language];
  return pages[page]?.[component] ?? everyPage[component];
}
