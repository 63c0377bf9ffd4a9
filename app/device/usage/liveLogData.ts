/*
 * Takes log entries as a device delivers them, tells the user about a fresh error and keeps the
 * entries as raw records for the upload. The first entry decides for the whole delivery whether it
 * is an error and whether it is new. New entries go on, if consent and market allow it, to be
 * grouped by device, completed with device details and written in one change, after which an
 * upload may be started. The time of the last registered error, kept in the store, is what tells a
 * repeated error from a new one between deliveries.
 */
import moment from 'moment';
import { type ContentKey, getAemData } from '#app/content/aemData';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { getAppConfig } from '#app/foundation/appConfig';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { Screens } from '#app/foundation/screens';
import { devicesActions } from '#app/foundation/store/actions';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { isSupportedService, type TenantConfig } from '#app/foundation/tenant';
import { replacePlaceholders } from '#app/foundation/text';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import {
  NotificationActions,
  NotificationCategories,
} from '#app/services/notifications/notificationVocabulary';
import { showLocalNotification } from '#app/services/notifications/showLocalNotification';
import { randomBytes } from '#platform/crypto';
import type { DeviceLog } from '#platform/deviceEvents';
import { getNotificationDetailByErrorCode } from '../events/deviceErrors';
import { getDeviceInfo } from '../sdk/deviceReads';
import { parseDeviceTime } from './deviceTime';
import { hasEventDataConsent } from './eventDataConsent';
import { firmwareVersionOf } from './firmwareVersion';
import { groupBy } from './lists';
import { waitForDeviceThing } from './pairedDevice';
import { pushRawDataLogs } from './uploads';
import type { RawLogRecord } from './usageCollections';
import { CurrentDbHolder } from './usageDatabase';
import { changeUsage, type UsageDatabase } from './usageDump';

const FRESH_MS = 5000;
const UPLOAD_CHECK_REST_MS = 1000;
const LOG_ID_BYTES = 18;

export type DeviceLogRecord = DeviceLog & { errorBanner?: boolean };

/** A batch in `data`, or one entry on its own that is to be shown to the user. */
export type LogDelivery = Partial<DeviceLogRecord> & {
  /**
   * The address of the delivery. Entries in `data` carry their own, and storing and the end of a
   * synchronisation go by those.
   */
  deviceAddress: string;
  data?: DeviceLogRecord[];
  isHistory?: boolean;
};

/** Takes the log of a device: a fresh error is shown, and entries are kept for the upload where allowed. */
export async function onLiveLogData(event: LogDelivery): Promise<void> {
  const { deviceAddress, isHistory } = event;
  // With the banner flag the event itself is the entry, and a `data` beside it is ignored.
  const entries = event.errorBanner ? [event as DeviceLogRecord] : event.data;
  const first = entries?.[0];
  // An empty history ends here too, so it does not end the synchronisation.
  if (!entries || !first) return;

  const tenant = CurrentTenantHolder.get();
  // Read before anything is registered: the comparison below needs the earlier error's time. Read
  // afterwards, a fresh error would equal itself and be taken for known.
  const record = (await new DeviceHelper().getByDeviceAddress(deviceAddress))?.deviceObject;
  const isError = !!first.errorBanner && first.eventCode !== 0;
  const registerError = () =>
    store.dispatch(devicesActions.updateDevice(deviceAddress, { lastRegisteredError: first.eventTimestamp }));
  // Needs neither market nor consent, and does not ask whether the error is known, so one
  // delivered twice within the limit is shown twice.
  if (isError && isFresh(first.eventTimestamp)) {
    registerError();
    showDeviceError(first.eventCode, record);
  }
  if (!tenant) return;

  // Only an error can be old news, and only where the market lists services. With 10:00:05
  // registered, an error of 10:00:05 is known and one of 10:00:06 is new. If either time cannot be
  // read, the error counts as known.
  const registered = record?.lastRegisteredError;
  const isNew =
    !isError || !tenant.supported_services || !registered || isEarlier(registered, first.eventTimestamp);
  let storing: Promise<void> | undefined;
  if (tenant.supported_services) {
    // Requested before the wait for the consent, but awaited only just before the write.
    const database = CurrentDbHolder.get();
    const hasConsent = await hasEventDataConsent(tenant);
    // For an error too old to be shown this is the first registration. It happens without consent
    // as well.
    if (isError && isNew) registerError();
    if (isNew && hasConsent && isSupportedService('EVENT_DATA', tenant)) {
      // Not awaited yet, so that the end of the synchronisation below need not wait for the write.
      storing = calculateRawDataLogs(entries, database, tenant);
    }
  }
  if (isHistory && isNew) {
    for (const address of new Set(entries.map((entry) => entry.deviceAddress))) {
      store.dispatch(devicesActions.updateDevice(address, { isSyncingHistory: false }));
    }
  }
  // The caller learns here that the entries are written, or that writing failed.
  await storing;
}

