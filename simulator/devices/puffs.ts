import type { Links } from './links';
import type { Replies } from './replies';
import { isSaving } from './reports';
import type { LogRecord, PuffRecord, SimulatedDevice } from './simulatedDevice';
import type { World } from './world';

const POD_MILLILITRES = 2;
const PUFFS_PER_PERCENT = 3;
const REST_MS = 800;
/** A device that was paired a moment ago waits until the app knows it. */
const REST_AFTER_PAIRING_MS = 8000;
const COUNTER_STEPS = 5;
const COUNTER_MS = 300;
/** Nothing tells a device what the app has stored: it keeps its records until the link has lasted this long. */
const PROVEN_MS = 60_000;
const UNSET_CLOCK = 'Sun Feb 07 06:28:15 GMT+0000 2106';

function writeTime(time: number): string {
  const [weekday, month, day, year, hours, zone] = String(new Date(time)).split(' ');
  return `${weekday} ${month} ${day} ${hours} ${zone} ${year}`;
}

export const canPuff = ({ level, locked }: SimulatedDevice): boolean => level > 0 && !locked;

function powerOf(device: SimulatedDevice): number {
  const chosen = device.autotuneOn && device.pod ? device.pod.heatingPower : device.cloudLevel;
  return isSaving(device) ? Math.min(chosen, device.lowPowerLevel) : chosen;
}

const podFieldsOf = ({ pod }: SimulatedDevice) =>
  pod && {
    uid: pod.uid,
    sku: pod.sku,
    apiVersion: 1,
    assembly: 'A1',
    manufactureDate: '2024/08/09',
    capacity: POD_MILLILITRES,
    remainingCapacity: pod.remainingVolume,
    liquidRemaining: pod.remainingVolume,
    nicotineStrength: pod.nicotineStrength,
    heatingPower: pod.heatingPower,
    podPuffCount: pod.puffCount,
    flavourGroup: 0,
  };

export function createPuffs(world: World, links: Links, replies: Replies) {
  const timeOf = ({ hasClock }: SimulatedDevice) => (hasClock ? writeTime(world.clock.now()) : UNSET_CLOCK);

  function takePuff(device: SimulatedDevice): PuffRecord {
    const { deviceAddress, pod } = device;
    const puffCount = device.puffCount + 1;
    const isTiring = puffCount % PUFFS_PER_PERCENT === 0;
    const used = pod && {
      ...pod,
      puffCount: pod.puffCount + 1,
      remainingVolume: Math.max(pod.remainingVolume - Number(isTiring), 0),
    };
    const puff: PuffRecord = {
      count: puffCount,
      deviceAddress,
      timestamp: timeOf(device),
      duration: 1200 + ((puffCount * 370) % 1900),
      powerLevel: powerOf(device),
      ...podFieldsOf({ ...device, pod: used }),
    };
    const level = device.level - Number(isTiring);
    const hasClock = device.hasClock && level > 0;
    world.update(deviceAddress, { puffCount, pod: used, level, hasClock, puffs: [...device.puffs, puff] });
    return puff;
  }

  async function forget(deviceAddress: string, last: PuffRecord | undefined) {
    const link = links.get(deviceAddress);
    if (!link || !last || !(await links.holds(link, PROVEN_MS))) return;
    const puffs = world.find(deviceAddress)?.puffs ?? [];
    world.update(deviceAddress, { puffs: puffs.filter(({ count }) => count > last.count) });
  }

  function deliver(deviceAddress: string, data: readonly PuffRecord[], isHistory: boolean) {
    world.emit('onLivePuffData', { deviceAddress, data: data.map((puff) => ({ ...puff })), isHistory });
    void forget(deviceAddress, data.at(-1));
  }

  function deliverLogs(deviceAddress: string) {
    const data = world.find(deviceAddress)?.logs ?? [];
    if (data.length === 0) return;
    world.update(deviceAddress, { logs: [] });
    world.emit('onLiveLogData', { deviceAddress, data, isHistory: true });
  }

  return {
    /** Takes puffs, one after the other, until the device has had enough. */
    puff(deviceAddress: string, times = 1): void {
      const before = world.find(deviceAddress);
      const taken: PuffRecord[] = [];
      for (let turn = 0; turn < times; turn += 1) {
        const device = world.find(deviceAddress);
        if (device && canPuff(device)) taken.push(takePuff(device));
      }
      if (!before || taken.length === 0) return;
      if (links.get(deviceAddress)?.history === 'handed over') deliver(deviceAddress, taken, false);
      replies.tellBattery(before);
      if (before.pod) replies.tell(deviceAddress, 'pod');
      links.review();
    },

    /** Hands over what the device has kept while the phone was away. */
    async sync(deviceAddress: string): Promise<void> {
      const link = links.get(deviceAddress);
      if (link?.history !== 'kept') return;
      link.history = 'syncing';
      if (!(await links.holds(link, link.isBondedAnew ? REST_AFTER_PAIRING_MS : REST_MS))) return;
      const numPuffsToSync = world.find(deviceAddress)?.puffs.length ?? 0;
      if (numPuffsToSync > 0) {
        world.emit('onStartPuffHistorySync', { deviceAddress, numPuffsToSync });
        for (let step = 1; step <= COUNTER_STEPS; step += 1) {
          if (!(await links.holds(link, COUNTER_MS))) return;
          const puffRecordsCounter = Math.ceil((numPuffsToSync * step) / COUNTER_STEPS);
          world.emit('onPuffRecordsCounter', { deviceAddress, puffRecordsCounter });
        }
        // Puffs that were taken meanwhile go along.
        deliver(deviceAddress, world.find(deviceAddress)?.puffs ?? [], true);
      }
      link.history = 'handed over';
      deliverLogs(deviceAddress);
    },

    /** The device notices something wrong with itself. */
    reportError(deviceAddress: string, eventCode: number, eventCodeDescription: string): void {
      const device = world.find(deviceAddress);
      if (!device) return;
      const entry: LogRecord = {
        deviceAddress,
        eventType: 1,
        eventTypeDescription: 'Error',
        eventCode,
        eventCodeDescription,
        eventData: '',
        eventTimestamp: timeOf(device),
        eventCount: 1,
      };
      if (links.get(deviceAddress)?.isReady) world.emit('onLiveLogData', { ...entry, errorBanner: true });
      else world.update(deviceAddress, { logs: [...device.logs, entry] });
    },
  };
}

export type Puffs = ReturnType<typeof createPuffs>;
