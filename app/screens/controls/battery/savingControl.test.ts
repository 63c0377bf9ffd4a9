/*
 * Runs the saving control against a fake device held in local variables, and checks the commands
 * that it sends and the state that it shows. The fake keeps two sources apart, as the control
 * does: info answers getCloudInfo, while the record supplies the battery level, the cloud level
 * and the threshold. A command that is taken changes both, so the control's refresh afterwards
 * sees the effect. The expected levels rest on DEFAULT_CLOUD_CONFIG.
 */
import { expect, it } from 'vitest';
import { DEFAULT_CLOUD_CONFIG } from '#app/foundation/cloudConfig';
import { fail, ok } from '#app/foundation/resultPair';
import type { DeviceRecord } from '#app/foundation/store/records';
import type { Saving, SavingCommand } from './saving';
import { createSavingControl } from './savingControl';

/** A device that does as it is told, unless it refuses. */
function open(given: Partial<DeviceRecord>, { refuses = false, mayEndSaver = true } = {}) {
  // At level 80 the default threshold of 20 leaves the saver idle; a test that wants it at work
  // passes a lower level.
  let device: DeviceRecord = { deviceAddress: 'A', type: 'Zarq3', cloudLevel: 55, level: 80, ...given };
  const info = {
    batterySavingOn: Number(device.batterySavingOn ?? false),
    batterySavingEnabled: Number(device.batterySavingEnabled ?? false),
    manualLowPowerMode: 0,
  };
  const commands: SavingCommand[] = [];
  const mirrored: Saving[] = [];
  let shown: Saving | undefined;
  const control = createSavingControl({
    device: () => device,
    config: DEFAULT_CLOUD_CONFIG,
    // Hands out a copy, so an answer already given does not change with the next command.
    getCloudInfo: async () => ok({ ...info }),
    setCloudInfo: async (...command) => {
      // Recorded before the refusal, so a test can also see what was sent in vain.
      commands.push(command);
      if (refuses) return fail('no');
      const [, , cloudLevel, enabled, threshold, , , isManual] = command;
      // Worked out anew from level and threshold, not taken from the command's last flag: at level
      // 22 a threshold of 20 gives false, one of 25 gives true.
      const isSaving = isManual || (enabled === 1 && (device.level ?? 0) < threshold);
      Object.assign(info, {
        batterySavingEnabled: enabled,
        manualLowPowerMode: Number(isManual),
        batterySavingOn: Number(isSaving),
      });
      // Replaces the record instead of changing it: the control still reads the old cloudLevel
      // from its earlier record after the command, to keep it as previousCloudLevel.
      device = { ...device, cloudLevel, batterySavingThresholdValue: threshold };
      return ok(true);
    },
    updateDevice: (changes) => {
      device = { ...device, ...changes };
    },
    mirrorSaver: async (saving) => void mirrored.push(saving),
    askToEndSaver: async () => mayEndSaver,
    show: (saving) => {
      shown = saving;
    },
  });
  return { control, commands, mirrored, shown: () => shown, device: () => device };
}

it('lowers the power and brings back the one from before', async () => {
  const { control, commands, shown } = open({});
  expect(await control.setLowPower(true)).toBe(true);
  expect(shown()?.isLowPower).toBe(true);
  await control.setLowPower(false);
  expect(shown()?.isLowPower).toBe(false);
  // The first command lowers 55 to 25 and the record keeps 55; the second finds manual low power
  // on and sends that 55 again.
  expect(commands).toEqual([
    ['Zarq3', 'A', 25, 0, 20, 25, false, true, true],
    ['Zarq3', 'A', 55, 0, 20, 25, false, false, false],
  ]);
});

it.each([
  [30, 30],
  [50, 35],
  [undefined, 35],
])('lowers a Zandor at %s to %s', async (cloudLevel, lowered) => {
  // The result is the smaller of the current level and 35, so 30 stays 30; with no level known it
  // is 35.
  const { control, commands } = open({ type: 'Cumbrel', cloudLevel });
  await control.setLowPower(true);
  expect(commands[0]?.[2]).toBe(lowered);
});

it('switches the saver and moves its threshold at the power that is chosen', async () => {
  const { control, commands, mirrored, shown, device } = open({ level: 22 });
  await control.setSaver(true);
  expect(shown()).toEqual({ isLowPower: false, isSaverOn: true, threshold: 20 });
  await control.setThreshold(25);
  expect(shown()).toEqual({ isLowPower: true, isSaverOn: true, threshold: 25 });
  // Changes the current record in place, as if another power had been chosen meanwhile; the last
  // command must then carry 35 and not 55.
  Object.assign(device(), { cloudLevel: 35 });
  await control.setSaver(false);
  expect(commands.map(([, , level, enabled, threshold]) => [level, enabled, threshold])).toEqual([
    [55, 1, 20],
    [55, 1, 25],
    [35, 0, 25],
  ]);
  expect(mirrored.map(({ isSaverOn }) => isSaverOn)).toEqual([true, true, false]);
});

it('asks before it ends a saver that is at work', async () => {
  const saver = { level: 10, batterySavingEnabled: true, batterySavingOn: true };
  const kept = open(saver, { mayEndSaver: false });
  expect(await kept.control.setLowPower(false)).toBeNull();
  expect(kept.commands).toEqual([]);

  // Low power was the saver's doing and not manual, so the current 35 is sent and the older 65 is
  // ignored.
  const ended = open({ ...saver, cloudLevel: 35, previousCloudLevel: 65 });
  expect(await ended.control.setLowPower(false)).toBe(true);
  expect(ended.commands[0]?.[2]).toBe(35);
  expect(ended.shown()).toMatchObject({ isLowPower: false, isSaverOn: false });
});

it('keeps and reports nothing that the device refused', async () => {
  const { control, mirrored, shown, device } = open({}, { refuses: true });
  expect(await control.setLowPower(true)).toBe(false);
  expect(await control.setSaver(true)).toBe(false);
  // The refresh that precedes each command has already shown this state, so it is defined although
  // both changes failed.
  expect(shown()).toEqual({ isLowPower: false, isSaverOn: false, threshold: 20 });
  expect(mirrored).toEqual([]);
  expect(device().previousCloudLevel).toBeUndefined();
});
