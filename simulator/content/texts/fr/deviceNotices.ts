/*
 * Holds the French notices about a device's state and faults under the page key notification-list,
 * with the same keys as the English table. A headline gives the subject and a text says what
 * happened or what to do. The texts carry the markers, which have to stay spelled exactly as they
 * are, in English and in square brackets, although the sentences around them are French. Each text
 * contains [DEVICE_NAME], and the low battery text also contains [DEVICE_BATTERY_LEVEL].
 */
import type { PagesTexts } from '../../build/textTables';

/**
 * The low battery text puts the level before the name, the reverse of the English order, so the
 * markers have to be filled by name and not by position. For a device called Qelo at 12 it reads
 * "Il reste 12 % à Qelo." French sets a space before the percent sign. The texts refer to the
 * device as masculine ("le charger") and to the pod as feminine ("Retirez-la"), whatever name is
 * filled in. "Vérifiez la capsule" and "Capsule non reconnue" each head two notices, so their
 * texts have to stay distinct. Typographic apostrophes keep the single-quoted strings intact.
 */
export const deviceNotices: PagesTexts = {
  'notification-list': {
    DEVICE_ERROR_TITLE_UNKNOWN: 'Un problème est survenu',
    DEVICE_ERROR_BODY_UNKNOWN:
      '[DEVICE_NAME] signale un problème. S’il se reproduit, contactez le service à la clientèle.',
    NOTIFICATION_LOW_BATTERY_HEADLINE: 'Batterie faible',
    NOTIFICATION_LOW_BATTERY_TEXT:
      'Il reste [DEVICE_BATTERY_LEVEL] % à [DEVICE_NAME]. Il est temps de le charger.',
    NOTIFICATION_BS_MODE_ON_HEADLINE: 'Économiseur de batterie activé',
    NOTIFICATION_BS_MODE_ON_TEXT: '[DEVICE_NAME] utilise moins de puissance jusqu’à la prochaine charge.',
    NOTIFICATION_BS_MODE_OFF_HEADLINE: 'Économiseur de batterie en veille',
    NOTIFICATION_BS_MODE_OFF_TEXT: '[DEVICE_NAME] fonctionne à la puissance que vous avez choisie.',
    NOTIFICATION_NEW_FMW_HEADLINE: 'Mise à jour disponible',
    NOTIFICATION_NEW_FMW_TEXT: 'Une mise à jour est prête pour [DEVICE_NAME].',
    NOTIFICATION_BATT_OFF_LOAD_HEADLINE: 'Batterie vide',
    NOTIFICATION_BATT_OFF_LOAD_TEXT: 'Chargez [DEVICE_NAME] avant de le réutiliser.',
    NOTIFICATION_BATT_ON_LOAD_HEADLINE: 'Batterie trop faible',
    NOTIFICATION_BATT_ON_LOAD_TEXT: '[DEVICE_NAME] n’a plus assez d’énergie pour une bouffée. Chargez-le.',
    NOTIFICATION_USB_VOLTAGE_HEADLINE: 'Vérifiez le chargeur',
    NOTIFICATION_USB_VOLTAGE_TEXT:
      'Ce chargeur ne convient pas à [DEVICE_NAME]. Essayez-en un autre ou changez de câble.',
    NOTIFICATION_DEVICE_DETECTED_HEADLINE: 'Vérifiez votre appareil',
    NOTIFICATION_DEVICE_DETECTED_TEXT: '[DEVICE_NAME] signale un problème. L’aide vous dit quoi faire.',
    NOTIFICATION_CARTOMISER_HEADLINE: 'Vérifiez la capsule',
    NOTIFICATION_CARTOMISER_TEXT:
      '[DEVICE_NAME] ne peut pas chauffer cette capsule. Retirez-la, séchez les contacts et remettez-la.',
    NOTIFICATION_INT_TEMP_LOW_HEADLINE: 'Trop froid',
    NOTIFICATION_INT_TEMP_LOW_TEXT:
      'Laissez [DEVICE_NAME] revenir à la température ambiante avant de l’utiliser.',
    NOTIFICATION_INT_TEMP_HIGH_HEADLINE: 'Trop chaud',
    NOTIFICATION_INT_TEMP_HIGH_TEXT:
      'Placez [DEVICE_NAME] dans un endroit frais et laissez-le reposer un moment.',
    NOTIFICATION_CHARGE_FAILED_HEADLINE: 'Pas de charge',
    NOTIFICATION_CHARGE_FAILED_TEXT: 'Débranchez [DEVICE_NAME], vérifiez le câble et rebranchez-le.',
    NOTIFICATION_LOCKED_DEVICE_HEADLINE: 'Votre appareil est verrouillé',
    NOTIFICATION_LOCKED_DEVICE_TEXT: 'Déverrouillez [DEVICE_NAME] dans l’application pour l’utiliser.',
    NOTIFICATION_COOL_DOWN_HEADLINE: 'Une petite pause',
    NOTIFICATION_COOL_DOWN_TEXT:
      '[DEVICE_NAME] doit refroidir. Attendez un instant avant la prochaine bouffée.',
    NOTIFICATION_VAPE_LONGER_HEADLINE: 'C’était une longue bouffée',
    NOTIFICATION_VAPE_LONGER_TEXT:
      '[DEVICE_NAME] s’est arrêté seul. Des bouffées plus courtes évitent la surchauffe.',
    NOTIFICATION_FAIL_FLASH_HEADLINE: 'Votre appareil ne peut rien enregistrer',
    NOTIFICATION_FAIL_FLASH_TEXT:
      'Redémarrez [DEVICE_NAME]. Si le message revient, contactez le service à la clientèle.',
    NOTIFICATION_FUEL_FAILED_HEADLINE: 'Niveau de batterie inconnu',
    NOTIFICATION_FUEL_FAILED_TEXT:
      '[DEVICE_NAME] ne sait pas ce qu’il reste dans sa batterie. Chargez-le une fois au complet.',
    NOTIFICATION_PRESSURE_FAILED_HEADLINE: 'Bouffées non détectées',
    NOTIFICATION_PRESSURE_FAILED_TEXT:
      '[DEVICE_NAME] ne détecte pas vos bouffées. Retirez la capsule et essuyez l’ouverture.',
    NOTIFICATION_UPDATE_FAILED_HEADLINE: 'Mise à jour inachevée',
    NOTIFICATION_UPDATE_FAILED_TEXT:
      'Placez [DEVICE_NAME] à côté de votre téléphone et relancez la mise à jour.',
    NOTIFICATION_PUFF_RESISTANCE_HEADLINE: 'Vérifiez la capsule',
    NOTIFICATION_PUFF_RESISTANCE_TEXT:
      'La capsule est mal placée dans [DEVICE_NAME]. Enfoncez-la jusqu’au déclic.',
    NOTIFICATION_SMART_POD_INFO_HEADLINE: 'Capsule non reconnue',
    NOTIFICATION_SMART_POD_INFO_TEXT:
      '[DEVICE_NAME] ne peut pas lire cette capsule. Retirez-la et remettez-la.',
    NOTIFICATION_POD_INFO_HEADLINE: 'Capsule non reconnue',
    NOTIFICATION_POD_INFO_TEXT:
      '[DEVICE_NAME] ne connaît pas cette capsule. Utilisez-en une qui est faite pour lui.',
    NOTIFICATION_UI_DISPLAY_HEADLINE: 'Problème d’écran',
    NOTIFICATION_UI_DISPLAY_TEXT: 'L’écran de [DEVICE_NAME] ne répond pas. Branchez l’appareil un instant.',
    NOTIFICATION_HEATING_COMPONENTS_FAILURE_HEADLINE: 'N’utilisez plus votre appareil',
    NOTIFICATION_HEATING_COMPONENTS_FAILURE_TEXT:
      'Il y a un problème de chauffe avec [DEVICE_NAME]. Communiquez avec le service à la clientèle.',
  },
};
