import type { MarketCloudConfig } from '#app/device/cloudPresets';
import type { ResultPair } from '#app/foundation/resultPair';
import type { DeviceRecord } from '#app/foundation/store/records';
import {
  isLimited,
  lowPowerCommand,
  type Saving,
  type SavingCommand,
  saverCommand,
  savingOf,
} from './saving';

type CloudInfo = { batterySavingOn?: number; batterySavingEnabled?: number; manualLowPowerMode?: number };

type Surroundings = {
  /** The device as its record has it now. */
  device(): DeviceRecord;
  config: MarketCloudConfig;
  getCloudInfo(): Promise<ResultPair<CloudInfo>>;
  setCloudInfo(...command: SavingCommand): Promise<ResultPair<unknown>>;
  updateDevice(changes: Partial<DeviceRecord>): void;
  /** The backend keeps the saver's settings too. */
  mirrorSaver(saving: Saving): Promise<void>;
  /** The saver limits the device: may it be switched off? */
  askToEndSaver(): Promise<boolean>;
  show(saving: Saving): void;
};

/** Low power and battery saver; each change completes with whether the device has made it. */
export function createSavingControl(surroundings: Surroundings) {
  const { device, config, getCloudInfo, setCloudInfo, updateDevice, show } = surroundings;
  let held = savingOf(device());

  /** A device that does not answer is shown as it was. */
  async function refresh(): Promise<CloudInfo | null> {
    const [info] = await getCloudInfo();
    if (!info) return null;
    held = {
      isLowPower: info.batterySavingOn === 1,
      isSaverOn: info.batterySavingEnabled === 1,
      threshold: savingOf(device()).threshold,
    };
    show(held);
    return info;
  }

  async function changeSaver(change: Partial<Saving>): Promise<boolean> {
    const info = await refresh();
    if (!info) return false;
    const wanted = { ...held, ...change };
    const isManual = info.manualLowPowerMode === 1;
    const [, error] = await setCloudInfo(...saverCommand(device(), wanted, config, isManual));
    if (error) return false;
    await surroundings.mirrorSaver(wanted);
    await refresh();
    return true;
  }

  return {
    refresh,

    /** Null when the user would rather keep the saver. */
    async setLowPower(isLowPower: boolean): Promise<boolean | null> {
      const info = await refresh();
      if (!info) return false;
      const isLimiting = isLimited(device(), held);
      if (isLimiting && !(await surroundings.askToEndSaver())) return null;
      const before = device();
      const wanted = { ...held, isLowPower, isSaverOn: held.isSaverOn && !isLimiting };
      const wasManual = info.manualLowPowerMode === 1;
      const [, error] = await setCloudInfo(...lowPowerCommand(before, wanted, config, wasManual));
      if (error) return false;
      // Kept for one return only: later the user may have chosen another.
      if (!isLowPower) updateDevice({ previousCloudLevel: undefined });
      else if (!wasManual) updateDevice({ previousCloudLevel: before.cloudLevel });
      await refresh();
      return true;
    },

    setSaver: (isSaverOn: boolean) => changeSaver({ isSaverOn }),
    setThreshold: (threshold: number) => changeSaver({ threshold }),
  };
}
