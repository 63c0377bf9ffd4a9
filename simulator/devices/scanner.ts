/*
 * Plays a scan in timed rounds and emits the devices it finds. The running variable holds the
 * token of the current scan, by which a loop notices after each wait that it was stopped or
 * replaced.
 */
import type { Links } from './links';
import type { World } from './world';

const ROUND_MS = 900;
const ROUNDS = 12;
const NEAREST_DBM = -42;
const STEP_DBM = 9;

/** Finds the devices of one model that are near and not connected, one more each round. */
export function createScanner(world: World, links: Links) {
  let running: object | null = null;

  const found = (profile: string, count: number) =>
    world
      .devices()
      .filter((device) => device.profile === profile && device.isNear && device.level > 0 && !device.isInDfu)
      .filter(({ deviceAddress }) => !links.isOpen(deviceAddress))
      .slice(0, count)
      .map(({ deviceAddress, deviceName, deviceColor, deviceTypeId }, place) => ({
        deviceAddress,
        deviceName,
        deviceRssi: NEAREST_DBM - place * STEP_DBM,
        deviceColor,
        deviceTypeId,
      }));

  function stop(): void {
    // Stopping twice, or without a scan, emits nothing.
    if (!running) return;
    running = null;
    world.emit('onScanStatusChange', { scanning: false });
  }

  return {
    async start(profile: string): Promise<void> {
      // A new object for each start: an older loop finds a token that is not its own and ends
      // silently.
      const scan = {};
      running = scan;
      world.emit('onScanStatusChange', { scanning: true });
      for (let round = 1; round <= ROUNDS; round += 1) {
        await world.wait(ROUND_MS);
        if (running !== scan) return;
        // Round 3 lists up to three devices, at -42, -51 and -60. With Bluetooth off the rounds go
        // on without results.
        const list = world.isBluetoothOn() ? found(profile, round) : [];
        if (list.length > 0) world.emit('onScanResult', list);
      }
      stop();
    },
    stop,
  };
}
