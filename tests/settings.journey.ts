/*
 * Takes paired devices through update, renaming, removal and reset, with the faults and readings
 * set in the panel. Both journeys start from openPairedPhone(), and the device's own entry in the
 * panel is compared with what the app says. The order matters: a fault is chosen before the step
 * it should hit and taken back before the next try.
 */
import { expect, it } from 'vitest';
import { openPairedPhone } from './pairedPhone';
import type { Phone } from './phone';

/**
 * Works on the device whose home is in front. The pattern ignores case but takes the whole name,
 * and the last wait makes sure the screen has opened.
 */
async function openMoreSettings(phone: Phone) {
  await phone.tap(/^Device settings$/i);
  await phone.tap('More settings');
  await phone.sees('About this device');
}

/**
 * Each attempt meets the same question again, so both the refused and the accepted update begin
 * here.
 */
async function beginUpdate(phone: Phone) {
  await phone.tap('Update now');
  await phone.tap('Not now');
}

it('updates a device in spite of a flat battery and a lost link, and renames it once it agrees', async () => {
  const { phone, device } = await openPairedPhone();
  const { page } = phone;
  const fault = device.getByLabel('Fault');
  await device.getByText('Firmware 1.4.2').waitFor();
  // The label carries the current reading, so the pattern asks for any digit and still finds the
  // field after the value has changed. With 15 the update is refused, with 60 it goes on.
  await device.getByLabel(/^Battery \d/).fill('15');
  await openMoreSettings(phone);
  await beginUpdate(phone);
  await phone.sees('The battery is too low for an update.');
  await phone.tap('Close');
  await device.getByLabel(/^Battery \d/).fill('60');

  await fault.selectOption('Link lost half-way');
  await beginUpdate(phone);
  await phone.tap('Continue');
  await phone.tap('My device is charged and next to my phone.');
  await phone.tap('Start update');
  await phone.sees('We lost the connection to your device.');
  await phone.back();
  await fault.selectOption('None');
  await phone.tap('Try again');
  await phone.sees('Your device is up to date.');
  // The device itself must report the new version, not only the app.
  await device.getByText('Firmware 1.6.0').waitFor();
  await phone.tap('Done');
  await phone.sees('v1.6.0');
  expect(await page.getByRole('button', { name: 'Up to date' }).isDisabled()).toBe(true);

  await phone.back();
  const volume = page.getByRole('slider', { name: 'Volume' });
  // A press 2 px from the left end sets a value near the bottom of the range, which the device
  // shows as 5%. Its label and value follow each other without a space.
  await volume.click({ position: { x: 2, y: 20 } });
  await device.getByText('Sound5%').waitFor();
  await page.getByRole('button', { name: 'Name' }).click();
  await phone.type('Name', 'Pocket');
  await fault.selectOption('Refuses commands');
  await phone.tap('Save');
  await phone.sees(/We couldn’t change the name/);
  await phone.tap('Got it');
  // The refused name must not have reached the device.
  await device.getByText('Zandor A3D0').waitFor();
  await fault.selectOption('None');
  // The name typed before is still in the field, so saving again is enough.
  await phone.tap('Save');
  await phone.waitForScreen('Pocket');
  // The device locator looks for the old name and finds nothing after the renaming, so the entry
  // is sought by the new one.
  await page.locator('#panel summary', { hasText: 'Pocket' }).waitFor();
}, 180_000);

it('removes one of two devices, and resets the other', async () => {
  const { phone, device } = await openPairedPhone();
  const { page } = phone;
  const other = page.locator('#panel details', { hasText: 'Tovrel 19C3' }).last();
  // Counts over all accounts, and anew at each call.
  const things = () =>
    phone.backend.state.accounts
      .flatMap((account) => account.things)
      .filter(({ vendor }) => vendor === 'QELO_DEVICE').length;

  await page.getByRole('button', { name: 'Add a device' }).click();
  await phone.tap('Tovrel');
  await phone.tap('My device is awake');
  await phone.tap('The light is blinking');
  await phone.tap('Tovrel 19C3');
  // The button comes only when pairing is done, which can take longer than the usual 20 seconds.
  await page.getByRole('button', { name: 'Not now' }).click({ timeout: 60_000 });
  // The new device has to be in front, because the settings opened next belong to the one shown.
  await page.getByRole('heading', { name: 'Tovrel 19C3' }).waitFor();
  expect(things()).toBe(2);

  await openMoreSettings(phone);
  await phone.tap('Remove device');
  await phone.sees('Do you want to remove Tovrel 19C3 from the app?');
  const sheet = page.getByRole('dialog', { name: 'Remove device' });
  // The screen and the sheet both have a button of this name; the dialog tells them apart.
  await sheet.getByRole('button', { name: 'Remove device' }).click();
  await phone.tap('Remove and delete data');
  // The box is ticked although the phone still knows the device, so the first Continue ends in a
  // message to be closed with OK. Only after the device is really forgotten does the second one
  // lead on.
  await phone.tap('My phone has forgotten the device');
  await phone.tap('Continue');
  await phone.tap('OK');
  await other.locator('summary').click();
  await other.getByRole('button', { name: 'Forget on phone' }).click();
  await phone.tap('Continue');
  await phone.sees('Your device is removed.');
  await phone.tap('Done');
  await page.getByRole('heading', { name: 'Zandor A3D0' }).waitFor();
  await expect.poll(things).toBe(1);

  // Locked beforehand, so that the unchecked box further down proves the reset reached the device.
  await device.getByLabel('Locked').check();
  await openMoreSettings(phone);
  await phone.tap('Reset device');
  await page
    .getByRole('dialog', { name: 'Factory reset' })
    .getByRole('button', { name: 'Reset device' })
    .click();
  await phone.tap('Reset and keep data');
  await phone.tap('My phone has forgotten the device');
  expect(await device.getByLabel('Locked').isChecked()).toBe(false);
  // This time the device is forgotten before Continue, so no message comes in between.
  await device.getByRole('button', { name: 'Forget on phone' }).click();
  await phone.tap('Continue');
  await phone.sees('Your device is like new.');
  await phone.tap('Done');
  await phone.sees('Pair your device');
}, 240_000);
