/*
 * Plays the procedures that outlast the call that began them: setting up a market, installing
 * firmware, resetting and checking an age. The first two are answered through replies, then run on
 * unawaited and tell their progress by events alone. Between steps they wait on the link and give
 * up once it no longer holds. Outcomes are written to the world, and a restart or a drop of the
 * link closes the procedure. The age check uses no link; a shared token tells which check may
 * still report.
 */
import { DeviceProfiles, DeviceTypes, MarketEnableStatus } from '#app/foundation/devices';
import type { Links } from './links';
import type { Replies } from './replies';
import { type Fault, factorySettings } from './simulatedDevice';
import type { World } from './world';

const STEP_MS = 700;
const PROGRESS_MS = 120;
const PROGRESS_STEP = 3;
const AGE_CHECK_MS = 2500;
const AGE_CHECK_LIMIT_MS = 15_000;

type AgeCheckEvent = 'onZezeSuccess' | 'onZezeAlreadyUnlocked' | 'onZezeFailure' | 'onZezeTimeout';

/**
 * The states to walk through, in the order in which the enum lists them. Error is left out because
 * it takes the place of Finishing when the setup fails.
 */
const payloadSteps = Object.values(MarketEnableStatus).filter((state) => state !== 'Error');

/** Found out before the device gives itself up to its update. */
const refusals: Partial<Record<Fault, string>> = {
  flatBattery: 'ERROR_FLAT_BATTERY',
  memory: 'ERROR_NOT_ENOUGH_MEMORY',
  validation: 'ERROR_PREVALIDATION_FAILED',
};
/** After these the device waits for its firmware until it gets it. */
const cuts: Partial<Record<Fault, string>> = {
  linkLoss: 'ERROR_BLE_LINK_LOSS',
  update: 'ERROR_UNEXPECTED',
};
const LOWEST_LEVEL = 10;
const CUT_AT = 40;

/**
 * Goes from the profile's value to its key, and with that key to the type that a manifest must
 * name.
 */
const typeOf = (profile: string) => {
  const model = Object.entries(DeviceProfiles).find(([, value]) => value === profile)?.[0];
  return DeviceTypes[model as keyof typeof DeviceTypes];
};

/** The version that an image brings, when it is one for this model. */
async function readVersion(image: Uint8Array, profile: string): Promise<string | null> {
  // A damaged archive, a missing manifest (empty text does not parse) and broken JSON all end as
  // null, just like an image for another model.
  try {
    const { strFromU8, unzipSync } = await import('fflate');
    const manifest = JSON.parse(strFromU8(unzipSync(image)['manifest.json'] ?? new Uint8Array()));
    return manifest.type === typeOf(profile) ? String(manifest.version) : null;
  } catch {
    return null;
  }
}

