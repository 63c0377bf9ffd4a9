import type { PageTexts } from '../../build/textTables';

export const registration: PageTexts = {
  USER_CHOICE_HEADING: 'Willkommen bei DOZIZU',
  USER_CHOICE_DARK_HEADING: 'Willkommen bei DOZIZU',
  USER_CHOICE_HEADING_DETAIL: 'Alles, was dein Qelo-Gerät kann, an einem Ort.',
  USER_CHOICE_ALREADY_EXISTS:
    'Du hast schon ein Konto auf unserer Website?<br>Melde dich hier mit denselben Daten an.',
  USER_CHOICE_BTN_CREATE: 'Konto erstellen',
  USER_CHOICE_BTN_LOGIN: 'Anmelden',
  USER_CHOICE_BTN_NEED_HELP: 'Datenschutzerklärung',
};
