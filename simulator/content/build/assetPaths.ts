import type { Language } from '#platform/language';
import { languages } from './languages';

/** A film or picture with words in it lies in the folder of its language. */
const versionOf = (name: string, language: Language) =>
  name in languages[language].captions ? `${language}/${name}` : name;

export const clipPath = (name: string, language: Language) => `/videos/${versionOf(name, language)}.mp4`;

export const picturePath = (name: string, language: Language) =>
  `/pictures/${versionOf(name, language)}.webp`;
