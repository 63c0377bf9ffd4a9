/*
 * Takes puffs on a device, keeps their records and hands them to the phone. A new puff is stored
 * on the device first, and goes out live only when the link has already handed over its history;
 * otherwise it waits for sync, which sends everything in one go. Delivery does not delete anything
 * by itself: forget does so after the link has held long enough. Past use is stored as spans,
 * which are turned into puffs when a sync needs them.
 */
import type { DeviceLog, DevicePuff } from '#platform/deviceEvents';
import { writeDeviceTime } from './deviceTime';
import type { Links } from './links';
import { countPuffs, type PastUse, puffsOf } from './pastUse';
import { podFieldsOf } from './pods';
import type { Replies } from './replies';
import { isSaving } from './reports';
import type { Signals } from './signals';
import type { SimulatedDevice } from './simulatedDevice';
import type { World } from './world';

const PUFFS_PER_PERCENT = 3;
const REST_MS = 800;
/** A device that was paired a moment ago waits until the app knows it. */
const REST_AFTER_PAIRING_MS = 8000;
const STEP_PUFFS = 1000;
const COUNTER_STEPS = 5;
const COUNTER_MS = 300;
/** Nothing tells a device what the app has stored: it keeps its records until the link has lasted this long. */
const PROVEN_MS = 60_000;
const DAY_MS = 86_400_000;

export const canPuff = ({ level, locked, isInDfu }: SimulatedDevice): boolean =>
  level > 0 && !locked && !isInDfu;

function powerOf(device: SimulatedDevice): number {
  // Autotune follows the pod only while there is one. Saving can lower the power but not raise it:
  // a pod at 55 with a low power level of 40 gives 40.
  const chosen = device.autotuneOn && device.pod ? device.pod.heatingPower : device.cloudLevel;
  return isSaving(device) ? Math.min(chosen, device.lowPowerLevel) : chosen;
}