/** The long procedures: they go on after their call was answered. */
export function createUpdates(world: World, links: Links, replies: Replies) {
  let ageCheck: object | null = null;

  async function enableMarket(address: string, code: string, ask: () => Promise<unknown>): Promise<void> {
    const link = links.get(address);
    if (!link) return;
    // Asked at the start, so the answer can arrive while the steps go on. Turning a rejection into
    // false here also keeps it from going unhandled when the link is lost before anyone awaits it.
    const asked = ask().then(
      () => true,
      () => false,
    );
    for (const state of payloadSteps) {
      if (!(await links.holds(link, STEP_MS))) return;
      // The fault is looked up only now, so one chosen in the panel during the earlier steps still
      // counts.
      const isFailing = state === 'Finishing' && (world.find(address)?.fault === 'payload' || !(await asked));
      world.emit('onMarketEnableStateChange', { address, state: isFailing ? 'Error' : state });
      if (isFailing) return links.drop(address);
    }
    // Reads leading digits, so '044' becomes 44; a code without any becomes 0, the payload of a
    // new device.
    world.update(address, { payload: Number.parseInt(code, 10) || 0 });
    void links.restart(address);
  }

  async function install(deviceAddress: string, path: string): Promise<void> {
    const link = links.get(deviceAddress);
    // A snapshot: the fault, level and firmware used below are those from the start of the
    // installation, whatever changes meanwhile.
    const device = world.find(deviceAddress);
    if (!link || !device) return;
    const fail = (message: string) =>
      world.emit('onFirmwareInstallationError', { deviceAddress, message: `${message}, simulated` });
    // A file that cannot be read becomes an empty image, which has no version and is refused as
    // invalid.
    const image = await world.readFile(path).catch(() => new Uint8Array());
    const version = await readVersion(image, device.profile);
    const isFlat = device.level < LOWEST_LEVEL;
    // A flat battery outranks a bad image, and that outranks the chosen fault. Level 9 is flat,
    // level 10 is not. Faults that have no refusal give undefined and let the installation begin.
    const refusal = refusals[isFlat ? 'flatBattery' : version ? device.fault : 'validation'];
    if (refusal) {
      fail(refusal);
      // It has not begun when its battery is flat; from anything later it starts anew.
      if (refusal !== refusals.flatBattery) void links.restart(deviceAddress);
      return;
    }

    // Stays true when the link is lost or the update is cut, since those ways out skip the updates
    // below. The next startFOTA then finds the device still waiting.
    world.update(deviceAddress, { isInDfu: true });
    world.emit('onFirmwareInstallationDfuStarting', { deviceAddress });
    // Counts 1, 4, 7 and so on to exactly 100: 34 steps of 120 ms, about four seconds. A step
    // other than a divisor of 99 would never report 100.
    for (let percent = 1; percent <= 100; percent += PROGRESS_STEP) {
      if (!(await links.holds(link, PROGRESS_MS))) return fail('ERROR_BLE_LINK_LOSS');
      world.emit('onFirmwareInstallationProgress', { deviceAddress, percent });
      const cut = cuts[device.fault];
      // With a cut, 40 is the last progress reported, as the fourteenth step lands on it.
      if (!cut || percent < CUT_AT) continue;
      fail(cut);
      return links.drop(deviceAddress);
    }
    if (device.fault === 'postValidation') {
      world.update(deviceAddress, { isInDfu: false });
      fail('ERROR_POSTVALIDATION_FAILED');
    } else {
      // Newly installed firmware brings every feature, so nothing stays unsupported.
      world.update(deviceAddress, { isInDfu: false, firmware: version ?? device.firmware, unsupported: [] });
      world.emit('onFirmwareInstallationDfuCompleted', { deviceAddress });
      world.emit('onFirmwareInstallationIdle', undefined);
    }
    void links.restart(deviceAddress);
  }

  return {
    async startMarketEnable(address: string, code: string, url: string, token: string, tenantId: string) {
      await replies.reply(address, () => undefined);
      void enableMarket(address, code, () => world.askService(url, token, tenantId));
    },
    async startFOTA(deviceAddress: string, path: string) {
      if (!(await links.reach(deviceAddress))) throw new Error('The device cannot be reached.');
      // A device already waiting for firmware is not asked for a reply; it goes straight on to the
      // installation.
      if (!world.find(deviceAddress)?.isInDfu) await replies.reply(deviceAddress, () => undefined);
      void install(deviceAddress, path);
    },
    async startReset(deviceAddress: string) {
      const deviceName = world.find(deviceAddress)?.firstName;
      // The first name is added apart because factorySettings has none. Bonding and age
      // verification are not among these changes.
      await replies.write(deviceAddress, { ...factorySettings, ...(deviceName && { deviceName }) });
      world.clock.after(STEP_MS, () => links.disconnect(deviceAddress));
    },

    async startZeze(url: string, token: string): Promise<void> {
      // A fresh object serves as identity: a later start or stopZeze replaces it, and the older
      // check then reports nothing.
      const check = {};
      ageCheck = check;
      const report = (event: AgeCheckEvent) => {
        if (ageCheck === check) world.emit(event, undefined);
      };
      await world.wait(AGE_CHECK_MS);
      // Looked up after the wait, so a device brought near in the meantime is found. With none,
      // the timeout comes after 2500 + 15,000 ms.
      const device = world.devices().find(({ isNear, isBonded }) => isNear && !isBonded);
      if (!device || !world.isBluetoothOn()) {
        await world.wait(AGE_CHECK_LIMIT_MS);
        return report('onZezeTimeout');
      }
      if (device.isAgeVerified) return report('onZezeAlreadyUnlocked');
      const answer = await world.askService(url, token, '').catch(() => null);
      if (answer?.verified !== true) return report('onZezeFailure');
      world.update(device.deviceAddress, { isAgeVerified: true });
      report('onZezeSuccess');
    },
    stopZeze(): void {
      ageCheck = null;
    },
  };
}
