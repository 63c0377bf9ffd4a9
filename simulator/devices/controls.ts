import type { Links } from './links';
import { newPod } from './pods';
import type { Puffs } from './puffs';
import type { Replies } from './replies';
import type { Fault, Feature } from './simulatedDevice';
import type { World } from './world';

const READ_POD_MS = 700;
const CHARGE_MS = 2000;

/** What somebody can do with the devices in the hand. */
export function createControls(
  world: World,
  links: Links,
  replies: Replies,
  { puff, spendDays, reportError }: Puffs,
) {
  function setLevel(deviceAddress: string, level: number): void {
    const before = world.find(deviceAddress);
    if (!before) return;
    // Without power the device forgets the time.
    world.update(deviceAddress, { level, hasClock: before.hasClock && level > 0 });
    replies.tellBattery(before);
    links.review();
  }

  const chargers = new Map<string, () => void>();

  function charge(deviceAddress: string): void {
    const step = () => {
      const level = world.find(deviceAddress)?.level ?? 0;
      if (level < 100) setLevel(deviceAddress, level + 1);
      charge(deviceAddress);
    };
    chargers.set(deviceAddress, world.clock.after(CHARGE_MS, step));
  }

  function finishReading(deviceAddress: string): void {
    const pod = world.find(deviceAddress)?.pod;
    if (!pod || pod.isRead) return;
    world.update(deviceAddress, { pod: { ...pod, isRead: true } });
    replies.tell(deviceAddress, 'pod');
  }

  // Whatever was going on when the page was closed goes on.
  for (const { deviceAddress, isCharging } of world.devices()) {
    world.update(deviceAddress, { signal: null });
    finishReading(deviceAddress);
    if (isCharging) charge(deviceAddress);
  }

  return {
    puff,
    spendDays,
    reportError,
    setLevel,
    isConnected: (deviceAddress: string) => links.get(deviceAddress)?.isReady ?? false,
    setNear(deviceAddress: string, isNear: boolean): void {
      world.update(deviceAddress, { isNear });
      links.review();
    },
    setCharging(deviceAddress: string, isCharging: boolean): void {
      chargers.get(deviceAddress)?.();
      world.update(deviceAddress, { isCharging });
      replies.tell(deviceAddress, 'battery');
      if (isCharging) charge(deviceAddress);
    },
    setLocked(deviceAddress: string, locked: boolean): void {
      world.update(deviceAddress, { locked });
      replies.tell(deviceAddress, 'lock');
    },
    /** With the device's own button, in tenths of a watt. */
    setPower(deviceAddress: string, cloudLevel: number): void {
      world.update(deviceAddress, { cloudLevel });
      replies.tell(deviceAddress, 'cloud');
    },
    setSupported(deviceAddress: string, feature: Feature, isSupported: boolean): void {
      const others = world.find(deviceAddress)?.unsupported.filter((name) => name !== feature) ?? [];
      world.update(deviceAddress, { unsupported: isSupported ? others : [...others, feature] });
    },
    /** Without an article the pod is taken out. */
    setPod(deviceAddress: string, sku: string | null): void {
      const pod = sku ? newPod(sku, world.clock.now()) : null;
      world.update(deviceAddress, { pod });
      replies.tell(deviceAddress, 'pod');
      world.clock.after(READ_POD_MS, () => finishReading(deviceAddress));
    },
    setFault(deviceAddress: string, fault: Fault): void {
      world.update(deviceAddress, { fault });
      links.review();
    },
    dropLink: links.drop,
    /** Gives up an update that was cut off, and goes on with the firmware it has. */
    leaveDfu(deviceAddress: string): void {
      const isOpen = links.isOpen(deviceAddress);
      links.disconnect(deviceAddress);
      world.update(deviceAddress, { isInDfu: false });
      if (isOpen) void links.restart(deviceAddress);
    },
    /** As in the phone's Bluetooth settings. */
    forget(deviceAddress: string): void {
      links.letGo(deviceAddress);
      links.disconnect(deviceAddress);
      world.update(deviceAddress, { isBonded: false });
    },
    /** To be called when the phone's Bluetooth was switched. */
    onBluetoothChange: links.review,
  };
}
