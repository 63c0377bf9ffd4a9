import { VindelSDK } from '#platform/deviceSdk';
import { callbackOf } from './calls';

/** For display; the states that events carry are those of `ConnectionStatus`. */
export const CONNECTION_STATE = [
  'Not connected',
  'Connecting',
  'Connected',
  'Connected & Ready',
  'Failed to connect',
  'Disconnecting',
  'Disconnected',
] as const;

/** How it goes is told by events only. */
export async function connect(deviceAddress: string, autoReconnect = false): Promise<unknown> {
  try {
    return await VindelSDK.connect(deviceAddress, autoReconnect);
  } catch {
    return undefined;
  }
}

export function disconnect(deviceAddress: string): void {
  VindelSDK.disconnect(deviceAddress);
}

export function disconnectAll(): void {
  VindelSDK.disconnectAll();
}

/** From now on the phone connects to the device whenever it is near. */
export function startReconnectionJob(deviceAddress: string, flag: boolean): void {
  VindelSDK.startProximityUnlock(deviceAddress, flag, callbackOf(), callbackOf());
}

/** Without an address it ends for all devices. */
export function stopReconnectionJob(deviceAddress?: string): void {
  if (deviceAddress) VindelSDK.stopProximityUnlockForAddress(deviceAddress, callbackOf(), callbackOf());
  else VindelSDK.stopProximityUnlock(callbackOf(), callbackOf());
}

/** For a device that the app no longer knows: one that stays connected is found by no search. */
export function letGo(deviceAddress: string): void {
  stopReconnectionJob(deviceAddress);
  disconnect(deviceAddress);
}

/** While nobody is in, the phone neither keeps nor seeks a connection. */
export function letGoOfAll(): void {
  stopReconnectionJob();
  disconnectAll();
}

export function startScanner(deviceProfile: string): void {
  VindelSDK.startScanner(deviceProfile);
}

export function stopScanner(): void {
  try {
    VindelSDK.stopScanner();
  } catch {
    // A scan that cannot be stopped ends by itself.
  }
}
