import type { PageTexts } from '../../build/textTables';

export const registration: PageTexts = {
  USER_CHOICE_HEADING: 'Bienvenue chez DOZIZU',
  USER_CHOICE_DARK_HEADING: 'Bienvenue chez DOZIZU',
  USER_CHOICE_HEADING_DETAIL: 'Tout ce que votre appareil Qelo sait faire, au même endroit.',
  USER_CHOICE_ALREADY_EXISTS: 'Vous avez un compte sur notre site ?<br>Utilisez les mêmes identifiants ici.',
  USER_CHOICE_BTN_CREATE: 'Créer un compte',
  USER_CHOICE_BTN_LOGIN: 'Se connecter',
  USER_CHOICE_BTN_NEED_HELP: 'Politique de confidentialité',
};
