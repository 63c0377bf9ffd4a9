/*
 * Delivers two notifications from the panel and checks that the app stays usable beneath them. One
 * card is put away by keyboard, the other is followed to its screen, and both must then be gone.
 */
import { expect, test } from 'vitest';
import { openPhone, type Phone } from './phone';
import { chooseMarket } from './signIn';

/** Without their countdown the cards wait for the journey, however slow the machine is. */
const stopCountdowns = ({ page }: Phone) =>
  page.evaluate(() => {
    const start = window.setTimeout;
    // Only a delay of exactly 10,000 ms is swallowed: it returns 0 and never runs, while one of
    // 300 ms starts as usual.
    const startOthers = (run: () => void, ms?: number) => (ms === 10_000 ? 0 : start(run, ms));
    Object.assign(window, { setTimeout: startOthers });
  });

/** From the panel beside the phone, as a message from outside. */
async function deliver({ page }: Phone, title: string, opens: string) {
  const panel = page.locator('#panel');
  await panel.getByLabel('Title').fill(title);
  await panel.getByLabel('Opens').selectOption(opens);
  await panel.getByRole('button', { name: 'Deliver' }).click();
}

test('notifications lie over the app without getting in its way, and lead where they say', async () => {
  const phone = await openPhone({ viewport: { width: 1000, height: 900 } });
  const { page } = phone;
  const card = (title: string) => page.getByRole('status').getByRole('button', { name: title });
  await chooseMarket(phone);
  await phone.waitForScreen('Create an account');

  // Timers that already run are not stopped, so this has to come before the first delivery.
  await stopCountdowns(phone);
  await page.locator('#panel summary', { hasText: 'Notification' }).click();
  await deliver(phone, 'We can help', 'Help');
  await deliver(phone, 'Something else', 'Home');
  await card('Something else').waitFor();
  await phone.tap('Log in');
  await phone.waitForScreen('Welcome back');

  await card('Something else').focus();
  // Tab leads from the card to the control after it, and Enter there has to take the card away.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await card('Something else').waitFor({ state: 'detached' });
  // The focus must land in the screen in front and not get lost with the removed card.
  await page.locator('[data-screen]:focus-within', { hasText: 'Welcome back' }).waitFor();
  await card('We can help').click();
  await phone.waitForScreen('Account help');
  await card('We can help').waitFor({ state: 'detached' });
  // The count does not wait, so it is taken only after the last card has gone.
  expect(await page.locator('.phone-see-through').count()).toBe(0);
});
