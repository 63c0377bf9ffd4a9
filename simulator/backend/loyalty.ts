/*
 * Builds the groups of loyalty badges for one locale, with their pictures embedded as Base64. The
 * badges, their texts in three languages and whether they are earned are fixed in a table. Each
 * call picks the wording for the locale and reads the pictures from the assets folder beside this
 * module.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { LoyaltyBadgeGroup } from '#app/services/backend/loyalty';
import { type Language, languageOf } from '#platform/language';
import { forFrance } from '#simulator/content/texts/fr/forFrance';

/**
 * Every language needs its text; a missing one is a type error.
 */
type Words = Record<Language, string>;
/**
 * The picture is a file name without its ending. It stands for two files: "recycler" is shown when
 * earned, "recycler-open" when not.
 */
type Badge = { picture: string; isEarned: boolean; title: Words; subtitle: Words };

/**
 * Resolved from the module's own address, so it does not depend on the folder in which the process
 * was started.
 */
const folder = fileURLToPath(new URL('assets/badges', import.meta.url));
/**
 * Reads from disk synchronously and keeps nothing. A missing picture throws, and with it the whole
 * list of badges fails.
 */
const pngOf = (name: string) => readFileSync(join(folder, `${name}.png`)).toString('base64');

/**
 * The order here is the order in the answer, for the groups as well as for the badges within them.
 */
const groups: { picture: string; name: Words; badges: Badge[] }[] = [
  {
    picture: 'group-device',
    name: { en: 'You and your device', de: 'Du und dein Gerät', fr: 'Vous et votre appareil' },
    badges: [
      {
        picture: 'first-device',
        isEarned: true,
        title: { en: 'First device', de: 'Erstes Gerät', fr: 'Premier appareil' },
        subtitle: { en: 'Paired with the app', de: 'Mit der App gekoppelt', fr: "Jumelé avec l'appli" },
      },
      {
        picture: 'own-power',
        isEarned: true,
        title: { en: 'My power', de: 'Meine Leistung', fr: 'Ma puissance' },
        subtitle: {
          en: 'Set for the first time',
          de: 'Zum ersten Mal gewählt',
          fr: 'Réglée pour la première fois',
        },
      },
      {
        picture: 'up-to-date',
        isEarned: false,
        title: { en: 'Up to date', de: 'Auf dem neuesten Stand', fr: 'À jour' },
        subtitle: {
          en: 'One update installed',
          de: 'Ein Update installiert',
          fr: 'Une mise à jour installée',
        },
      },
      {
        picture: 'found-again',
        isEarned: false,
        title: { en: 'Found again', de: 'Wiedergefunden', fr: 'Retrouvé' },
        subtitle: { en: 'With the help of the map', de: 'Mit Hilfe der Karte', fr: 'Grâce à la carte' },
      },
    ],
  },
  {
    picture: 'group-planet',
    name: { en: 'Good deeds', de: 'Gute Taten', fr: 'Bonnes actions' },
    badges: [
      {
        picture: 'recycler',
        isEarned: true,
        title: { en: 'Recycler', de: 'Wiederverwerter', fr: 'Recycleur' },
        subtitle: { en: 'Ten pods handed in', de: 'Zehn Pods abgegeben', fr: 'Dix capsules rapportées' },
      },
      {
        picture: 'friend',
        isEarned: false,
        title: { en: 'Good friend', de: 'Guter Freund', fr: 'Bon ami' },
        subtitle: { en: 'Somebody invited', de: 'Jemanden eingeladen', fr: "Quelqu'un d'invité" },
      },
    ],
  },
];

/**
 * Only the exact locale fr_FR sends the French text through forFrance; fr_CA does not take that
 * branch. Other locales use the text of the language that languageOf names. One call reads eight
 * pictures: two for the groups and six for the badges.
 */
export function badgeGroupsIn(locale: string): LoyaltyBadgeGroup[] {
  const language = languageOf(locale);
  const textOf = (words: Words) => (locale === 'fr_FR' ? forFrance(words.fr) : words[language]);
  return groups.map(({ picture, name, badges }) => ({
    groupName: textOf(name),
    groupIcon: pngOf(picture),
    badges: badges.map(({ picture: badge, isEarned, title, subtitle }) => ({
      isSafe: true,
      isActive: isEarned,
      image: pngOf(isEarned ? badge : `${badge}-open`),
      badgeTitle: textOf(title),
      badgeSubtitle: textOf(subtitle),
    })),
  }));
}
