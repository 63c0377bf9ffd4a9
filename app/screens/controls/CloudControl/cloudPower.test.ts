import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DEFAULT_CLOUD_CONFIG } from '#app/foundation/cloudConfig';
import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import type { DeviceRecord } from '#app/foundation/store/records';
import { type CloudCommand, createCloudPower } from './cloudPower';
import { modeOf } from './presets';
import { SLIDER_HEIGHT, sliderScale } from './sliderScale';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const settled = () => vi.advanceTimersByTimeAsync(0);

/** A device at 5.5 W; what it is sent waits until the test answers. */
function openControl(info = { cloudLevel: 55, batterySavingEnabled: 1, batterySavingThresholdValue: 30 }) {
  const device: DeviceRecord = { deviceAddress: 'A', type: 'Cumbrel', cloudLevel: 55 };
  const answers: ((pair: ResultPair<unknown>) => void)[] = [];
  const commands: CloudCommand[] = [];
  const told: string[] = [];
  let shown = 55;
  const power = createCloudPower({
    device: () => device,
    lowPowerLevel: 25,
    getCloudInfo: async () => ok(info),
    setCloudInfo: (...command) => {
      commands.push(command);
      return new Promise((resolve) => answers.push(resolve));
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
    void power.finish();
    return settled();
  };
  return { power, commands, answers, told, report, pick, shown: () => shown };
}

it('sends a choice once and leaves the battery saver as the device has it', async () => {
  const { power, commands, answers, told, report, pick, shown } = openControl();
  await pick(55);
  expect(commands).toEqual([]);
  power.choose(57);
  power.choose(60);
  void power.finish();
  await settled();
  expect(commands).toEqual([['Cumbrel', 'A', 60, 1, 30, 25, true, false]]);
  answers[0]?.(ok(true));
  await settled();
  report(60);
  expect([shown(), told]).toEqual([60, ['taken 60']]);
  void power.finish();
  await settled();
  expect(commands).toHaveLength(1);
});

it.each([
  ['refuses', async (answer: (pair: ResultPair<unknown>) => void) => answer(fail('no'))],
  ['stays silent', () => vi.advanceTimersByTimeAsync(10_000)],
])('goes back to what the device holds when it %s, and believes a later report', async (_, end) => {
  const { commands, answers, told, report, pick, shown } = openControl();
  await pick(65);
  await end(answers[0] as (pair: ResultPair<unknown>) => void);
  await settled();
  expect([shown(), told]).toEqual([55, ['refused']]);
  report(65);
  expect(shown()).toBe(65);
  await pick(35);
  expect(commands.at(-1)?.[2]).toBe(35);
});

it('shows the last of two quick choices, whatever becomes of the first', async () => {
  const { answers, told, report, pick, shown } = openControl();
  await pick(65);
  await pick(35);
  answers[0]?.(ok(true));
  answers[1]?.(ok(true));
  await settled();
  report(65);
  expect(shown()).toBe(35);
  report(35);
  expect(shown()).toBe(35);

  await pick(60);
  await pick(40);
  answers[2]?.(fail('no'));
  await settled();
  expect([shown(), told]).toEqual([40, ['taken 65', 'taken 35']]);
});

it('follows the device, but not from under a finger', async () => {
  const { power, commands, report, shown } = openControl();
  report(45);
  expect(shown()).toBe(45);
  power.choose(50);
  report(35);
  expect(shown()).toBe(50);
  void power.finish();
  await settled();
  expect(commands.at(-1)?.[2]).toBe(50);
});

it('maps levels to heights within the range of the market', () => {
  const hidden = sliderScale(DEFAULT_CLOUD_CONFIG, 25);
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
