/*
 * French wording for the age question and for the demonstration notice.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * $1 marks the bare number, and "ans" follows it in the sentence. With 18, the buttons read "J’ai
 * 18 ans ou plus" and "J’ai moins de 18 ans".
 */
export const ageVerification: PageTexts = {
  AV_HEADER_TITLE: 'Quel âge avez-vous ?',
  AV_DISCLAIMER: 'DOZIZU est réservée aux adultes. Veuillez confirmer que vous avez <b>$1 ans ou plus</b>.',
  AV_BTN_AGE_OK: 'J’ai $1 ans ou plus',
  AV_BTN_AGE_KO: 'J’ai moins de $1 ans',
  AV_BTN_HELP: 'Besoin d’aide ?',
  AV_DEMO_HEADER: 'Démonstration',
  AV_DEMO_CONTENT:
    'Cette version montre ce que DOZIZU sait faire. Ses appareils et ses chiffres sont fictifs.',
  AV_DEMO_CONFIDENTIAL_NOTICE: 'Merci de garder pour vous ce que vous voyez ici.',
  AV_DEMO_BTN_CONTINUE: 'Continuer',
};
