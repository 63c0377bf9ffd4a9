/*
 * Joins the surroundings with the few operations that the simulated devices share: finding one,
 * changing one and waiting. The state stays in memory, which is read afresh on each call, so no
 * copy here can grow stale.
 */
import type { vindelEvents } from '#platform/deviceSdk';
import type { SimulatedDevice } from './simulatedDevice';

export type Clock = {
  now(): number;
  /** Gives the way to call it off. */
  after(milliseconds: number, run: () => void): () => void;
};

/** All that the devices have around them. */
export type Surroundings = {
  memory: { get(): readonly SimulatedDevice[]; set(devices: readonly SimulatedDevice[]): void };
  clock: Clock;
  emit: typeof vindelEvents.emit;
  isBluetoothOn(): boolean;
  /** Asks a service of the backend on behalf of a device. */
  askService(url: string, token: string, tenantId: string): Promise<Record<string, unknown>>;
  readFile(path: string): Promise<Uint8Array>;
};

export function createWorld(surroundings: Surroundings) {
  const { memory, clock } = surroundings;
  const find = (deviceAddress: string) =>
    memory.get().find((device) => device.deviceAddress === deviceAddress) ?? null;
  return {
    ...surroundings,
    devices: memory.get,
    find,
    // Puts a new object in place of the changed device, so one found earlier keeps its old values.
    // An unknown address changes no device.
    update(deviceAddress: string, changes: Partial<SimulatedDevice>): void {
      memory.set(
        memory
          .get()
          .map((device) => (device.deviceAddress === deviceAddress ? { ...device, ...changes } : device)),
      );
    },
    // Cannot be called off, as the canceller from the clock is dropped.
    wait: (milliseconds: number) => new Promise<void>((resolve) => clock.after(milliseconds, resolve)),
  };
}

export type World = ReturnType<typeof createWorld>;
