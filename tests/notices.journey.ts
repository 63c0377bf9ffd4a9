/*
 * Plays two journeys in a real browser, one through notification cards and skins, one past an
 * update notice on a small screen. Input goes through the page, and effects that arrive later are
 * polled from the page or from the backend's account.
 */
import { expect, it } from 'vitest';
import { seededAccounts } from '#simulator/backend/seed';
import { pairZandor, permissions, signInAnna } from './pairedPhone';
import { accountOf, openPhone } from './phone';

const { anna } = seededAccounts;

it('answers a notification, removes another, and keeps the chosen skin', async () => {
  const phone = await openPhone();
  const { page } = phone;
  await signInAnna(phone);
  const account = accountOf(phone, anna);

  await phone.tap('Notifications, new');
  const battery = page.getByRole('button', { name: /Make the battery last/ }).first();
  await battery.hover();
  const box = await battery.boundingBox();
  if (!box) throw new Error('The card is not in view.');
  const y = box.y + box.height / 2;
  // The drag runs from 10 px inside the right edge to 20 px inside the left one, so a card 300 px
  // wide is pulled 270 px to the left. The 8 steps give the page moves in between instead of one
  // jump.
  await page.mouse.move(box.x + box.width - 10, y);
  await page.mouse.down();
  await page.mouse.move(box.x + 20, y, { steps: 8 });
  await page.mouse.up();
  await expect.poll(() => account.events.filter(({ hidden }) => hidden).length).toBe(1);
  await page
    .getByRole('button', { name: /New stories/ })
    .first()
    .click();
  await phone.sees('Featured');

  await phone.tap('More');
  await phone.tap('Preferences');
  // The texts are there before the screen can be used.
  await page.getByRole('button', { name: /^Skins/ }).click();
  await phone.tap('Aurora');
  await phone.tap('Use this skin');
  await phone.sees('In use');
  const usedSkin = () => account.things[0]?.properties.find(({ type }) => type === 'APP_SKIN_USED')?.data;
  await expect.poll(usedSkin).toBe('aurora');
  await phone.back();
  // A trial click waits until the button can be pressed, but does not press it.
  await page.getByRole('button', { name: 'Skins: Aurora' }).click({ trial: true });
  await phone.restart();
  await phone.tap('More');
  await phone.tap('Preferences');
  // The restart closed the page taken at the start, so only phone.page can be used from here.
  await phone.page.getByRole('button', { name: 'Skins: Aurora' }).waitFor();
});

it('keeps the notice of an update off a raised drawer and the header of other screens on a small phone', async () => {
  const phone = await openPhone({ viewport: { width: 360, height: 640 }, storage: { permissions } });
  await pairZandor(phone);
  const { page } = phone;
  const notice = page.getByText('Update available');
  // Without a box the notice counts as y = -1, so a missing one and one pushed above the top edge
  // are both out of sight; y = 0 is still in sight.
  const isInSight = async () => ((await notice.boundingBox())?.y ?? -1) >= 0;
  await expect.poll(isInSight).toBe(true);
  // The wheel turns whatever lies under the mouse, so the mouse has to be over the screen first.
  await page.getByRole('button', { name: 'Power' }).hover();
  for (let notch = 0; notch < 4; notch += 1) await page.mouse.wheel(0, 100);
  await expect.poll(isInSight).toBe(false);
  for (let notch = 0; notch < 4; notch += 1) await page.mouse.wheel(0, -100);
  await expect.poll(isInSight).toBe(true);
  await phone.tap('Power');
  await phone.waitForScreen('Balanced');
  // A click waits until nothing covers the button, so a notice lying over it would make this time
  // out.
  await phone.tap('Close');
  await phone.waitForScreen('Find my device');
});
