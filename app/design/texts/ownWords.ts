/*
 * Holds the app's built-in texts in German and French and finds them by their English wording. The
 * English sentence is the key itself, so callers pass it in and get back either a translation or
 * the same sentence; that is why the English table can be empty. Keys must match to the letter,
 * with capitals, curly apostrophes and full stops: 'Close' and 'CLOSE' are two entries. If a
 * caller's wording changes and the key does not, German and French users see English without any
 * error. Marks such as {{name}} are not filled in here, so translations have to carry them
 * unchanged.
 */
import { store } from '#app/foundation/store/store';
import { type Language, languageOf } from '#platform/language';

/** What the app says by itself, by its English words: the content service has no texts for it. */
const translations: Record<Language, Record<string, string>> = {
  en: {},
  de: {
    'An error occurred': 'Ein Fehler ist aufgetreten',
    'Ops..': 'Hoppla',
    'Something went wrong. Please, try again in few minutes':
      'Etwas ist schiefgegangen. Bitte versuche es in ein paar Minuten noch einmal.',
    'Bad response received': 'Die Antwort war unvollständig. Bitte versuche es noch einmal.',
    'We can’t reach our service. Please check your internet connection and try again.':
      'Wir erreichen unseren Dienst nicht. Bitte prüfe deine Internetverbindung und versuche es noch einmal.',
    'This country could not be loaded. Please check your internet connection and try again.':
      'Dieses Land konnte nicht geladen werden. Bitte prüfe deine Internetverbindung und versuche es noch einmal.',
    Close: 'Schließen',
    CLOSE: 'SCHLIESSEN',
    'Connect your device to change its settings.': 'Verbinde dein Gerät, um seine Einstellungen zu ändern.',
    'privacy policy': 'Datenschutz',
    RETRY: 'WIEDERHOLEN',
    Warning: 'Hinweis',
    'In order to use this feature, open app settings and enable location permission':
      'Öffne die App-Einstellungen und erlaube den Zugriff auf den Standort.',
    'In order to use this feature, you have to give this permission':
      'Für diese Funktion brauchen wir diese Berechtigung.',
    'In order to use this feature, open app settings and enable "access to Nearby devices"':
      'Öffne die App-Einstellungen und erlaube den Zugriff auf Geräte in der Nähe.',
    'In order to use this feature, open app settings and enable "connect to Nearby devices"':
      'Öffne die App-Einstellungen und erlaube die Verbindung mit Geräten in der Nähe.',
    'Please, enable GPS to pair your device': 'Schalte den Standort ein, um dein Gerät zu koppeln.',
    'Try again': 'Noch einmal versuchen',
    'New skin: {{name}}': 'Neues Design: {{name}}',
    'Pair a device to use these features.': 'Kopple ein Gerät, um diese Funktionen zu nutzen.',
    'Your device didn’t make the change. Please try again.':
      'Dein Gerät hat das nicht übernommen. Bitte versuche es noch einmal.',
  },
  fr: {
    'An error occurred': 'Une erreur est survenue',
    'Ops..': 'Oups',
    'Something went wrong. Please, try again in few minutes':
      'Un problème est survenu. Veuillez réessayer dans quelques minutes.',
    'Bad response received': 'La réponse était incomplète. Veuillez réessayer.',
    'We can’t reach our service. Please check your internet connection and try again.':
      'Notre service est injoignable. Vérifiez votre connexion Internet et réessayez.',
    'This country could not be loaded. Please check your internet connection and try again.':
      'Ce pays n’a pas pu être chargé. Vérifiez votre connexion Internet et réessayez.',
    Close: 'Fermer',
    CLOSE: 'FERMER',
    'Connect your device to change its settings.': 'Connectez votre appareil pour modifier ses réglages.',
    'privacy policy': 'Confidentialité',
    RETRY: 'RÉESSAYER',
    Warning: 'Attention',
    'In order to use this feature, open app settings and enable location permission':
      'Ouvrez les réglages de l’application et autorisez l’accès à la position.',
    'In order to use this feature, you have to give this permission':
      'Cette fonction a besoin de cette autorisation.',
    'In order to use this feature, open app settings and enable "access to Nearby devices"':
      'Ouvrez les réglages de l’application et autorisez l’accès aux appareils à proximité.',
    'In order to use this feature, open app settings and enable "connect to Nearby devices"':
      'Ouvrez les réglages de l’application et autorisez la connexion aux appareils à proximité.',
    'Please, enable GPS to pair your device': 'Activez la localisation pour ajouter votre appareil.',
    'Pair a device to use these features.': 'Ajoutez un appareil pour utiliser ces fonctions.',
    'Try again': 'Réessayer',
    'New skin: {{name}}': 'Nouveau thème : {{name}}',
    'Your device didn’t make the change. Please try again.':
      'Votre appareil n’a pas appliqué la modification. Veuillez réessayer.',
  },
};

/** The app's own words in the user's language; whatever else it is given stays as it is. */
export function inUserLanguage(text: string): string {
  // The locale is read at the moment of the call and nothing is subscribed to, so a text already
  // on the screen changes its language only when its component renders again. The type demands a
  // table for each language but not each sentence, and a sentence missing from a table comes back
  // in English: 'Try again' gives 'Réessayer' in French, while a text without an entry is returned
  // as it came. Since ?? steps in only for null and undefined, an entry set to an empty string
  // would be shown as empty. Keep results out of module constants, which would hold on to the
  // language of the start.
  return translations[languageOf(store.getState().aem.locale)][text] ?? text;
}
