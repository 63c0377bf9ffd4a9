/*
 * Keeps a table of short words for each language and gives a component the one that fits the
 * user's locale. The English table sets the keys, and the type derived from it makes the compiler
 * ask for the same keys in the others.
 */
import { useAppSelector } from '#app/foundation/store/store';
import { type Language, languageOf } from '#platform/language';

/**
 * A word added here is a type error until German and French have it too, so there is no fallback
 * to English at run time.
 */
const english = {
  back: 'Back',
  close: 'Close',
  previous: 'Previous',
  next: 'Next',
  notifications: 'Notifications',
  newNotifications: 'Notifications, new',
  tutorial: 'Tutorial',
  showPassword: 'Show password',
  hidePassword: 'Hide password',
  loading: 'Loading',
  healthWarning: 'Health warning',
  digit: 'Digit',
  day: 'Day',
  month: 'Month',
  year: 'Year',
  hours: 'Hours',
  minutes: 'Minutes',
  dayHalf: 'AM or PM',
  addDevice: 'Add a device',
};

export type SpokenWord = keyof typeof english;

const words: Record<Language, Record<SpokenWord, string>> = {
  en: english,
  de: {
    back: 'Zurück',
    close: 'Schließen',
    previous: 'Zurückblättern',
    next: 'Weiterblättern',
    notifications: 'Benachrichtigungen',
    newNotifications: 'Benachrichtigungen, neu',
    tutorial: 'Anleitung',
    showPassword: 'Passwort anzeigen',
    hidePassword: 'Passwort verbergen',
    loading: 'Wird geladen',
    healthWarning: 'Gesundheitswarnung',
    digit: 'Ziffer',
    day: 'Tag',
    month: 'Monat',
    year: 'Jahr',
    hours: 'Stunden',
    minutes: 'Minuten',
    dayHalf: 'AM oder PM',
    addDevice: 'Gerät hinzufügen',
  },
  fr: {
    back: 'Retour',
    close: 'Fermer',
    previous: 'Précédent',
    next: 'Suivant',
    notifications: 'Notifications',
    newNotifications: 'Notifications, nouveau',
    tutorial: 'Tutoriel',
    showPassword: 'Afficher le mot de passe',
    hidePassword: 'Masquer le mot de passe',
    loading: 'Chargement',
    healthWarning: 'Mise en garde sanitaire',
    digit: 'Chiffre',
    day: 'Jour',
    month: 'Mois',
    year: 'Année',
    hours: 'Heures',
    minutes: 'Minutes',
    dayHalf: 'AM ou PM',
    addDevice: 'Ajouter un appareil',
  },
};

/** Names for controls that show only a picture; the content service has no texts for them. */
export function useSpokenWords(): Record<SpokenWord, string> {
  // The selector returns the language and not the locale, so a move between two locales of one
  // language causes no new render, while a change of language does. The tables are constants, so
  // the result stays the same object between renders.
  return words[useAppSelector((state) => languageOf(state.aem.locale))];
}
