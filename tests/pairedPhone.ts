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

/** Takes a new phone to the home of a signed-in user without a device. */
export async function signInAnna(phone: Phone) {
  await chooseMarket(phone);
  await phone.tap('Log in');
  await logIn(phone, anna);
  await enterPin(phone, anna.pin);
  await phone.tap('Unlock');
  await phone.tap('Continue');
}

/** Takes a new phone to the home of a signed-in user with a Zandor. */
export async function pairZandor(phone: Phone) {
  await signInAnna(phone);
  await phone.tap('Pair your device');
  await phone.tap('Zandor');
  await phone.tap('My device is awake');
  await phone.tap('The light is blinking');
  await phone.tap('Zandor A3D0');
  await phone.page.getByText('Your device is paired').waitFor({ timeout: 60_000 });
  await phone.tap('Not now');
}

/** The same, and beside the phone the panel that holds the device in the hand. */
export async function openPairedPhone() {
  const phone = await openPhone({ viewport: { width: 1100, height: 900 }, storage: { permissions } });
  await pairZandor(phone);
  await phone.page.getByRole('heading', { name: 'Zandor A3D0' }).waitFor();
  const device = phone.page.locator('#panel details', { hasText: 'Zandor A3D0' }).last();
  await device.locator('summary').click();
  return { phone, device };
}
