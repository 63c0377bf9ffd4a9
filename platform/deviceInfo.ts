/*
 * Describes a fixed simulated phone whose id is read from the store, and made and kept there only
 * when none is found.
 */
import { uuid } from './crypto';
import { plainStore } from './plainStore';

const uniqueIdKey = '@PhoneId';
let settling: Promise<string> | null = null;

async function findOrMakeId(): Promise<string> {
  const stored = await plainStore.getItem(uniqueIdKey);
  if (stored) return stored;
  const made = uuid().replaceAll('-', '').slice(0, 16);
  await plainStore.setItem(uniqueIdKey, made);
  return made;
}

export type PhoneInfo = {
  brand: string;
  deviceId: string;
  systemVersion: string;
  apiLevel: number;
  os: 'android';
  appVersion: string;
  buildNumber: string;
  uniqueId(): Promise<string>;
  preferredLocales(): string[];
  timeZone(): string;
};

export const phoneInfo: PhoneInfo = {
  brand: 'Simulator',
  deviceId: 'phone',
  systemVersion: '14',
  apiLevel: 34,
  os: 'android',
  appVersion: '1.71.2',
  buildNumber: '1',
  uniqueId() {
    // Calls that come while the first is still at work share its promise, so that two ids are not
    // made side by side. Clearing it at the end lets a later call try again after a failure.
    settling ??= findOrMakeId().finally(() => {
      settling = null;
    });
    return settling;
  },
  preferredLocales: () => [...(globalThis.navigator?.languages ?? ['en-GB'])],
  timeZone: () => Intl.DateTimeFormat().resolvedOptions().timeZone,
};