export function createPuffs(world: World, links: Links, replies: Replies, signals: Signals) {
  const timeOf = ({ hasClock }: SimulatedDevice) => writeDeviceTime(hasClock ? world.clock.now() : null);

  function takePuff(device: SimulatedDevice): DevicePuff {
    const { deviceAddress, pod } = device;
    const puffCount = device.puffCount + 1;
    // Battery and pod each lose one percent on every third puff: puff 9 takes a level of 82 to 81,
    // puffs 10 and 11 leave it there.
    const isTiring = puffCount % PUFFS_PER_PERCENT === 0;
    const used = pod && {
      ...pod,
      puffCount: pod.puffCount + 1,
      remainingVolume: Math.max(pod.remainingVolume - Number(isTiring), 0),
    };
    const puff: DevicePuff = {
      count: puffCount,
      deviceAddress,
      timestamp: timeOf(device),
      duration: 1200 + ((puffCount * 370) % 1900),
      powerLevel: powerOf(device),
      ...podFieldsOf(used),
    };
    const level = device.level - Number(isTiring);
    // A battery that runs empty takes the clock with it, and timeOf then has no time to write. The
    // last puff still has its time, as it was stamped above.
    const hasClock = device.hasClock && level > 0;
    const date = new Date(world.clock.now()).toDateString();
    // The count starts again at 1 when the stored date is not today's.
    const today = { date, puffs: (device.today.date === date ? device.today.puffs : 0) + 1 };
    world.update(deviceAddress, {
      puffCount,
      pod: used,
      level,
      hasClock,
      today,
      puffs: [...device.puffs, puff],
    });
    return puff;
  }

  function showPuffs(device: SimulatedDevice, taken: readonly DevicePuff[]): void {
    const { deviceAddress, usageGoal, runCycle, today } = device;
    // True only for the series that crosses the goal: with a goal of 10, going from 8 to 11
    // reminds, and going on from 11 does not.
    const isAtLimit = today.puffs >= usageGoal && today.puffs - taken.length < usageGoal;
    if (runCycle === 1 && isAtLimit) signals.remindOfLimit(device);
    else signals.play(deviceAddress, { says: 'Puff', light: true }, taken.at(-1)?.duration ?? 0);
  }

  // Keyed by the span object itself, so the same object has to stay in device.past for its puffs
  // to be found; a forgotten span frees them.
  const workedOut = new WeakMap<PastUse, readonly DevicePuff[]>();

  /** In small steps, since the app runs in the same page as the device. */
  async function workOutPast(deviceAddress: string): Promise<void> {
    const device = world.find(deviceAddress);
    for (const use of device?.past ?? []) {
      if (!device || workedOut.has(use)) continue;
      const puffs: DevicePuff[] = [];
      for (const puff of puffsOf(device, use)) {
        puffs.push(puff);
        // Gives the page a turn after each 1000 puffs.
        if (puffs.length % STEP_PUFFS === 0) await world.wait(0);
      }
      workedOut.set(use, puffs);
    }
  }

  /** Everything that the phone may not have yet, in the order of its counter. */
  function kept(deviceAddress: string): DevicePuff[] {
    const device = world.find(deviceAddress);
    if (!device) return [];
    // A span that is not worked out yet is expanded on the spot. Sorting is needed because puffs
    // taken between two spans have counters between theirs.
    const past = device.past.flatMap((use) => workedOut.get(use) ?? [...puffsOf(device, use)]);
    return [...past, ...device.puffs].sort((one, other) => one.count - other.count);
  }

  async function forget(deviceAddress: string, last: DevicePuff | undefined) {
    const link = links.get(deviceAddress);
    // The very same link must hold for the whole time. If it breaks earlier the records stay, and
    // the next sync sends them again.
    if (!link || !last || !(await links.holds(link, PROVEN_MS))) return;
    // Read only after the wait, so puffs taken meanwhile are kept: their counters are higher than
    // the last one delivered. A span goes as a whole, judged by its first counter.
    const { puffs = [], past = [] } = world.find(deviceAddress) ?? {};
    world.update(deviceAddress, {
      puffs: puffs.filter(({ count }) => count > last.count),
      past: past.filter(({ firstCount }) => firstCount > last.count),
    });
  }

  function deliver(deviceAddress: string, data: readonly DevicePuff[], isHistory: boolean) {
    // Listeners get copies, so that changing a puff does not change the record on the device.
    world.emit('onLivePuffData', { deviceAddress, data: data.map((puff) => ({ ...puff })), isHistory });
    void forget(deviceAddress, data.at(-1));
  }

  function deliverLogs(deviceAddress: string) {
    const data = world.find(deviceAddress)?.logs ?? [];
    if (data.length === 0) return;
    // Unlike puffs, logs are dropped as soon as they go out.
    world.update(deviceAddress, { logs: [] });
    world.emit('onLiveLogData', { deviceAddress, data: [...data], isHistory: true });
  }

  async function sync(deviceAddress: string): Promise<void> {
    const link = links.get(deviceAddress);
    // Lets one sync run per link. A sync cut short leaves its link at 'syncing', but the next link
    // starts at 'kept' again.
    if (link?.history !== 'kept') return;
    link.history = 'syncing';
    if (!(await links.holds(link, link.isBondedAnew ? REST_AFTER_PAIRING_MS : REST_MS))) return;
    await workOutPast(deviceAddress);
    // Working out the past may have given up its turn, and the link may have broken in that time.
    if (links.get(deviceAddress) !== link) return;
    const numPuffsToSync = kept(deviceAddress).length;
    if (numPuffsToSync > 0) {
      world.emit('onStartPuffHistorySync', { deviceAddress, numPuffsToSync });
      for (let step = 1; step <= COUNTER_STEPS; step += 1) {
        if (!(await links.holds(link, COUNTER_MS))) return;
        // For 12 puffs the counter shows 3, 5, 8, 10 and 12.
        const puffRecordsCounter = Math.ceil((numPuffsToSync * step) / COUNTER_STEPS);
        world.emit('onPuffRecordsCounter', { deviceAddress, puffRecordsCounter });
      }
      // Puffs that were taken meanwhile go along.
      deliver(deviceAddress, kept(deviceAddress), true);
    }
    // Nothing is awaited between reading the kept puffs and this line, so no puff can miss both
    // the history and the live delivery.
    link.history = 'handed over';
    deliverLogs(deviceAddress);
  }

  return {
    kept,

    /** Takes puffs, one after the other, until the device has had enough. */
    puff(deviceAddress: string, times = 1): void {
      const before = world.find(deviceAddress);
      const taken: DevicePuff[] = [];
      for (let turn = 0; turn < times; turn += 1) {
        // Looked up anew each turn, because the puff before may have emptied the battery and ended
        // the series.
        const device = world.find(deviceAddress);
        if (device && canPuff(device)) taken.push(takePuff(device));
      }
      const after = world.find(deviceAddress);
      if (!before || !after || taken.length === 0) return;
      showPuffs(after, taken);
      if (links.get(deviceAddress)?.history === 'handed over') deliver(deviceAddress, taken, false);
      replies.tellBattery(before);
      if (before.pod) replies.tell(deviceAddress, 'pod');
      // Comes last, since it closes the link of a device that has just run empty, and the reports
      // above need that link.
      links.review();
    },

    /** Hands over what the device has kept while the phone was away. */
    sync,

    /** As if the device had been used every day until now, with the phone at home. */
    spendDays(deviceAddress: string, days: number): void {
      const device = world.find(deviceAddress);
      if (!device?.hasClock) return;
      const to = world.clock.now();
      // The span reserves its counters at once: after puff 40, a span of 300 puffs gets 41 to 340,
      // and the next live puff is 341.
      const use: PastUse = { from: to - days * DAY_MS, to, firstCount: device.puffCount + 1 };
      world.update(deviceAddress, {
        puffCount: device.puffCount + countPuffs(use),
        past: [...device.past, use],
      });
      const link = links.get(deviceAddress);
      // A sync under way reads the device at its end and takes the span along. Only a finished one
      // has to be set back to 'kept' and run again.
      if (link?.history !== 'handed over') return;
      link.history = 'kept';
      void sync(deviceAddress);
    },

    /** The device notices something wrong with itself. */
    reportError(deviceAddress: string, eventCode: number, eventCodeDescription: string): void {
      const device = world.find(deviceAddress);
      if (!device) return;
      const entry: DeviceLog = {
        deviceAddress,
        eventType: 1,
        eventTypeDescription: 'Error',
        eventCode,
        eventCodeDescription,
        eventData: '',
        eventTimestamp: timeOf(device),
        eventCount: 1,
      };
      // Without a ready link the entry waits on the device until deliverLogs sends it at the end
      // of a sync.
      if (links.get(deviceAddress)?.isReady) world.emit('onLiveLogData', { ...entry, errorBanner: true });
      else world.update(deviceAddress, { logs: [...device.logs, entry] });
    },
  };
}

export type Puffs = ReturnType<typeof createPuffs>;
