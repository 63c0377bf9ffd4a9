import { seededAccounts } from '#simulator/backend/seed';
import { openPhone, type Phone } from './phone';
import { chooseMarket, enterPin, logIn } from './signIn';

const { anna } = seededAccounts;

/** Nothing asks for permission on the way. */
export const permissions = {
  notifications: 'granted',
  fineLocation: 'granted',
  coarseLocation: 'granted',
  bluetoothScan: 'granted',
  bluetoothConnect: 'granted',
};

/** Wide enough for the panel that holds the device in the hand. */
export const withPanel = { width: 1100, height: 900 };

/** Takes a new phone to the home of a signed-in user without a device. */
export async function signInAnna(phone: Phone) {
  await chooseMarket(phone);
  await phone.tap('Log in');
  await logIn(phone, anna);
  await enterPin(phone, anna.pin);
  await phone.tap('Unlock');
  await phone.tap('Continue');
}

/** From the home of somebody without a device. */
export async function pairFirstDevice(phone: Phone) {
  await phone.tap('Pair your device');
  await phone.tap('Zandor');
  await phone.tap('My device is awake');
  await phone.tap('The light is blinking');
  await phone.tap('Zandor A3D0');
  await phone.page.getByText('Your device is paired').waitFor({ timeout: 60_000 });
  await phone.tap('Not now');
}

/** Takes a new phone to the home of a signed-in user with a Zandor. */
export async function pairZandor(phone: Phone) {
  await signInAnna(phone);
  await pairFirstDevice(phone);
}

/** The device in the hand, opened in the panel beside the phone. */
export async function takeDevice({ page }: Phone) {
  await page.getByRole('heading', { name: 'Zandor A3D0' }).waitFor();
  const device = page.locator('#panel details', { hasText: 'Zandor A3D0' }).last();
  await device.locator('summary').click();
  return device;
}

/** Devices tell whole seconds, and only what is dated after the opt-in counts. */
export const passOptIn = ({ page }: Phone) => page.waitForTimeout(2000);

/** A phone with a Zandor, and beside it the panel that holds the device in the hand. */
export async function openPairedPhone() {
  const phone = await openPhone({ viewport: withPanel, storage: { permissions } });
  await pairZandor(phone);
  return { phone, device: await takeDevice(phone) };
}
