import type { PageTexts } from '../../build/textTables';

export const ageVerification2: PageTexts = {
  AVKO_DISCLAIMER: 'Leider kannst du DOZIZU erst ab $1 Jahren nutzen.',
  AVKO_DISCLAIMER_DETAIL:
    'Unsere Produkte enthalten Nikotin und sind für niemanden unter $1 Jahren bestimmt.',
  AVKO_BTN_BACK: 'Zurück',
};
