const languages = ['en', 'de', 'fr'] as const;

/** Phone, app and markets speak these. */
export type Language = (typeof languages)[number];

/** Tells screen readers, hyphenation and spelling what the page speaks, such as "de_DE". */
export function setPageLanguage(locale: string | null): void {
  const tag = locale?.replace('_', '-') ?? 'en';
  if (document.documentElement.lang !== tag) document.documentElement.lang = tag;
}

/** The language of a locale ("de_DE", "de-DE"); English where it is none of ours. */
export function languageOf(locale: string | null | undefined): Language {
  const code = locale?.split(/[_-]/)[0];
  return languages.find((language) => language === code) ?? 'en';
}
