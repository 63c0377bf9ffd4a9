/*
 * Builds the device entries handed to the CRM, in the order of the given records and with the same
 * payload on each. Serial numbers pass through a keyed hash whose key comes from the current
 * session, so without a session the entry is still made, but with an empty serial number.
 */
import { keyedHash } from '#app/foundation/keyedHash';
import type { DeviceRecord } from '#app/foundation/store/records';
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService } from '#app/foundation/tenant';
import { getUser } from '#app/foundation/userSession';

export type CRMDeviceRecord = {
  displayName: string;
  serialNumber: string;
  type: string | undefined;
  firmwareVersion: string;
  payload: string | number | undefined;
};

/** The serial number as the CRM may see it; empty when there is nobody to hash it for. */
export async function getHashedSerialNumber(serialNumber: string | undefined): Promise<string> {
  const [session] = await getUser();
  const byUser = isSupportedService(SupportedServices.CRM_CUSTOMERID_HASHING);
  // Where the service is supported the key is the user's id, otherwise the session's plainPin; the
  // same serial number hashes differently under the two.
  const key = byUser ? session?.user?.id : session?.plainPin;
  if (!serialNumber || key === undefined || key === null || key === '') return '';
  return keyedHash(serialNumber, String(key));
}

export async function getDevicesTrasformedDataCRM(
  devices: readonly DeviceRecord[],
  payload: string | number | undefined,
): Promise<CRMDeviceRecord[]> {
  const records: CRMDeviceRecord[] = [];
  for (const device of devices) {
    // A missing version part leaves its place empty: 2, undefined and 5 give "2..5".
    records.push({
      displayName: device.deviceName ?? '',
      serialNumber: await getHashedSerialNumber(device.serialNumber),
      type: device.type,
      firmwareVersion: [device.firmwareMajor, device.firmwareMinor, device.swRevision].join('.'),
      payload,
    });
  }
  return records;
}
