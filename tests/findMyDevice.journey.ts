/*
 * One journey tries two features on a single paired device, each in a helper of its own. The first
 * helper asks for consent, rings the device and checks the map; the second sets a daily limit and
 * uses it up. Each starts from the screen on which the pairing ends, so the first has to go back
 * there, with the device in reach again.
 */
import { expect, it } from 'vitest';
import { openPairedPhone } from './pairedPhone';

/**
 * The type is derived from the helper, so it follows when the helper returns something else.
 */
type Paired = Awaited<ReturnType<typeof openPairedPhone>>;

/** It remembers where the device was, once the user agrees, and makes it ring. */
async function findDevice({ phone, device }: Paired) {
  const { page, backend } = phone;
  // The log is filtered anew at each call, so the same function shows no look-up before consent
  // and exactly one after it.
  const lookUps = () => backend.requests().filter(({ path }) => path.includes('geocode'));
  const isRinging = device.locator('.device-signals [data-on]').first();
  const marker = page.getByRole('application').getByRole('button', { name: 'Zandor A3D0' });

  await phone.tap('Find my device');
  await page.getByRole('button', { name: 'Next' }).waitFor();
  await phone.back();
  await page.getByRole('button', { name: 'Turn on' }).waitFor();
  expect(lookUps()).toEqual([]);
  await phone.tap('Turn on');
  await marker.waitFor();
  await expect.poll(lookUps).toHaveLength(1);

  await phone.tap('Make it ring');
  await isRinging.waitFor();
  // The marker's position is noted while the device rings. The arrow key pressed next must not
  // move the map, so the same box is expected afterwards.
  const ringingAt = await marker.boundingBox();
  await page.getByRole('application').press('ArrowRight');
  await phone.tap('Found it');
  await page.getByRole('button', { name: 'Make it ring' }).waitFor();
  await isRinging.waitFor({ state: 'hidden' });
  expect(await marker.boundingBox()).toEqual(ringingAt);

  // Out of reach, the app falls back on the last known place, with its time and address.
  await device.getByLabel('In reach').uncheck();
  await phone.sees(/^Today at \d/);
  await phone.sees(/Berlin, Deutschland/);
  const place = await marker.boundingBox();
  // The map holds still for a second after the ringing began.
  const moveOn = async () => {
    await page.getByRole('application').press('ArrowRight');
    return (await marker.boundingBox())?.x;
  };
  // Each round of the poll presses the key again until the map gives way. Moving the view to the
  // right shifts the marker to the left, so its x has to become smaller.
  await expect.poll(moveOn).toBeLessThan(place?.x ?? 0);
  await device.getByLabel('In reach').check();
  await page.getByRole('button', { name: 'Make it ring' }).waitFor();
  await phone.back();
}

/** It counts today’s puffs against the limit that the device has taken. */
async function keepToLimit({ phone, device }: Paired) {
  const { page } = phone;
  const limit = page.getByRole('switch', { name: 'Alert me at my limit' });
  // Without the exact match the name would also fit the button for 10 puffs.
  const puff = device.getByRole('button', { name: 'Puff', exact: true });

  await phone.tap('Daily limit');
  await page.getByRole('button', { name: 'Next' }).waitFor();
  await phone.back();
  await limit.click();
  await page.getByRole('button', { name: 'Turn on' }).waitFor();
  // The refusal is tried first: the switch has to fall back to off, since the device has not taken
  // the limit.
  await device.getByLabel('Fault').selectOption('Refuses commands');
  await phone.tap('Turn on');
  await phone.sees('Your device didn’t make the change. Please try again.');
  await expect.poll(() => limit.getAttribute('aria-checked')).toBe('false');
  await device.getByLabel('Fault').selectOption('None');

  await limit.click();
  await phone.tap('Turn on');
  // With a limit of 2, the first puff shows 1 and the second reports the limit. Reaching it is
  // enough; it need not be exceeded.
  await phone.type('Puffs a day', '2');
  await phone.tap('Save');
  await phone.sees('2 puffs a day');
  await puff.click();
  await phone.sees(/^1$/);
  await puff.click();
  await phone.sees(/^Limit reached at/);

  await limit.click();
  await phone.tap('Turn off');
  await phone.doesNotSee('2 puffs a day');
  await expect.poll(() => limit.getAttribute('aria-checked')).toBe('false');
}

// One phone for both: pairing takes longer than either.
it('finds a device again, and has it watch the daily limit', async () => {
  const paired = await openPairedPhone();
  await findDevice(paired);
  await keepToLimit(paired);
}, 300_000);
