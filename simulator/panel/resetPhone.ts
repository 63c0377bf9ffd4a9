import { eraseStores } from '#platform/database';
import { forgetPhoneSwitches } from '#platform/phoneSwitch';

/** A phone as new, with the app just installed. The devices on the table stay as they are, and no longer know it. */
export async function resetPhone(): Promise<void> {
  const { controls, memory } = await import('#simulator/devices/pageDevices');
  for (const { deviceAddress } of memory.get()) controls.forget(deviceAddress);
  await eraseStores();
  forgetPhoneSwitches(['devices']);
  location.replace(location.pathname);
}
