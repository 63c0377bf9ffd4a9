import type { PageTexts } from '../../build/textTables';

export const mss: PageTexts = {
  MSS_UPDATE_TITLE: 'Dein Gerät wird vorbereitet',
  MSS_UPDATE_BODY: 'Das dauert ein bis zwei Minuten.',
  MSS_ALERT_TITLE: 'Bitte lass die App geöffnet',
  MSS_ALERT_BODY_FIRST:
    'Lass das Gerät neben deinem Handy liegen und benutze es erst wieder, wenn wir fertig sind.',
  MSS_ALERT_BODY_SECOND: 'Wenn du die App jetzt schließt, bricht die Aktualisierung ab.',
  MSS_UPDATE_TITLE_FAIL: 'Das hat nicht geklappt',
  MSS_UPDATE_BODY_FAIL:
    'Das Gerät unten konnte nicht vorbereitet werden. Lass es in der Nähe deines Handys: Beim nächsten Verbinden versuchen wir es noch einmal.',
  MSS_UPDATE_TITLE_SUCCESS: 'Alles bereit',
  MSS_UPDATE_BODY_SUCCESS: 'Dein Gerät ist für dein Land eingerichtet.',
  MSS_DEVICE_LABEL: 'Gerät',
  MSS_BTN_CLOSE: 'Schließen',
};
