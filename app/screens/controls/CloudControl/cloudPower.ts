import { timed } from '#app/device/sdk/calls';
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

const UNKNOWN_LEVEL = 25;
const UNKNOWN_THRESHOLD = 15;

export const levelOf = ({ cloudLevel = UNKNOWN_LEVEL }: DeviceRecord) => cloudLevel;

/** Brings a chosen level, in tenths of a watt, to the device, and shows what the device makes of it. */
export function createCloudPower(surroundings: Surroundings) {
  const { device, lowPowerLevel, show, onTaken, onRefused } = surroundings;
  let level = levelOf(device());
  /** What the device holds, as far as it is known. */
  let known: Promise<CloudInfo | null> | null = null;
  /** Sent, but not reported back yet. */
  let echoes: number[] = [];
  let isChoosing = false;
  /** Only the latest choice decides what is shown when its command fails. */
  let choice = 0;

  const take = (next: number) => {
    if (next === level) return;
    level = next;
    show(next);
  };

  const read = async (): Promise<CloudInfo | null> => {
    const [info] = await surroundings.getCloudInfo();
    return info;
  };

  const forgetEcho = (sent: number) => {
    const place = echoes.indexOf(sent);
    if (place >= 0) echoes = echoes.toSpliced(place, 1);
    return place >= 0;
  };

  /** True when the device has taken the level, false when nothing had to be sent. */
  async function send(wanted: number, own: number, saver?: boolean): Promise<boolean> {
    known ??= read();
    let cloud = await known;
    if (!cloud) {
      known = read();
      cloud = await known;
    }
    if (own !== choice) return false;
    const { type = DeviceProfiles.ZARQ_2_PLUS, deviceAddress, batterySavingEnabled } = device();
    const heldSaver = cloud?.batterySavingEnabled ?? Number(batterySavingEnabled ?? false);
    const batterySaving = saver === undefined ? heldSaver : Number(saver);
    if (cloud?.cloudLevel === wanted && heldSaver === batterySaving) return false;

    const threshold = cloud?.batterySavingThresholdValue ?? UNKNOWN_THRESHOLD;
    echoes.push(wanted);
    if (cloud) {
      known = Promise.resolve({
        cloudLevel: wanted,
        batterySavingEnabled: batterySaving,
        batterySavingThresholdValue: threshold,
      });
    }
    const [, error] = await surroundings.setCloudInfo(
      type,
      deviceAddress,
      wanted,
      batterySaving,
      threshold,
      lowPowerLevel,
      cloud?.batterySavingEnabled === 1,
      wanted <= lowPowerLevel,
    );
    if (error) throw error;
    return true;
  }

  return {
    /** The user is still choosing. */
    choose(next: number) {
      isChoosing = true;
      choice += 1;
      take(next);
    },

    /** The user has chosen; `saver` switches the battery saver along. */
    async finish(saver?: boolean): Promise<void> {
      isChoosing = false;
      choice += 1;
      const own = choice;
      const wanted = level;
      const [isSent, error] = await timed(() => send(wanted, own, saver));
      if (isSent) onTaken(wanted);
      if (!error) return;
      known = null;
      forgetEcho(wanted);
      if (own !== choice) return;
      // Whatever still waits for an answer must not be sent any more.
      choice += 1;
      take(levelOf(device()));
      onRefused();
    },

    /** The user has thought better of it; a choice that was finished stands. */
    giveUp() {
      if (!isChoosing) return;
      isChoosing = false;
      choice += 1;
      take(levelOf(device()));
    },

    /** To be called when the device has reported another level or switched its battery saver. */
    follow() {
      const reported = levelOf(device());
      if (!forgetEcho(reported)) known = null;
      // Until the last of several commands has been reported, the user's choice is what counts.
      else if (echoes.length > 0) return;
      if (!isChoosing) take(reported);
    },
  };
}
