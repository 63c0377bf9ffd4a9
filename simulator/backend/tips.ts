/*
 * Holds the wording and the tap targets of the notifications as a constant table. A tip is found
 * by its key, and the entry joins the words of each language with what is the same in all of them,
 * such as the action. Stored events name their tip only by this key: new wording therefore also
 * reaches events that exist already, whereas a renamed key leaves them without an entry. The table
 * is typed for any string, but a key that it lacks gives undefined at run time.
 */
import type { Language } from '#platform/language';

/**
 * Both texts are required, so a translation that lacks its description does not compile. No text
 * in the table has a placeholder: the wording depends on the tip and the language alone, and
 * nothing has to be filled in before it is shown.
 */
type Words = { heading: string; description: string };

/**
 * The languages sit beside the other fields, so `tips.STORES.de.heading` is "Ein Store in deiner
 * Nähe" and a `Language` value can serve directly as the index. The `Record` makes every language
 * compulsory: once `Language` gains a member, each tip fails to compile until it is translated. No
 * language code may equal a field name such as `icon`, as the two would share one key.
 */
export type Tip = Record<Language, Words> & {
  /** A suggestion unless it says otherwise. */
  category?: string;
  /**
   * STORIES, STORES, SKINS, HELP_PAGES and ACCOUNT have none, so readers must cope with undefined.
   * The name does not identify a tip either, since WELCOME and SUGGESTIONS_PAIR share one icon.
   */
  icon?: string;
  /**
   * The part before the colon belongs to the value: WELCOME and SUGGESTIONS_PAIR both end in
   * GO_TO_PAIR_DEVICE, yet differ as "CTA:" and "SUGGESTIONS:". It can't be derived from the key,
   * for SUGGESTIONS_USAGE_TRACKER begins with "CTA:". As a plain string it is not checked by the
   * compiler, and neither is its link with `page`, which only HELP_PAGES sets, together with
   * "CTA:GO_TO_WEBVIEW".
   */
  cta: string;
  /** The market's web page that a tap opens. */
  page?: string;
};

