/*
 * Runs the power control against a simulated device, then checks the slider scale and the modes.
 * Each control test opens its own fake, whose commands stay pending until `answer` settles the
 * oldest one, so the test decides what happens while a command is under way. What the fake holds
 * and what the record says are separate objects and may differ.
 */
import { expect, it } from 'vitest';
import { DEFAULT_CLOUD_CONFIG } from '#app/foundation/cloudConfig';
import { fail, ok } from '#app/foundation/resultPair';
import type { DeviceRecord } from '#app/foundation/store/records';
import { type CloudCommand, createCloudPower } from './cloudPower';
import { modeOf } from './presets';
import { SLIDER_HEIGHT, sliderScale } from './sliderScale';

/**
 * A timer fires only after the promise callbacks already queued, so the control has run on to its
 * next real wait.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

/** A device at 5.5 W that takes at most 6 W; what it is sent waits until the test answers. */
function openControl() {
  const held = { cloudLevel: 55, batterySavingEnabled: 1, batterySavingThresholdValue: 30 };
  const device: DeviceRecord = { deviceAddress: 'A', type: 'Cumbrel', cloudLevel: 55 };
  const answers: (() => Promise<unknown>)[] = [];
  const commands: CloudCommand[] = [];
  const told: string[] = [];
  let shown = 55;
  const power = createCloudPower({
    device: () => device,
    lowPowerLevel: 25,
    getCloudInfo: async () => ok({ ...held }),
    setCloudInfo: (...command) => {
      commands.push(command);
      return new Promise((resolve) => {
        answers.push(() => {
          // 65 is refused and changes nothing; other levels are taken but capped, so 64 is held as
          // 60 while `onTaken` still tells of 64.
          const isTaken = command[2] !== 65;
          if (isTaken) held.cloudLevel = Math.min(command[2], 60);
          resolve(isTaken ? ok(true) : fail('no'));
          return settled();
        });
      });
    },
    show: (level) => {
      shown = level;
    },
    onTaken: (level) => told.push(`taken ${level}`),
    onRefused: () => told.push('refused'),
  });
  const report = (level: number) => {
    device.cloudLevel = level;
    power.follow();
  };
  const pick = (level: number) => {
    power.choose(level);
    // Not awaited, as it completes only after an answer that the test has yet to give.
    void power.finish();
    return settled();
  };
  const answer = async () => answers.shift()?.();
  return { power, commands, answer, told, report, pick, shown: () => shown };
}

it('sends a choice once and leaves the battery saver as the device has it', async () => {
  const { power, commands, answer, told, pick, shown } = openControl();
  // The device already holds 55 and the saver stays as it is, so no command is needed.
  await pick(55);
  expect(commands).toEqual([]);
  power.choose(57);
  power.choose(60);
  void power.finish();
  await settled();
  // Saver 1 and threshold 30 come from the reading, since the record has neither. The last flag is
  // false because 60 lies above the low power level of 25.
  expect(commands).toEqual([['Cumbrel', 'A', 60, 1, 30, 25, true, false]]);
  await answer();
  expect([shown(), told]).toEqual([60, ['taken 60']]);
  await pick(60);
  expect(commands).toHaveLength(1);
});

it.each([
  ['takes less than was asked', 64, 60, ['taken 64']],
  ['refuses', 65, 55, ['refused']],
])('shows what the device holds when it %s', async (_, wanted, held, reports) => {
  const { answer, told, pick, shown } = openControl();
  await pick(wanted);
  expect(shown()).toBe(wanted);
  await answer();
  expect([shown(), told]).toEqual([held, reports]);
});

it('sends of a held key the first and the last level, and ends with what the device has', async () => {
  const { commands, answer, told, report, pick, shown } = openControl();
  // The first pick is under way at once; 53, 52 and 51 are each overwritten while they wait, which
  // leaves 50.
  for (const level of [54, 53, 52, 51, 50]) void pick(level);
  await settled();
  await answer();
  // The command for 50 is still pending, so this report must not move the slider back.
  report(54);
  expect(shown()).toBe(50);
  await answer();
  expect(commands.map(([, , level]) => level)).toEqual([54, 50]);
  expect([shown(), told]).toEqual([50, ['taken 54', 'taken 50']]);
});

it('follows the device, but not from under a finger', async () => {
  const { power, report, shown } = openControl();
  report(45);
  expect(shown()).toBe(45);
  expect(power.hasChosen()).toBe(false);
  power.choose(50);
  // While the user is choosing, a report only changes the level to return to: 35 instead of 45.
  report(35);
  expect([shown(), power.hasChosen()]).toEqual([50, true]);
  power.giveUp();
  expect(shown()).toBe(35);
});

it('maps levels to heights within the range of the market', () => {
  const hidden = sliderScale(DEFAULT_CLOUD_CONFIG, 25);
  // 20 plus the margin of 5 meets the LOWPOWER value, so the scale starts at 25; 25 plus 5 does
  // not, and it starts at 35.
  const shown = sliderScale(DEFAULT_CLOUD_CONFIG, 20);
  expect([hidden.bottom, shown.bottom]).toEqual([35, 25]);
  for (const scale of [hidden, shown]) {
    expect(scale.zones.reduce((sum, zone) => sum + zone)).toBeCloseTo(SLIDER_HEIGHT);
    expect([scale.levelAt(-50), scale.levelAt(999)]).toEqual([scale.bottom, 65]);
    for (let level = scale.bottom; level <= 65; level += 1)
      expect(scale.levelAt(scale.heightOf(level))).toBe(level);
  }
  const modes = [20, 25, 26, 35, 36, 55, 56, 70].map((level) => modeOf(level, DEFAULT_CLOUD_CONFIG));
  expect(modes.join()).toBe('LOWPOWER,LOWPOWER,SMOOTH,SMOOTH,BALANCED,BALANCED,BOLD,BOLD');
});
