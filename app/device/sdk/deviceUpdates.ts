/*
 * Starts the long operations on a device: market enabling, firmware update, reset and the service
 * check. The first three wait through `awaited` without a time limit and return a pair; the last
 * is started and stopped without a result.
 */
import { VindelSDK } from '#platform/deviceSdk';
import { awaited } from './calls';

type Text = string | number | null | undefined;

export const startMarketEnable = (
  deviceAddress: string,
  payloadCode: Text,
  countryCode: Text,
  marketEnableUrl: Text,
  userId: Text,
  sessionToken: Text,
  tenantId: Text,
) =>
  awaited(() =>
    VindelSDK.startMarketEnable(
      String(deviceAddress),
      String(payloadCode),
      String(countryCode),
      String(marketEnableUrl),
      String(userId),
      String(sessionToken),
      String(tenantId),
    ),
  );

export const startFOTA = (deviceAddress: string, firmwareFilePath: string) =>
  awaited(() => VindelSDK.startFOTA(deviceAddress, firmwareFilePath));

export const startReset = (deviceAddress: string) => awaited(() => VindelSDK.startReset(deviceAddress));

const AFTER_SCHEME = 10;

/** The device asks the service itself, and takes its address in two pieces. */
export function startZeze(url: string, userId: string, sessionToken: string): void {
  const pathStart = Math.max(url.indexOf('/', AFTER_SCHEME), 0);
  VindelSDK.startZeze(url.slice(0, pathStart), url.slice(pathStart), userId, sessionToken);
}

export function stopZeze(): void {
  VindelSDK.stopZeze();
}
