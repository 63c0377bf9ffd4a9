/*
 * Turns puffs into the records that the upload of raw data takes from `rawpuffs`. Puffs are
 * grouped by device, because device, person and market are described once and copied into each
 * record of the group. A device whose description is incomplete is passed over, and the others go
 * on. For the rest, `recordBuilder` makes a record of each puff that it accepts, within one
 * `changeUsage` call per device.
 */
import { getPodFlavourInfoFromSku } from '#app/content/flavours';
import type { PodFlavourInfo } from '#app/foundation/store/records';
import type { TenantConfig } from '#app/foundation/tenant';
import { getUser, type UserSession } from '#app/foundation/userSession';
import { getDeviceInfo } from '../sdk/deviceReads';
import { calcAgeRange } from './ageRange';
import { Counted, type CountedPuffs } from './countedPuffs';
import { parseDeviceTime } from './deviceTime';
import { firmwareVersionOf } from './firmwareVersion';
import { gather, groupBy, remembering } from './lists';
import { waitForDeviceThing } from './pairedDevice';
import { type PuffRecord, puffIdOf } from './puffRecord';
import type { RawPuffRecord } from './usageCollections';
import { changeUsage, type UsageDatabase } from './usageDump';

/** Keeps the puffs for the upload of raw data. Completes when they are written. */
export async function calculateRawData(
  records: readonly PuffRecord[],
  database: UsageDatabase,
  tenant: TenantConfig,
  isForUsageAlerts: boolean,
  isForUsageTracker: boolean,
): Promise<void> {
  const [session] = await getUser();
  // The flags are stored as 0 or 1 with each record, so that `clearTracker` can later tell puffs
  // kept for the usage tracker alone from those that alerts want too.
  const shared = {
    billingCountry: tenant.country_iso,
    UAenabled: Number(isForUsageAlerts),
    UTenabled: Number(isForUsageTracker),
  };
  for (const [deviceAddress, puffs] of groupBy(records, (record) => record.deviceAddress)) {
    // This can wait minutes for a newly paired device, so it is done before `changeUsage` and not
    // inside it. Puffs of a device that is skipped here never reach `counted`.
    const source = await describeSource(deviceAddress, session);
    if (!source) continue;
    await changeUsage(database, async (counted) => {
      await database.rawpuffs.add(await gather(puffs, recordBuilder({ ...source, ...shared }, counted)));
    });
  }
}

/** What all puffs of a device have in common; null while something that the upload needs is unknown. */
async function describeSource(deviceAddress: string, session: UserSession | null) {
  const [info] = await getDeviceInfo(deviceAddress);
  const thing = (await waitForDeviceThing(deviceAddress))?.deviceThing;
  const { user } = session ?? {};
  const dateOfBirth = user?.dob || user?.dateOfBirth;
  const board = info?.boardClassification;
  // The board is compared with undefined and null because 0 is a number that a plain truth test
  // would refuse.
  if (!dateOfBirth || !thing?.uuid || !thing.type || board === undefined || board === null) {
    return null;
  }
  const ageRange = calcAgeRange(dateOfBirth);
  return {
    deviceId: thing.uuid,
    deviceFamilyName: thing.type,
    firmwareVersion: firmwareVersionOf(info),
    ...(ageRange && { ageRange }),
    gender: !user?.gender || user.gender === '0' ? 'Unspecified' : user.gender,
    board,
  };
}

type Source = Omit<RawPuffRecord, 'puffId' | 'timestamp' | 'duration' | 'powerLevel'>;

function recordBuilder(source: Source, counted: CountedPuffs) {
  const flavourOf = remembering(getPodFlavourInfoFromSku);
  return (puff: PuffRecord): RawPuffRecord | null => {
    const time = parseDeviceTime(puff.timestamp);
    const flavour = puff.uid ? flavourOf(puff.sku) : null;
    // A puff without a `uid` needs no flavour, but one with a `uid` is dropped when its flavour is
    // unknown. `count` comes last, so puffs refused for other reasons are not put to it.
    if (time === null || (puff.uid && !flavour) || !counted.count(puff, time, Counted.raw)) return null;
    // Milliseconds become seconds in text: a time of 1709632800999 is stored as `1709632800`, a
    // duration of 1260 as `1.26`.
    const record = {
      ...source,
      puffId: puffIdOf(puff, time),
      timestamp: String(Math.floor(time / 1000)),
      duration: String(puff.duration / 1000),
      powerLevel: puff.powerLevel,
    };
    return puff.uid ? { ...record, ...podFields(puff, flavour) } : record;
  };
}

/**
 * The capacity is text with one decimal, so 1 becomes `1.0`; a capacity that is undefined stays
 * so.
 */
const podFields = (puff: PuffRecord, flavour: PodFlavourInfo | null | undefined) => ({
  uid: puff.uid,
  manufactureDate: puff.manufactureDate,
  assembly: puff.assembly,
  sku: puff.sku,
  flavorName: flavour?.name,
  podApiVersion: puff.apiVersion,
  capacity: puff.capacity?.toFixed(1),
  nicotine: puff.nicotineStrength,
  preferredHeatingPower: puff.heatingPower,
  remainingCapacity: puff.remainingCapacity,
  puffCount: puff.podPuffCount,
});
