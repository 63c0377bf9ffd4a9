import { DeviceProfiles } from '#app/foundation/devices';
import type { ResultPair } from '#app/foundation/resultPair';
import type { DeviceRecord } from '#app/foundation/store/records';

type CloudInfo = {
  cloudLevel?: number;
  batterySavingEnabled?: number;
  batterySavingThresholdValue?: number;
};

export type CloudCommand = [
  profile: string,
  deviceAddress: string,
  cloudLevel: number,
  batterySavingEnabled: number,
  threshold: number,
  lowPowerLevel: number,
  wasSaverOn: boolean,
  isLowPower: boolean,
];

type Surroundings = {
  /** The device as its record has it now. */
  device(): DeviceRecord;
  lowPowerLevel: number;
  getCloudInfo(): Promise<ResultPair<CloudInfo>>;
  setCloudInfo(...command: CloudCommand): Promise<ResultPair<unknown>>;
  show(level: number): void;
  onTaken(level: number): void;
  onRefused(): void;
};

/** A level that the user has settled on; `saver` switches the battery saver along. */
type Choice = { level: number; saver?: boolean };

const UNKNOWN_LEVEL = 25;
const UNKNOWN_THRESHOLD = 15;

export const levelOf = ({ cloudLevel = UNKNOWN_LEVEL }: DeviceRecord) => cloudLevel;

/** Brings a chosen level, in tenths of a watt, to the device, and shows what the device makes of it. */
export function createCloudPower(surroundings: Surroundings) {
  const { device, lowPowerLevel, show, onTaken, onRefused } = surroundings;
  let level = levelOf(device());
  /** The level from before the user began to choose. */
  let before: number | null = null;
  /** Of quick choices only the latest waits its turn. */
  let next: Choice | null = null;
  let work: Promise<void> | null = null;

  const take = (shown: number) => {
    if (shown === level) return;
    level = shown;
    show(shown);
  };

  const read = async (): Promise<CloudInfo> => (await surroundings.getCloudInfo())[0] ?? {};

  /** Completes with whether the device has the level now. */
  async function send({ level: wanted, saver }: Choice): Promise<boolean> {
    const info = await read();
    const record = device();
    const heldSaver = info.batterySavingEnabled ?? Number(record.batterySavingEnabled ?? false);
    const batterySaving = saver === undefined ? heldSaver : Number(saver);
    if (info.cloudLevel === wanted && heldSaver === batterySaving) return true;
    const [, error] = await surroundings.setCloudInfo(
      record.type ?? DeviceProfiles.ZARQ_2_PLUS,
      record.deviceAddress,
      wanted,
      batterySaving,
      info.batterySavingThresholdValue ?? record.batterySavingThresholdValue ?? UNKNOWN_THRESHOLD,
      lowPowerLevel,
      info.batterySavingEnabled === 1,
      wanted <= lowPowerLevel,
    );
    if (!error) onTaken(wanted);
    return !error;
  }

  /** One command at a time; what the device holds after the last one is shown. */
  async function workOff(): Promise<void> {
    while (next) {
      const choice: Choice = next;
      next = null;
      const isTaken = await send(choice);
      if (next) continue;
      const { cloudLevel = isTaken ? choice.level : levelOf(device()) } = await read();
      if (next) continue;
      if (before === null) take(cloudLevel);
      else before = cloudLevel;
      if (!isTaken) onRefused();
    }
    work = null;
  }

  return {
    /** The user is still choosing. */
    choose(wanted: number) {
      before ??= level;
      take(wanted);
    },

    hasChosen: () => before !== null && before !== level,

    /** The user has chosen. Completes once the device has answered. */
    finish(saver?: boolean): Promise<void> {
      before = null;
      next = { level, saver };
      work ??= workOff();
      return work;
    },

    /** The user has thought better of it; a choice that was finished stands. */
    giveUp() {
      if (before !== null) take(before);
      before = null;
    },

    /** To be called when the device has reported another level or switched its battery saver. */
    follow() {
      // What is under way ends with a look at the device.
      if (work) return;
      if (before === null) take(levelOf(device()));
      else before = levelOf(device());
    },
  };
}
