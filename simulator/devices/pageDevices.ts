/*
 * Joins the simulated devices to the page they run in. Remembered state is merged into the
 * starting devices first, and only then does createDevices receive it, along with the page's
 * timers, fetch and the Bluetooth switch. What the devices emit goes out as SDK events, and
 * connection changes are also passed on through onLinkChange.
 */
import { vindelEvents } from '#platform/deviceSdk';
import { createEmitter } from '#platform/emitter';
import { files } from '#platform/files';
import { createPhoneSwitch } from '#platform/phoneSwitch';
import { bluetoothSwitch } from '#platform/switches';
import { createDevices } from './createDevices';
import { firstDevices } from './firstDevices';
import type { SimulatedDevice } from './simulatedDevice';

async function askService(url: string, token: string, tenantId: string) {
  const headers = { Authorization: token, 'X-tenant-id': tenantId };
  const response = await fetch(url, { method: 'POST', headers });
  if (!response.ok) throw new Error(`The service answered ${response.status}.`);
  return (await response.json()).data;
}

/** The devices as they were when the page was left. */
export const memory = createPhoneSwitch<readonly SimulatedDevice[]>('devices', []);

const remembered = memory.get();
// Remembered fields win over the starting ones. A starting device without a memory stays as
// listed, and a remembered one whose address is no longer listed is dropped.
memory.set(
  firstDevices.map((first) => ({
    ...first,
    ...remembered.find(({ deviceAddress }) => deviceAddress === first.deviceAddress),
  })),
);

const linkChanges = createEmitter<[]>();
export const onLinkChange = linkChanges.subscribe;

export const { sdk, controls } = createDevices({
  memory,
  clock: {
    now: Date.now,
    after(milliseconds, run) {
      const timer = setTimeout(run, milliseconds);
      return () => clearTimeout(timer);
    },
  },
  emit(event, payload) {
    vindelEvents.emit(event, payload);
    if (event === 'onConnectionStateChange') linkChanges.emit();
  },
  isBluetoothOn: () => bluetoothSwitch.get() === 'PoweredOn',
  askService,
  readFile: files.readBytes,
});

bluetoothSwitch.subscribe(controls.onBluetoothChange);
