/*
 * Two journeys look at Home and at the stories. The first changes battery, pod, lock and reach on
 * the simulated device and expects the phone to follow, with the lock tried from both sides. The
 * second opens a story and looks for the trace of it in the account at the backend.
 */
import { expect, it } from 'vitest';
import { seededAccounts } from '#simulator/backend/seed';
import { openPairedPhone, pairZandor, permissions } from './pairedPhone';
import { accountOf, openPhone } from './phone';

const { anna } = seededAccounts;

it('shows the device as it is in the hand, and locks it', async () => {
  const { phone, device } = await openPairedPhone();
  const { page } = phone;
  await phone.sees('Connected');

  await device.getByLabel(/^Battery \d/).fill('9');
  // The exact match matters, because 9 % is also part of 19 % or 99 %.
  await page.getByRole('img', { name: '9 %', exact: true }).waitFor();
  await device.getByLabel(/^Pod/).selectOption('Polar Mint, 10 mg');
  await page.getByRole('button', { name: 'Polar Mint' }).click();
  await phone.sees('10mg/mL');

  const lock = page.getByRole('switch', { name: 'Locked' });
  await lock.scrollIntoViewIfNeeded();
  // Mouse positions refer to the visible part of the page, hence the scrolling above. A hidden
  // element has no box, and the test then stops with a message of its own.
  const box = await lock.boundingBox();
  if (!box) throw new Error('The lock is not in view.');
  const y = box.y + box.height / 2;
  // The lock is dragged from 40 pixels inside its left edge to 40 inside its right one. At a width
  // of 300 that is from 40 to 260.
  await page.mouse.move(box.x + 40, y);
  await page.mouse.down();
  await page.mouse.move(box.x + box.width - 40, y, { steps: 5 });
  await page.mouse.up();
  await expect.poll(() => device.getByRole('checkbox', { name: 'Locked' }).isChecked()).toBe(true);
  await device.getByRole('checkbox', { name: 'Locked' }).uncheck();
  await expect.poll(() => lock.getAttribute('aria-checked')).toBe('false');

  await device.getByLabel('In reach').uncheck();
  await phone.sees('Disconnected');
  // The use is recorded while the device is out of reach, so there is something to transfer when
  // it comes back.
  await device.getByRole('button', { name: 'A week of use' }).click();
  await device.getByLabel('In reach').check();
  // Syncing has to be seen before its end is awaited. The second check alone could pass before the
  // transfer had begun.
  await phone.sees(/Syncing/);
  await phone.doesNotSee(/Syncing/);
  await phone.sees('Connected');
});

it('plays the market’s stories, and remembers which were seen', async () => {
  const phone = await openPhone({ storage: { permissions } });
  await pairZandor(phone);
  await phone.tap('World');
  await phone.tap('Tips');
  await phone.sees('Save battery');
  await phone.back();
  await phone.sees('Featured');
  // The property is searched for across all things of the account. Until the app has stored it the
  // result is undefined, so the caller polls.
  const seenStories = () =>
    accountOf(phone, anna)
      .things.flatMap(({ properties }) => properties ?? [])
      .find(({ type }) => type === 'QELO_WORLD_STORIES')?.data;
  await expect.poll(seenStories).toContain('battery');
});
