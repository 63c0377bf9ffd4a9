/*
 * French wording for people below the age limit; $1 marks the number in both disclaimers, followed
 * by "ans".
 */
import type { PageTexts } from '../../build/textTables';

export const ageVerification2: PageTexts = {
  AVKO_DISCLAIMER: 'Désolé, il faut avoir au moins $1 ans pour utiliser DOZIZU.',
  AVKO_DISCLAIMER_DETAIL:
    'Nos produits contiennent de la nicotine et ne s’adressent pas aux moins de $1 ans.',
  AVKO_BTN_BACK: 'Retour',
};
