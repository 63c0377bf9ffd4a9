/*
 * Joins the texts of the three languages and looks up a component's words; a page's own entry goes
 * before the one for every page, and undefined means neither exists.
 */
import type { Language } from '#platform/language';
import { german } from '../texts/de/german';
import { english } from '../texts/en/english';
import { french } from '../texts/fr/french';
import type { LanguageTexts, PageName, Words } from './textTables';

export const languages: Record<Language, LanguageTexts> = { en: english, de: german, fr: french };

export function wordsOf(language: Language, page: PageName, component: string): Words | undefined {
  const { pages, everyPage } = languages[language];
  return pages[page]?.[component] ?? everyPage[component];
}
