/*
 * Sets a signal on a simulated device in the world and takes it off again when its time is up. The
 * reminders and the sample all go through play, which keeps in ends the way to call off the
 * running timer, so a device has one timer at most.
 */
import { BatteryRemindersAlertType, UsageAlertType } from '#app/foundation/devices';
import type { Signal, SimulatedDevice } from './simulatedDevice';
import type { World } from './world';

const ALERT_MS = 2500;
const SAMPLE_MS = 1200;

/** What a device does to be noticed; the panel shows it. */
export function createSignals(world: World) {
  // By device address, what calls off the timer of the signal now shown.
  const ends = new Map<string, () => void>();

  function stop(deviceAddress: string): void {
    ends.get(deviceAddress)?.();
    ends.delete(deviceAddress);
    world.update(deviceAddress, { signal: null });
  }

  function play(deviceAddress: string, signal: Signal, milliseconds: number): void {
    // Without this the timer of an earlier signal would cut the new one short: an alert played
    // 1000 ms after a sample would end at 1200 ms, not at 3500.
    ends.get(deviceAddress)?.();
    world.update(deviceAddress, { signal });
    ends.set(
      deviceAddress,
      world.clock.after(milliseconds, () => stop(deviceAddress)),
    );
  }

  return {
    play,
    stop,
    /** A level that was just set is shown once. */
    sample: (deviceAddress: string, signal: Omit<Signal, 'says'>) =>
      play(deviceAddress, { says: 'New setting', ...signal }, SAMPLE_MS),
    remindOfBattery({ deviceAddress, alertType }: SimulatedDevice): void {
      const { NoAlert, HapticOnly, SoundOnly } = BatteryRemindersAlertType;
      if (alertType === NoAlert) return;
      // Each exclusive type switches off the other channel; a type that is neither leaves both on.
      const signal = { light: true, sound: alertType !== HapticOnly, haptic: alertType !== SoundOnly };
      play(deviceAddress, { says: 'Low battery', ...signal }, ALERT_MS);
    },
    remindOfLimit({ deviceAddress, usageAlertType }: SimulatedDevice): void {
      const { HapticOnly, SoundOnly } = UsageAlertType;
      const signal = {
        light: true,
        sound: usageAlertType !== HapticOnly,
        haptic: usageAlertType !== SoundOnly,
      };
      play(deviceAddress, { says: 'Daily limit reached', ...signal }, ALERT_MS);
    },
  };
}

export type Signals = ReturnType<typeof createSignals>;
