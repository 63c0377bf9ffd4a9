/*
 * Presents the phone's Bluetooth switch as an adapter whose state can be read, watched and, with
 * the user's consent, turned on.
 */
import { systemAlerts } from './alerts';
import { bluetoothSwitch } from './switches';
import { openSystemSettings } from './systemSettings';

export type BluetoothState = 'PoweredOn' | 'PoweredOff' | 'Unauthorized';

export const bluetoothAdapter = {
  getState: async (): Promise<BluetoothState> => bluetoothSwitch.get(),
  subscribe: (listener: (state: BluetoothState) => void): (() => void) => bluetoothSwitch.subscribe(listener),
  async enable(): Promise<boolean> {
    if (bluetoothSwitch.get() === 'PoweredOn') return true;
    // Missing permission ends it before any question; consent below only moves the switch from off
    // to on.
    if (bluetoothSwitch.get() === 'Unauthorized') return false;
    if (!(await systemAlerts.ask('DOZIZU wants to turn on Bluetooth.', 'Allow', 'Deny'))) return false;
    bluetoothSwitch.set('PoweredOn');
    return true;
  },
  openSettings: (): void => openSystemSettings(),
};
