import { systemAlerts } from './alerts';
import { createPhoneSwitch } from './phoneSwitch';
import { openSystemSettings } from './systemSettings';

export type BluetoothState = 'PoweredOn' | 'PoweredOff' | 'Unauthorized';

const state = createPhoneSwitch<BluetoothState>('bluetooth', 'PoweredOn');

export const bluetoothAdapter = {
  getState: async (): Promise<BluetoothState> => state.get(),
  subscribe: (listener: (state: BluetoothState) => void): (() => void) => state.subscribe(listener),
  async enable(): Promise<boolean> {
    if (state.get() === 'PoweredOn') return true;
    if (state.get() === 'Unauthorized') return false;
    if (!(await systemAlerts.ask('DOZIZU wants to turn on Bluetooth.', 'Allow', 'Deny'))) return false;
    state.set('PoweredOn');
    return true;
  },
  openSettings: (): void => openSystemSettings(),
};

export const bluetoothControl = { state: state.get, setState: state.set, subscribe: state.subscribe };