/** What the notification centre says, by the type that a rule sends. */
export const tips: Readonly<Record<string, Tip>> = {
  WELCOME: {
    icon: 'NOTIFICATION_ICON_SUGGESTION_PAIR',
    cta: 'CTA:GO_TO_PAIR_DEVICE',
    en: {
      heading: 'Welcome to DOZIZU',
      description: 'Pair your device to see its battery, power and usage here.',
    },
    de: {
      heading: 'Willkommen bei DOZIZU',
      description: 'Kopple dein Gerät und sieh hier Akku, Leistung und Nutzung.',
    },
    fr: {
      heading: 'Bienvenue chez DOZIZU',
      description: 'Jumelez votre appareil pour voir ici sa batterie, sa puissance et son utilisation.',
    },
  },
  SUGGESTIONS_PAIR: {
    icon: 'NOTIFICATION_ICON_SUGGESTION_PAIR',
    cta: 'SUGGESTIONS:GO_TO_PAIR_DEVICE',
    en: {
      heading: 'Pair your device',
      description: 'It takes a minute and unlocks every feature of the app.',
    },
    de: {
      heading: 'Kopple dein Gerät',
      description: 'Das dauert eine Minute und schaltet alle Funktionen frei.',
    },
    fr: {
      heading: 'Jumelez votre appareil',
      description: 'Une minute suffit pour profiter de toutes les fonctions.',
    },
  },
  SUGGESTIONS_ENABLE_ROZA_DE_VAZA: {
    icon: 'NOTIFICATION_ICON_SUGGESTION_FMV',
    cta: 'SUGGESTIONS:ENABLE_ROZA_DE_VAZA',
    en: { heading: 'Never lose it again', description: 'See on a map where your device was last with you.' },
    de: {
      heading: 'Nie wieder suchen',
      description: 'Sieh auf der Karte, wo dein Gerät zuletzt bei dir war.',
    },
    fr: {
      heading: 'Ne le perdez plus',
      description: 'Voyez sur une carte où votre appareil était avec vous la dernière fois.',
    },
  },
  SUGGESTIONS_ENABLE_CLOUD_CONTROL: {
    icon: 'NOTIFICATION_ICON_SUGGESTION_CLOUD',
    cta: 'SUGGESTIONS:GO_TO_CLOUD_CONTROL',
    en: { heading: 'Set your own power', description: 'Choose between smooth, balanced and bold.' },
    de: { heading: 'Stell deine Leistung ein', description: 'Wähle zwischen sanft, ausgewogen und kräftig.' },
    fr: { heading: 'Réglez votre puissance', description: 'Choisissez entre douce, équilibrée et intense.' },
  },
  SUGGESTIONS_BATTERYSAVE: {
    icon: 'NOTIFICATION_ICON_SUGGESTION_BATTERY',
    cta: 'SUGGESTIONS:GO_TO_RECHARGE_REMINDER',
    en: {
      heading: 'Make the battery last',
      description: 'Get a reminder in time, or let the battery saver step in.',
    },
    de: {
      heading: 'Mehr aus dem Akku',
      description: 'Lass dich rechtzeitig erinnern oder schalte den Energiesparmodus ein.',
    },
    fr: {
      heading: 'Faites durer la batterie',
      description: "Recevez un rappel à temps ou activez l'économiseur de batterie.",
    },
  },
  SUGGESTIONS_USAGE_TRACKER: {
    icon: 'NOTIFICATION_ICON_SUGGESTION_USAGE',
    cta: 'CTA:GO_TO_USAGE_TRACKER',
    en: { heading: 'Know your habits', description: 'The usage tracker shows your day, week and month.' },
    de: {
      heading: 'Kenne deine Gewohnheiten',
      description: 'Der Nutzungs-Tracker zeigt Tag, Woche und Monat.',
    },
    fr: {
      heading: 'Connaissez vos habitudes',
      description: "Le suivi d'utilisation montre votre journée, votre semaine et votre mois.",
    },
  },
  SUGGESTIONS_ENABLE_FLAVOUR_FOR_YOU: {
    icon: '',
    cta: 'SUGGESTIONS:GO_TO_FLAVORS',
    en: {
      heading: 'Something new to try',
      description: 'Discover the flavours that go with your favourites.',
    },
    de: { heading: 'Zeit für etwas Neues', description: 'Entdecke Sorten, die zu deinen Favoriten passen.' },
    fr: { heading: 'Envie de nouveauté ?', description: 'Découvrez les saveurs proches de vos favorites.' },
  },
  STORIES: {
    cta: 'CTA:GO_TO_QELO_WORLD',
    en: { heading: 'New stories', description: 'Films and tips from the world of DOZIZU.' },
    de: { heading: 'Neue Storys', description: 'Filme und Tipps aus der Welt von DOZIZU.' },
    fr: { heading: 'Nouvelles histoires', description: 'Des films et des conseils du monde de DOZIZU.' },
  },
  STORES: {
    cta: 'CTA:GO_TO_STORE_LOCATOR',
    en: { heading: 'A store near you', description: 'Try a device and hand in your empty pods.' },
    de: {
      heading: 'Ein Store in deiner Nähe',
      description: 'Probiere ein Gerät aus und gib leere Pods ab.',
    },
    fr: {
      heading: 'Une boutique près de chez vous',
      description: 'Essayez un appareil et rapportez vos pods vides.',
    },
  },
  SKINS: {
    cta: 'CTA:GO_TO_MY_PREFERENCES',
    en: { heading: 'Choose your look', description: 'Your preferences hold new skins for the app.' },
    de: {
      heading: 'Wähl deinen Look',
      description: 'In deinen Einstellungen warten neue Skins für die App.',
    },
    fr: {
      heading: 'Choisissez votre style',
      description: "De nouveaux habillages de l'application vous attendent dans vos préférences.",
    },
  },
  HELP_PAGES: {
    category: 'DEVICE_STATUS',
    cta: 'CTA:GO_TO_WEBVIEW',
    page: 'device-faq',
    en: { heading: 'Questions and answers', description: 'Our help pages have been updated.' },
    de: { heading: 'Fragen und Antworten', description: 'Unsere Hilfeseiten sind auf dem neuesten Stand.' },
    fr: { heading: 'Questions et réponses', description: "Nos pages d'aide ont été mises à jour." },
  },
  ACCOUNT: {
    category: 'DEVICE_STATUS',
    cta: 'CTA:GO_TO_MY_ACCOUNT',
    en: { heading: 'Still up to date?', description: 'Have a look at your details from time to time.' },
    de: {
      heading: 'Stimmt alles noch?',
      description: 'Wirf ab und zu einen Blick auf deine Angaben.',
    },
    fr: {
      heading: 'Tout est à jour ?',
      description: 'Vérifiez vos informations de temps en temps.',
    },
  },
};
