import type { Phone } from './phone';

/** What leads a newcomer through the vault, in the phone's language. */
type VaultWords = { create: string; confirm: string; question: string; save: string; goOn: string };

export async function makeVault(phone: Phone, { create, confirm, question, save, goOn }: VaultWords) {
  await phone.tap(create);
  await phone.page.getByRole('textbox', { name: / 1$/ }).click();
  await phone.page.keyboard.type('1234');
  await phone.tap(confirm);
  await phone.tap(question);
  await phone.type(question, 'Rex');
  await phone.tap(save);
  await phone.tap(goOn);
}
