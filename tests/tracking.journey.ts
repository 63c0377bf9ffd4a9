/*
 * Follows puffs from a paired device into the usage screens and then into the pod tracker. One
 * phone and one device serve the whole journey, so the totals build on each other and the steps
 * cannot change places.
 */
import { expect, it } from 'vitest';
import { openPairedPhone, passOptIn } from './pairedPhone';

it('counts while one looks on, and asks before it keeps pods', async () => {
  const { phone, device } = await openPairedPhone();
  const { page } = phone;
  // Screens in the background are inert, and their texts must not count as found.
  const front = page.locator('[data-screen]:not([inert])');
  const tenPuffs = () => device.getByRole('button', { name: '10 puffs' }).click();
  await device.getByLabel(/^Pod/).selectOption('Polar Mint, 10 mg');

  await tenPuffs();
  await phone.tap('Usage');
  await front.getByText('10', { exact: true }).first().waitFor();
  await tenPuffs();
  await front.getByText('20', { exact: true }).first().waitFor();
  await front.getByRole('listitem').filter({ hasText: ': 20 puffs' }).waitFor({ state: 'attached' });

  await phone.tap('Month');
  const month = front.getByRole('slider');
  await expect.poll(() => month.getAttribute('aria-valuetext')).toMatch(/: 20 puffs$/);
  await phone.tap('Week');
  await phone.sees('This week');
  await front.getByRole('button', { name: /: 20 puffs$/ }).click();
  await phone.sees('Today');

  await device.getByLabel('In reach').uncheck();
  await phone.sees('Last updated');
  await device.getByLabel('In reach').check();
  await phone.doesNotSee('Last updated');
  await phone.back();

  await phone.tap('Pods');
  await phone.waitForScreen('Pod tracker');
  await phone.back();
  await phone.tap('Turn on');
  // The 20 puffs taken before opting in have left no pod; the ten after it bring up the flavour.
  await phone.sees('No pods yet');
  await passOptIn(phone);
  await tenPuffs();
  await phone.sees('Your flavours');
  await phone.sees('Polar Mint');
}, 180_000);
