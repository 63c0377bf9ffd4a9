import type { PagesTexts } from '../../build/textTables';

export const deviceNotices: PagesTexts = {
  'notification-list': {
    DEVICE_ERROR_TITLE_UNKNOWN: 'Etwas ist schiefgelaufen',
    DEVICE_ERROR_BODY_UNKNOWN:
      '[DEVICE_NAME] meldet ein Problem. Tritt es noch einmal auf, hilft dir unser Kundenservice.',
    NOTIFICATION_LOW_BATTERY_HEADLINE: 'Akku fast leer',
    NOTIFICATION_LOW_BATTERY_TEXT: '[DEVICE_NAME] hat noch [DEVICE_BATTERY_LEVEL] %. Zeit zum Laden.',
    NOTIFICATION_BS_MODE_ON_HEADLINE: 'Energiesparmodus ist an',
    NOTIFICATION_BS_MODE_ON_TEXT: '[DEVICE_NAME] läuft mit weniger Leistung, bis du es lädst.',
    NOTIFICATION_BS_MODE_OFF_HEADLINE: 'Energiesparmodus ist bereit',
    NOTIFICATION_BS_MODE_OFF_TEXT: '[DEVICE_NAME] arbeitet mit der Leistung, die du gewählt hast.',
    NOTIFICATION_NEW_FMW_HEADLINE: 'Update verfügbar',
    NOTIFICATION_NEW_FMW_TEXT: 'Für [DEVICE_NAME] gibt es ein Update.',
    NOTIFICATION_BATT_OFF_LOAD_HEADLINE: 'Akku leer',
    NOTIFICATION_BATT_OFF_LOAD_TEXT: 'Lade [DEVICE_NAME], bevor du es wieder benutzt.',
    NOTIFICATION_BATT_ON_LOAD_HEADLINE: 'Akku zu schwach',
    NOTIFICATION_BATT_ON_LOAD_TEXT: 'Für einen weiteren Zug fehlt [DEVICE_NAME] die Energie. Bitte lade es.',
    NOTIFICATION_USB_VOLTAGE_HEADLINE: 'Prüfe das Ladegerät',
    NOTIFICATION_USB_VOLTAGE_TEXT:
      'Dieses Ladegerät passt nicht zu [DEVICE_NAME]. Versuche es mit einem anderen oder mit einem anderen Kabel.',
    NOTIFICATION_DEVICE_DETECTED_HEADLINE: 'Prüfe dein Gerät',
    NOTIFICATION_DEVICE_DETECTED_TEXT:
      '[DEVICE_NAME] meldet eine Störung. In der Hilfe steht, was du tun kannst.',
    NOTIFICATION_CARTOMISER_HEADLINE: 'Prüfe den Pod',
    NOTIFICATION_CARTOMISER_TEXT:
      '[DEVICE_NAME] kann diesen Pod nicht erhitzen. Nimm ihn heraus, trockne die Kontakte und setze ihn wieder ein.',
    NOTIFICATION_INT_TEMP_LOW_HEADLINE: 'Zu kalt',
    NOTIFICATION_INT_TEMP_LOW_TEXT: 'Lass [DEVICE_NAME] auf Zimmertemperatur kommen, bevor du es benutzt.',
    NOTIFICATION_INT_TEMP_HIGH_HEADLINE: 'Zu heiß',
    NOTIFICATION_INT_TEMP_HIGH_TEXT: 'Leg [DEVICE_NAME] an einen kühlen Ort und lass es eine Weile in Ruhe.',
    NOTIFICATION_CHARGE_FAILED_HEADLINE: 'Lädt nicht',
    NOTIFICATION_CHARGE_FAILED_TEXT:
      'Trenne [DEVICE_NAME] vom Strom, prüfe das Kabel und schließe es wieder an.',
    NOTIFICATION_LOCKED_DEVICE_HEADLINE: 'Dein Gerät ist gesperrt',
    NOTIFICATION_LOCKED_DEVICE_TEXT: 'Entsperre [DEVICE_NAME] in der App, um es zu benutzen.',
    NOTIFICATION_COOL_DOWN_HEADLINE: 'Zeit für eine Pause',
    NOTIFICATION_COOL_DOWN_TEXT: '[DEVICE_NAME] muss abkühlen. Warte einen Moment bis zum nächsten Zug.',
    NOTIFICATION_VAPE_LONGER_HEADLINE: 'Das war ein langer Zug',
    NOTIFICATION_VAPE_LONGER_TEXT:
      '[DEVICE_NAME] hat von selbst aufgehört. Bei kürzeren Zügen wird es nicht zu heiß.',
    NOTIFICATION_FAIL_FLASH_HEADLINE: 'Dein Gerät kann nichts speichern',
    NOTIFICATION_FAIL_FLASH_TEXT:
      'Starte [DEVICE_NAME] neu. Kommt die Meldung wieder, hilft dir unser Kundenservice.',
    NOTIFICATION_FUEL_FAILED_HEADLINE: 'Ladestand unbekannt',
    NOTIFICATION_FUEL_FAILED_TEXT:
      '[DEVICE_NAME] weiß nicht, wie voll der Akku ist. Lade es einmal ganz auf.',
    NOTIFICATION_PRESSURE_FAILED_HEADLINE: 'Züge nicht erkannt',
    NOTIFICATION_PRESSURE_FAILED_TEXT:
      '[DEVICE_NAME] bemerkt deine Züge nicht. Nimm den Pod heraus und wische die Öffnung trocken.',
    NOTIFICATION_UPDATE_FAILED_HEADLINE: 'Update nicht fertig',
    NOTIFICATION_UPDATE_FAILED_TEXT:
      'Leg [DEVICE_NAME] neben dein Telefon und starte das Update noch einmal.',
    NOTIFICATION_PUFF_RESISTANCE_HEADLINE: 'Prüfe den Pod',
    NOTIFICATION_PUFF_RESISTANCE_TEXT:
      'Der Pod sitzt nicht richtig in [DEVICE_NAME]. Schiebe ihn hinein, bis er einrastet.',
    NOTIFICATION_SMART_POD_INFO_HEADLINE: 'Pod nicht erkannt',
    NOTIFICATION_SMART_POD_INFO_TEXT:
      '[DEVICE_NAME] kann diesen Pod nicht lesen. Nimm ihn heraus und setze ihn wieder ein.',
    NOTIFICATION_POD_INFO_HEADLINE: 'Pod nicht erkannt',
    NOTIFICATION_POD_INFO_TEXT: '[DEVICE_NAME] kennt diesen Pod nicht. Bitte nimm einen, der dazu passt.',
    NOTIFICATION_UI_DISPLAY_HEADLINE: 'Störung der Anzeige',
    NOTIFICATION_UI_DISPLAY_TEXT:
      'Die Anzeige von [DEVICE_NAME] reagiert nicht. Schließe das Gerät kurz ans Ladegerät an.',
    NOTIFICATION_HEATING_COMPONENTS_FAILURE_HEADLINE: 'Benutze dein Gerät nicht weiter',
    NOTIFICATION_HEATING_COMPONENTS_FAILURE_TEXT:
      'Mit der Heizung von [DEVICE_NAME] stimmt etwas nicht. Bitte wende dich an den Kundenservice.',
  },
};
