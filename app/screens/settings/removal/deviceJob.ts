/*
 * Builds the operations that the stages of a flow call by name, all bound to one device. The
 * device, the configuration and the index of things are read once, before anything is removed,
 * while the list of devices is read from the store at each call. Operations wrapped in `tolerant`
 * swallow their failures; what another one throws ends the flow's current try. The order is not
 * enforced here but comes from the tables in `flows`.
 */
import { letGo, stopReconnectionJob } from '#app/device/sdk/connection';
import { startReset } from '#app/device/sdk/deviceUpdates';
import { getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import type { ResultPair } from '#app/foundation/resultPair';
import { devicesActions } from '#app/foundation/store/actions';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { isSupportedService } from '#app/foundation/tenant';
import { extractUniqueTypesAndConcatenate } from '#app/foundation/text';
import { inTime } from '#app/foundation/waits';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { setUserSettings } from '#app/services/backend/iot';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { getDevicesTrasformedDataCRM } from '#app/services/crm/deviceReports';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { getThings, setThings } from '#app/services/things/thingsIndex';
import { surveySdk } from '#platform/sdks';
import type { Job } from './deviceFlow';

const PATIENCE_MS = 10_000;
/** A reset erases the device's whole memory before it is confirmed. */
const RESET_MS = 30_000;

/**
 * Turns a result pair into an exception, the form of failure that the flow catches. A null without
 * an error is passed on, hence the optional chaining where the values are used.
 */
function valueOrThrow<Value>([value, error]: ResultPair<Value>): Value | null {
  if (error) throw error;
  return value;
}

/** For what the backend will catch up with: it neither stops the flow nor holds it up for long. */
const tolerant = (work: () => Promise<unknown>) => () => inTime(work(), PATIENCE_MS).catch(() => undefined);

/** Everything that takes this device, and no other, out of the app. */
export async function prepareJob({ deviceAddress }: DeviceRecord): Promise<Job> {
  const device = await new DeviceHelper().getByDeviceAddress(deviceAddress);
  // Ends the try before any operation has run. The flow has no job yet then, so its next start
  // prepares again.
  if (!device) throw new Error('The device is not paired.');
  const config = valueOrThrow(await getAppConfig());
  const index = valueOrThrow(await getThings());
  // Kept from the start, because the record that holds it is gone after `dropRecord`. Without a
  // thing it is undefined, and `deleteThing` and `dropFromIndex` have nothing to do.
  const uuid = device.deviceThing?.uuid;
  // Leaves this device out whether or not its record has been dropped, so a report gives the same
  // count before and after `dropRecord`.
  const others = () =>
    store.getState().devices.devices.filter((other) => other.deviceAddress !== deviceAddress);

  return {
    // A missing record counts as out of reach too. After `dropRecord` this would therefore throw,
    // but a retry skips it as already done.
    findDevice() {
      if (!getStoreDeviceByAddress(store.getState(), deviceAddress)?.connected)
        throw new Error('The device is out of reach.');
    },
    countOthers() {
      if (others().length > 0) new AnalyticsHelper().logFirebaseEventPairedDevicesCounter(others());
    },
    stopReconnecting: () => stopReconnectionJob(deviceAddress),
    deleteThing: tolerant(async () => uuid && (await new ThingsHelper().delete(uuid))),
    dropFromIndex: tolerant(async () => {
      if (!uuid) return;
      // Filters the entry of this one vendor: `['thing-pelora', 'thing-zarq']` becomes
      // `['thing-zarq']`. Entries of other vendors are written back as they were.
      const uuids = (index?.uuids ?? []).map((entry) =>
        entry.vendor === 'QELO_DEVICE'
          ? { ...entry, uuids: entry.uuids.filter((other) => other !== uuid) }
          : entry,
      );
      await setThings({ uuids });
    }),
    async reportToCRM() {
      const { CRM_ENRICHMENT_HAS_AT_LEAST_1_DEVICE_PAIRED, PAIRED_DEVICES } = CRMEnrichmentKeys;
      // Sent only when the last device goes; the list of those left is sent in either case.
      // Neither sending is awaited, so the backend does not hold up the flow here.
      if (others().length === 0)
        void setUserSettings({ settingName: CRM_ENRICHMENT_HAS_AT_LEAST_1_DEVICE_PAIRED, value: false });
      const value = await getDevicesTrasformedDataCRM(others(), config?.tenant?.mrk_payload_code);
      void setUserSettings({ settingName: PAIRED_DEVICES, value });
    },
    clearDeviceType: tolerant(() => new ThingsHelper('CUSTOMER').updateProperty('MKT_DEVICETYPE', 'NO')),
    dropRecord: () => store.dispatch(devicesActions.setDevices(others())),
    async dropEntry() {
      // Read afresh, since the configuration may have changed since the job was prepared; the
      // earlier copy serves when this reading yields no devices.
      const [now] = await getAppConfig();
      const entries = now?.devices ?? config?.devices ?? [];
      await setAppConfig({ devices: entries.filter((entry) => entry.deviceAddress !== deviceAddress) });
    },
    tellSurvey() {
      if (!config?.tenant || !isSupportedService('QUALTRICS', config.tenant)) return;
      surveySdk.setNumber('paired_devices_counter', others().length);
      surveySdk.setText('deviceModels', extractUniqueTypesAndConcatenate(others()));
    },
    refreshThings: tolerant(() => new ThingsHelper().getAll()),
    // Not tolerant: an error in the pair is thrown, so a refused reset fails the flow instead of
    // passing for done.
    resetDevice: async () => valueOrThrow(await inTime(startReset(deviceAddress), RESET_MS)),
    disconnect: () => letGo(deviceAddress),
  };
}
