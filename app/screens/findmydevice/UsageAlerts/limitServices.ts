/*
 * Connects the limit control to the stored properties of one device and to the commands sent to
 * it. Storage is reached by the uuid, which is looked up anew for each use, while commands go to
 * the address. Failed reads, silence and refusals are turned into the nulls and booleans that the
 * control decides by.
 */
import { getPreviewAlertFromThing, getThingFromAlertType } from '#app/device/events/alertTypes';
import { setRunCycle, setUsageAlertType, setUsageGoal } from '#app/device/sdk/deviceAlerts';
import { getUASupported } from '#app/device/sdk/deviceReads';
import { DeviceProfiles } from '#app/foundation/devices';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import { store } from '#app/foundation/store/store';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { clearAlertRecords } from './alertRecords';
import type { LimitServices } from './limitControl';

/**
 * A property that could not be read arrives as an Error and counts as missing.
 */
const found = <T>(value: unknown) => (value instanceof Error ? null : (value as T | null));

export function createLimitServices(address: string): LimitServices {
  const findUuid = () => new DeviceHelper().getUuidByDeviceAddress(address);
  // Commands resolve to a pair whose second entry is set on failure, so an empty second entry
  // means taken.
  const isTaken = async (command: Promise<[unknown, unknown]>) => !(await command)[1];

  return {
    async read() {
      const [isOn, limit, kind] = await new ThingsHelper('QELO_DEVICE', await findUuid()).getOwnProperties([
        { name: 'USAGE_ALERTS_ENABLED', cast: ThingsHelper.CAST_BOOLEAN },
        { name: 'USAGE_ALERTS_THRESHOLD', cast: ThingsHelper.CAST_INT },
        { name: 'USAGE_ALERTS_THRESHOLD_TYPE' },
      ]);
      const text = found<string>(kind);
      return {
        isOn: found<boolean>(isOn),
        limit: found<number>(limit),
        kind: text === null ? null : getPreviewAlertFromThing(text),
      };
    },
    async store({ isOn, limit, kind }) {
      const thing = new ThingsHelper('QELO_DEVICE', await findUuid());
      // Compared with undefined because false and null are values to be written, too.
      if (isOn !== undefined) await thing.updateProperty('USAGE_ALERTS_ENABLED', isOn);
      if (limit !== undefined) await thing.updateProperty('USAGE_ALERTS_THRESHOLD', limit);
      if (kind !== undefined)
        await thing.updateProperty('USAGE_ALERTS_THRESHOLD_TYPE', getThingFromAlertType(kind));
    },
    async isSupported() {
      // Silence is null, not false, so the control leaves its last known answer alone.
      const [isSupported, silence] = await getUASupported(address);
      return silence ? null : isSupported === true;
    },
    setOn: (isOn) => {
      // Looked up at the time of the call; an address the store doesn't know counts as not being a
      // PELORA.
      const device = getStoreDeviceByAddress(store.getState(), address);
      return isTaken(setRunCycle(address, isOn, device?.type !== DeviceProfiles.PELORA));
    },
    setLimit: (limit) => isTaken(setUsageGoal(address, limit)),
    setKind: (kind) => isTaken(setUsageAlertType(address, kind)),
    // A failed clearAlertRecords is swallowed, so that load still goes on to send the settings.
    clearRecords: async () => clearAlertRecords(address, await findUuid()).catch(() => undefined),
  };
}
