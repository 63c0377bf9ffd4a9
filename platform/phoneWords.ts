/*
 * Translates the fixed English texts of permission questions, the document scanner and error pages
 * into the language of the phone. The English text is itself the key, so callers pass the sentence
 * they would show and get back what to show instead. The German table sets which keys exist, the
 * French one is typed against it, and the lookup picks a table by the phone's first preferred
 * locale. The locale is asked for at each call and nothing is kept here between calls.
 */
import { phoneInfo } from './deviceInfo';
import { type Language, languageOf } from './language';

/**
 * Keys have to match the caller's text character for character, including the single "…" sign and
 * the final full stop; a key that differs is not found, and the phone shows English without any
 * error. The object has no type annotation on purpose of its literal keys: they form the type that
 * the French table must fulfil, so a new text is entered here first.
 */
const german = {
  "Allow DOZIZU to access this device's location?": 'Darf DOZIZU den Standort dieses Geräts abrufen?',
  "Allow DOZIZU to access this device's location all the time?":
    'Darf DOZIZU den Standort dieses Geräts immer abrufen?',
  'Allow DOZIZU to find, connect to and determine the relative position of nearby devices?':
    'Darf DOZIZU Geräte in der Nähe finden, sich mit ihnen verbinden und ihre Position bestimmen?',
  'Allow DOZIZU to send you notifications?': 'Darf DOZIZU dir Benachrichtigungen senden?',
  'Allow DOZIZU to take pictures?': 'Darf DOZIZU Bilder aufnehmen?',
  'While using the app': 'Bei Nutzung der App',
  'Allow all the time': 'Immer zulassen',
  Allow: 'Zulassen',
  "Don't allow": 'Nicht zulassen',
  Deny: 'Ablehnen',
  'DOZIZU wants to turn on Bluetooth.': 'DOZIZU möchte Bluetooth einschalten.',
  'To continue, turn on device location.': 'Schalte den Gerätestandort ein, um fortzufahren.',
  'Turn on': 'Einschalten',
  'No thanks': 'Nein danke',
  'Scan your photo ID': 'Ausweis scannen',
  'IDENTITY CARD': 'PERSONALAUSWEIS',
  'One moment…': 'Einen Moment …',
  'Hold the front of your document inside the frame.': 'Halte die Vorderseite des Ausweises in den Rahmen.',
  'Close the scanner': 'Scanner schließen',
  'Take the picture': 'Bild aufnehmen',
  'This page has not arrived': 'Diese Seite ist nicht angekommen',
  'The connection may be slow or interrupted.': 'Die Verbindung ist vielleicht langsam oder unterbrochen.',
  'Something went wrong': 'Etwas ist schiefgegangen',
  'This page cannot be shown.': 'Diese Seite kann nicht angezeigt werden.',
  'Go back': 'Zurück',
  'Try again': 'Noch einmal versuchen',
  'The app could not start': 'Die App konnte nicht starten',
};

/**
 * A key that is missing here, or that German lacks, is a compile error, so the two tables cannot
 * drift apart.
 */
const french: Record<keyof typeof german, string> = {
  "Allow DOZIZU to access this device's location?":
    'Autoriser DOZIZU à accéder à la position de cet appareil ?',
  "Allow DOZIZU to access this device's location all the time?":
    'Autoriser DOZIZU à accéder en permanence à la position de cet appareil ?',
  'Allow DOZIZU to find, connect to and determine the relative position of nearby devices?':
    'Autoriser DOZIZU à trouver les appareils à proximité, à s’y connecter et à déterminer leur position ?',
  'Allow DOZIZU to send you notifications?': 'Autoriser DOZIZU à vous envoyer des notifications ?',
  'Allow DOZIZU to take pictures?': 'Autoriser DOZIZU à prendre des photos ?',
  'While using the app': 'Lorsque vous utilisez l’appli',
  'Allow all the time': 'Toujours autoriser',
  Allow: 'Autoriser',
  "Don't allow": 'Ne pas autoriser',
  Deny: 'Refuser',
  'DOZIZU wants to turn on Bluetooth.': 'DOZIZU souhaite activer le Bluetooth.',
  'To continue, turn on device location.': 'Pour continuer, activez la localisation de l’appareil.',
  'Turn on': 'Activer',
  'No thanks': 'Non merci',
  'Scan your photo ID': 'Numériser la pièce d’identité',
  'IDENTITY CARD': 'CARTE D’IDENTITÉ',
  'One moment…': 'Un instant…',
  'Hold the front of your document inside the frame.': 'Placez le recto de la pièce dans le cadre.',
  'Close the scanner': 'Fermer le scanneur',
  'Take the picture': 'Prendre la photo',
  'This page has not arrived': 'Cette page n’est pas arrivée',
  'The connection may be slow or interrupted.': 'La connexion est peut-être lente ou interrompue.',
  'Something went wrong': 'Un problème est survenu',
  'This page cannot be shown.': 'Cette page ne peut pas être affichée.',
  'Go back': 'Retour',
  'Try again': 'Réessayer',
  'The app could not start': 'L’application n’a pas pu démarrer',
};

/**
 * English needs no entries, because each lookup that misses falls back to the key. The inner type
 * is widened to plain strings so that a text outside the tables may be looked up too.
 */
const languages: Record<Language, Record<string, string>> = { en: {}, de: german, fr: french };

/** The phone speaks its own language, whatever the app's is. */
export function inPhoneLanguage(english: string): string {
  // Further preferred locales are not tried. For 'Turn on' the result is 'Einschalten' with
  // German, 'Activer' with French and 'Turn on' itself with English.
  return languages[languageOf(phoneInfo.preferredLocales()[0])][english] ?? english;
}
