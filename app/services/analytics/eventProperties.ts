/*
 * Works out what an event says about its user and its device. `buildUserProperties` draws on
 * session, config and the services of the market, while `deviceProps` looks up a device in the
 * store. Both need the PIN of the session as the key for their hashes and leave the hash out when
 * there is none.
 */
import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import type { AppConfig } from '#app/foundation/appConfig';
import { DeviceProfiles } from '#app/foundation/devices';
import { keyedHash } from '#app/foundation/keyedHash';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService } from '#app/foundation/tenant';
import type { UserSession } from '#app/foundation/userSession';
import { phoneInfo } from '#platform/deviceInfo';

/** What every event tells of its user. */
export function buildUserProperties(
  user: UserSession | null,
  config: AppConfig | null,
): Record<string, string> {
  const id = textOf(user?.user?.id);
  // The id alone is not enough: without a PIN the hash is undefined, and `userId` below falls back
  // to the plain id.
  const hashedId = id && user?.plainPin ? hashCustomerId(id, user.plainPin) : undefined;
  const properties: Record<string, string> = {
    country: config?.tenant?.country_label ?? '',
    language: config?.locale ?? '',
    userId: (isSupportedService(SupportedServices.ANALYTICS_CUSTOMERID_HASHING) && hashedId) || id,
    app_version: phoneInfo.appVersion,
    os_version: 'Android',
    environment: 'prod',
  };
  // Independent of the service that hashes `userId`, so an event may carry the plain id and the
  // hash side by side.
  if (hashedId && isSupportedService(SupportedServices.ANALYTICS_CUSTOMERID_HASHING_NEW)) {
    properties.newUserId = hashedId;
  }
  return properties;
}

function hashCustomerId(id: string, pin: string): string {
  // Two steps: the id is hashed with the PIN as key, then the resulting text goes through MD5 and
  // comes out as hex.
  return bytesToHex(md5(utf8ToBytes(keyedHash(id, pin))));
}

/** What an event tells of the device that it is about. */
export function deviceProps(user: UserSession | null, deviceAddress?: string) {
  // Without a session nothing is told of the device, even if the store holds one.
  const device = user && reportedDevice(deviceAddress);
  if (!device) return {};
  const { serialNumber, firmwareMajor, firmwareMinor, swRevision } = device;
  // Version parts 1, 2 and 3 give "1.2.3"; a missing middle part leaves its place empty, as in
  // "1..3".
  return {
    device_name: device.deviceName,
    device_hash: serialNumber && user.plainPin ? keyedHash(serialNumber, user.plainPin) : undefined,
    device_firmware: [firmwareMajor, firmwareMinor, swRevision].map(textOf).join('.'),
    device_hardware: textOf(device.boardClassification) || undefined,
    device_family: device.type || DeviceProfiles.ZARQ_2_PLUS,
  };
}

function reportedDevice(deviceAddress?: string): DeviceRecord | undefined {
  const { devices, selectedDeviceAddress } = store.getState().devices;
  const address = deviceAddress || selectedDeviceAddress;
  // The first device stands in just when no address is known. An address that matches no device
  // gives undefined, not the first one.
  return address ? devices.find((device) => device.deviceAddress === address) : devices[0];
}

function textOf(value: unknown): string {
  return value === undefined || value === null ? '' : String(value);
}
