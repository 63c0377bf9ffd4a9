/*
 * Checks what survives a reset of the phone from the panel, and that the app opens again offline.
 */
import { expect, it } from 'vitest';
import { openPhone } from './phone';

it('starts anew after a reset from the panel, with the devices as they were', async () => {
  const phone = await openPhone({ viewport: { width: 1100, height: 900 } });
  await phone.tap('United Kingdom');
  await phone.tap('CONFIRM');
  await phone.sees('I’m 18 or older');

  // The reset comes after a change to the device, so a device put back to its beginnings would be
  // noticed.
  const device = phone.page.locator('details', { hasText: 'Zandor 4F21' }).last();
  await device.getByText('Zandor 4F21').click();
  await device.getByLabel('In reach').uncheck();
  // The pattern takes the whole text, as a plain string would also match longer summaries with
  // this word in them.
  await phone.page.locator('summary', { hasText: /^Phone$/ }).click();
  await phone.tap('Reset phone');

  await phone.sees('Select country');
  await expect.poll(() => device.textContent(), { timeout: 20_000 }).toContain('out of reach');
});

it('is left and opened again without the network', async () => {
  const phone = await openPhone({ viewport: { width: 1100, height: 900 } });
  await phone.waitForScreen('United Kingdom');
  // The last part of the page that comes by itself.
  await phone.sees('Age check');
  phone.expectProblem(/ERR_INTERNET_DISCONNECTED/);
  // Unlike phone.offline(), this sets up no route that serves the installed files.
  await phone.page.context().setOffline(true);
  await phone.tap('Leave the app');
  await phone.tap('DOZIZU');
  await phone.waitForScreen('United Kingdom');
});
