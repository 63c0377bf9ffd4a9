/*
 * French texts for preparing a device, from the waiting message to the result.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * The title and body come in three versions: the plain keys while the work is going on, _FAIL when
 * it did not succeed and _SUCCESS when it did. The two alert bodies belong together, the first
 * saying what to do and the second why. The failure text promises another try at the next
 * connection, so it has to change if that behaviour does.
 */
export const mss: PageTexts = {
  MSS_UPDATE_TITLE: 'Préparation de votre appareil',
  MSS_UPDATE_BODY: 'Cela prend une minute ou deux.',
  MSS_ALERT_TITLE: 'Gardez l’application ouverte',
  MSS_ALERT_BODY_FIRST: 'Laissez votre appareil près de votre téléphone et ne l’utilisez pas avant la fin.',
  MSS_ALERT_BODY_SECOND: 'Fermer l’application maintenant interromprait la mise à jour.',
  MSS_UPDATE_TITLE_FAIL: 'Cela n’a pas fonctionné',
  MSS_UPDATE_BODY_FAIL:
    'L’appareil ci-dessous n’a pas pu être préparé. Gardez-le près de votre téléphone : nous réessaierons à la prochaine connexion.',
  MSS_UPDATE_TITLE_SUCCESS: 'Tout est prêt',
  MSS_UPDATE_BODY_SUCCESS: 'Votre appareil est prêt à être utilisé dans votre pays.',
  MSS_DEVICE_LABEL: 'Appareil',
  MSS_BTN_CLOSE: 'Fermer',
};
