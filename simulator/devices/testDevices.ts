/*
 * Runs the simulated devices on a list in memory, with hurried timers and fixed answers from
 * Bluetooth and the service. Starting provides the SDK at once and records what it emits, so that
 * eventsOf can read it back. The memory comes from the caller and outlives closePage: handed to a
 * second start, it shows the devices as the first one left them.
 */
import type { DeviceEvents } from '#platform/deviceEvents';
import { provideDeviceSdk, vindelEvents } from '#platform/deviceSdk';
import { createDevices } from './createDevices';
import { newDevice, type SimulatedDevice } from './simulatedDevice';

/**
 * Shortens delays only, so 2500 ms pass in 50; now still gives real time.
 */
const TIMES_FASTER = 50;

type Memory = { get(): readonly SimulatedDevice[]; set(devices: readonly SimulatedDevice[]): void };

export function createMemory(...models: (Partial<SimulatedDevice> & { deviceAddress: string })[]): Memory {
  const plain = {
    deviceName: 'Test device',
    profile: 'Cumbrel',
    deviceTypeId: 1,
    deviceColor: 0,
    serialNumber: 'P-1',
    firmware: '1.2.3',
    level: 80,
  };
  // The model wins over the plain values, and firstName follows its deviceName unless it brings
  // its own.
  let devices: readonly SimulatedDevice[] = models.map((model) => ({
    ...newDevice({ ...plain, ...model }),
    ...model,
  }));
  return {
    get: () => devices,
    set(next) {
      devices = next;
    },
  };
}

/** One life of the page with these devices around it, in a hurry. */
export function startTestDevices(memory: Memory, files: Record<string, Uint8Array> = {}) {
  const reported: [event: string, payload: unknown][] = [];
  let isOpen = true;
  const { sdk, controls } = createDevices({
    memory,
    clock: {
      now: Date.now,
      after(milliseconds, run) {
        // Checked when the timer fires: one that is still pending at closePage runs nothing, and a
        // promise waiting for it stays unsettled.
        const timer = setTimeout(() => isOpen && run(), milliseconds / TIMES_FASTER);
        return () => clearTimeout(timer);
      },
    },
    emit(event, payload) {
      if (!isOpen) return;
      reported.push([event, payload]);
      vindelEvents.emit(event, payload);
    },
    isBluetoothOn: () => true,
    askService: async () => ({ verified: true }),
    readFile: async (path) => {
      const file = files[path];
      if (!file) throw new Error('There is no such file.');
      return file;
    },
  });
  provideDeviceSdk(sdk);
  return {
    sdk,
    controls,
    eventsOf: <Name extends keyof DeviceEvents>(name: Name) =>
      reported.filter(([event]) => event === name).map(([, payload]) => payload as DeviceEvents[Name]),
    closePage(): void {
      isOpen = false;
    },
  };
}