// Read without its year, and leniently: the devices' texts fit the pattern in no other way.
const timeThisYear = (text: string) => moment(text, 'ddd MMM DD h:mm:ss [GTM]ZZ', 'en').valueOf();

const isFresh = (timestamp: string) => Date.now() - timeThisYear(timestamp) < FRESH_MS;

function isEarlier(one: string, other: string): boolean {
  const [before, after] = [parseDeviceTime(one), parseDeviceTime(other)];
  return before !== null && after !== null && before < after;
}

function showDeviceError(eventCode: number, record: DeviceRecord | undefined): void {
  const keys = getNotificationDetailByErrorCode(eventCode);
  const texts = getAemData(Screens.NotificationOverlay);
  showLocalNotification({
    title: replacePlaceholders(getAemRawHeaderLabel(texts[keys.title as ContentKey]), record),
    message: replacePlaceholders(getAemRawTextLabel(texts[keys.body as ContentKey]), record),
    userInfo: {
      category: NotificationCategories.DEVICE_ERROR,
      deviceAddress: record?.deviceAddress,
      cta: NotificationActions.GO_TO_DEVICE_HELP,
      generatedAt: new Date(),
      icon: 'alert-triangle-outline',
      isSticky: true,
    },
  });
}

/** Keeps log entries for the upload. Completes when they are written. */
export async function calculateRawDataLogs(
  entries: readonly DeviceLogRecord[],
  pendingDatabase: Promise<UsageDatabase | null>,
  tenant: TenantConfig,
): Promise<void> {
  const records: RawLogRecord[] = [];
  // Grouped so that the details of a device are looked up once, not for each of its entries.
  for (const [deviceAddress, ofDevice] of groupBy(entries, (entry) => entry.deviceAddress)) {
    const source = await describeSource(deviceAddress);
    // Only this device's entries are dropped; those of the others are still stored.
    if (!source) continue;
    const tenantId = String(tenant.tenantId ?? '');
    for (const entry of ofDevice) {
      const time = parseDeviceTime(entry.eventTimestamp);
      if (time !== null) records.push({ ...rawLogRecord(entry, time), ...source, tenantId });
    }
  }
  // Without a database the collected records are given up and no upload is asked for.
  const database = await pendingDatabase;
  if (!database) return;
  await changeUsage(database, () => database.rawlogs.add(records));
  // After the write, so that an upload started here can find the new records.
  checkUpload();
}

/**
 * Null unless type, id and the paired name are all there.
 */
async function describeSource(deviceAddress: string) {
  const [info] = await getDeviceInfo(deviceAddress);
  const device = await waitForDeviceThing(deviceAddress);
  const [config] = await getAppConfig();
  const paired = config?.devices?.find((entry) => entry.deviceAddress === deviceAddress);
  const { type, uuid } = device?.deviceThing ?? {};
  if (!type || !uuid || !paired?.deviceName) return null;
  return {
    deviceName: paired.deviceName,
    deviceUUID: uuid,
    firmwareVersion: firmwareVersionOf(info),
    deviceFamilyName: type,
    productCategory: 'QELO',
  };
}

/**
 * Objects become JSON, null and undefined an empty text: 13 gives '13' and { celsius: 61 } gives
 * '{"celsius":61}'.
 */
const asText = (value: unknown) =>
  typeof value === 'object' && value !== null ? JSON.stringify(value) : String(value ?? '');

/**
 * The id is random, 18 bytes as 36 hex digits, so the same entry stored twice would make two
 * records. The time goes from milliseconds to whole seconds, rounded down.
 */
const rawLogRecord = (entry: DeviceLogRecord, time: number) => ({
  logId: [...randomBytes(LOG_ID_BYTES)].map((byte) => byte.toString(16).padStart(2, '0')).join(''),
  eventType: asText(entry.eventType),
  eventTypeDescription: asText(entry.eventTypeDescription),
  eventCode: asText(entry.eventCode),
  eventCodeDescription: asText(entry.eventCodeDescription),
  eventData: asText(entry.eventData),
  eventTimestamp: String(Math.floor(time / 1000)),
  eventCount: asText(entry.eventCount),
});

/**
 * Minus infinity lets the first check pass whatever the clock says.
 */
let lastUploadCheck = Number.NEGATIVE_INFINITY;

/** Of a burst of deliveries only the first asks for the upload. */
function checkUpload(): void {
  const now = Date.now();
  const isFirst = now - lastUploadCheck >= UPLOAD_CHECK_REST_MS;
  // Moved on by refused calls as well, so the rest counts from the last delivery. With calls at 0,
  // 600 and 1200 ms only the first uploads; the next to do so comes at 2200 ms or later.
  lastUploadCheck = now;
  if (isFirst) void pushRawDataLogs();
}
