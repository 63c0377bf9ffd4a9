import type { PageTexts } from '../../build/textTables';

export const ageVerification: PageTexts = {
  AV_HEADER_TITLE: 'Wie alt bist du?',
  AV_DISCLAIMER:
    'DOZIZU ist nur für Erwachsene. Bitte bestätige, dass du <b>mindestens $1 Jahre</b> alt bist.',
  AV_BTN_AGE_OK: 'Ich bin $1 oder älter',
  AV_BTN_AGE_KO: 'Ich bin unter $1',
  AV_BTN_HELP: 'Brauchst du Hilfe?',
  AV_DEMO_HEADER: 'Vorführung',
  AV_DEMO_CONTENT: 'Diese Version zeigt, was DOZIZU kann. Geräte und Zahlen darin sind erfunden.',
  AV_DEMO_CONFIDENTIAL_NOTICE: 'Bitte behalte für dich, was du hier siehst.',
  AV_DEMO_BTN_CONTINUE: 'Weiter',
};
