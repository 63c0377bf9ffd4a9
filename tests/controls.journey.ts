/*
 * Two journeys operate a paired device from the phone and look at both ends of the connection.
 * Commands go from the app to the simulated device, changes made on the device come back to the
 * app, and a device set to refuse commands shows what happens in between. The rule under test is
 * that the app shows the state of the device and not the wish of the user. Each fault is lifted
 * again before the next step that has to succeed.
 */
import { expect, it } from 'vitest';
import { openPairedPhone } from './pairedPhone';

const REFUSED = 'Your device didn’t make the change. Please try again.';

it('locks and sets the power, and shows what the device made of it', async () => {
  const { phone, device } = await openPairedPhone();
  const { page } = phone;
  const fault = device.getByLabel('Fault');
  const isLocked = device.getByRole('checkbox', { name: 'Locked' });

  const lock = page.getByRole('switch', { name: 'Locked' });
  await lock.press('Enter');
  await expect.poll(() => isLocked.isChecked()).toBe(true);
  // Now the change starts at the device, and the switch in the app has to follow.
  await isLocked.uncheck();
  await expect.poll(() => lock.getAttribute('aria-checked')).toBe('false');
  await fault.selectOption('Refuses commands');
  await lock.press('Enter');
  await phone.sees(REFUSED);
  // After a refusal neither side may be locked. Both are compared in one go, once the message is
  // there.
  expect([await lock.getAttribute('aria-checked'), await isLocked.isChecked()]).toEqual(['false', false]);
  await fault.selectOption('None');

  await phone.tap('Power');
  const slider = page.getByRole('slider', { name: 'Power', exact: true });
  const level = () => slider.getAttribute('aria-valuenow');
  // A page takes no touch in its first moment.
  await slider.click({ trial: true });
  const { x, y } = (await slider.boundingBox()) ?? { x: 0, y: 0 };
  // The drag starts 150 pixels below the slider's upper edge and ends 100 above it, in five steps,
  // so that the page receives moves in between. The new value shows while the button is still
  // down.
  await page.mouse.move(x + 40, y + 150);
  await page.mouse.down();
  await page.mouse.move(x + 40, y - 100, { steps: 5 });
  await phone.sees('6.5w');
  await page.mouse.up();
  await device.getByText('Power 6.5 W').waitFor();

  await fault.selectOption('Refuses commands');
  await phone.tap('Smooth');
  await phone.waitForScreen(REFUSED);
  // The slider counts in tenths of a watt: 65 means 6.5 W. The refused preset must leave it at the
  // value set by the drag.
  await expect.poll(level).toBe('65');
  await fault.selectOption('None');
  // Likewise 40 on the device appears as 4w, and the Balanced preset below gives 5.5 W, or 55.
  await device.getByLabel(/^Power \d/).fill('40');
  await phone.sees('4w');
  await phone.tap('Balanced');
  await device.getByText('Power 5.5 W').waitFor();
  await expect.poll(level).toBe('55');
});

it('saves the battery once it falls to the chosen level', async () => {
  const { phone, device } = await openPairedPhone();
  const { page } = phone;
  await phone.tap('Battery');
  // The first visit shows an introduction. Going back closes it and leaves the battery page open.
  await page.getByRole('button', { name: 'Next' }).waitFor();
  await phone.back();
  const saver = page.getByRole('switch', { name: 'Battery saver' });
  const lowPower = page.getByRole('switch', { name: 'Low power' });
  await saver.click();
  await phone.tap(/^Lower the power when/);
  const wheel = page.getByRole('spinbutton', { name: 'Battery saver' });
  // Wheel events go to whatever lies under the pointer, so it has to rest on the spinbutton first.
  await wheel.hover();
  await page.mouse.wheel(0, 100);
  await expect.poll(() => wheel.getAttribute('aria-valuetext')).toBe('25%');
  await phone.tap('Save');
  // The dialog has to be gone before the next line reads the switch, because that line does not
  // wait.
  await phone.doesNotSee('Below this level your device will use less power and last longer.');
  expect(await lowPower.getAttribute('aria-checked')).toBe('false');

  // The level was set to 25%, so 24 is the first whole number below it, and low power comes on by
  // itself.
  await device.getByLabel(/^Battery \d/).fill('24');
  await expect.poll(() => lowPower.getAttribute('aria-checked')).toBe('true');
  // Switching off low power asks back. Keeping it leaves both switches on, while the other answer
  // turns off the saver and low power together.
  await lowPower.click();
  await phone.tap('Keep it on');
  await expect.poll(() => lowPower.getAttribute('aria-checked')).toBe('true');
  await lowPower.click();
  await phone.tap('Turn off battery saver');
  await expect.poll(() => saver.getAttribute('aria-checked')).toBe('false');
  await expect.poll(() => lowPower.getAttribute('aria-checked')).toBe('false');
});
