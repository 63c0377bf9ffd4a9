/*
 * Lets devices answer commands and report their state over a ready link. A command waits a moment,
 * is checked against the state of the device at that time, and gives its answer; the matching
 * reports follow as events a little later. Reads and writes both go through reply, so they share
 * its delays and failures.
 */
import type { Links } from './links';
import { isSaving, type ReportName, reportOf, reports } from './reports';
import type { Signals } from './signals';
import type { SimulatedDevice } from './simulatedDevice';
import type { World } from './world';

const ANSWER_MS = 80;
const ECHO_MS = 60;

/** How devices answer: after a moment, and when they can. */
export function createReplies(world: World, links: Links, signals: Signals) {
  function tell(deviceAddress: string, ...names: ReportName[]): void {
    const device = world.find(deviceAddress);
    // Reports without a ready link are dropped, not kept for later.
    if (!device || device.isInDfu || !links.get(deviceAddress)?.isReady) return;
    for (const name of names) reports[name].tell(world, device);
  }

  async function reply<Answer>(
    deviceAddress: string,
    answer: (device: SimulatedDevice) => Answer,
    ...echoes: ReportName[]
  ): Promise<Answer> {
    await world.wait(ANSWER_MS);
    // Looked up after the wait, so a link that breaks in the meantime makes the command fail.
    const device = world.find(deviceAddress);
    if (!device || !links.get(deviceAddress)?.isReady) throw new Error('The device is not connected.');
    if (device.isInDfu) throw new Error('The device waits for its firmware.');
    // This promise never settles, so whoever awaits it needs a time limit of their own.
    if (device.fault === 'silent') return new Promise<never>(() => undefined);
    if (device.fault === 'refusing') throw new Error('The device refuses the command.');
    const answered = answer(device);
    // The echo reads the device when it is sent, so it shows what a write has changed.
    if (echoes.length > 0) world.clock.after(ECHO_MS, () => tell(deviceAddress, ...echoes));
    return answered;
  }

  return {
    tell,
    /** The battery has changed, and with it perhaps whether the device saves power. */
    tellBattery(before: SimulatedDevice): void {
      const { deviceAddress } = before;
      const device = world.find(deviceAddress);
      tell(deviceAddress, 'battery');
      if (!device) return;
      if (isSaving(device) !== isSaving(before)) tell(deviceAddress, 'cloud', 'saving');
      const { maxBatteryThr } = device;
      // Reminds only on the way down through the threshold: at 20, going from 20 to 19 reminds,
      // and from 19 to 18 does not.
      if (device.level < maxBatteryThr && before.level >= maxBatteryThr) signals.remindOfBattery(device);
    },
    reply,
    read: <Name extends ReportName>(deviceAddress: string, name: Name) =>
      reply(deviceAddress, (device) => reportOf(name, device), name),
    write: <Changes extends Partial<SimulatedDevice>>(
      deviceAddress: string,
      changes: Changes,
      ...echoes: ReportName[]
    ) =>
      reply(
        deviceAddress,
        () => {
          world.update(deviceAddress, changes);
          return { deviceAddress, ...changes };
        },
        ...echoes,
      ),
  };
}

export type Replies = ReturnType<typeof createReplies>;
