import { afterEach, expect, test, vi } from 'vitest';
import { DEFAULT_CLOUD_CONFIG } from '#app/foundation/cloudConfig';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import type { SupportedDeviceConfig } from '#app/foundation/tenant';
import { provideDeviceSdk, type VindelSdk } from '#platform/deviceSdk';
import { getCloudConfigByTenant, isSupportedNameAdvertisingFeature } from './cloudPresets';

afterEach(() => {
  CurrentTenantHolder.set(null);
  vi.useRealTimers();
});

const values = (profile?: string) => {
  const { LOWPOWER, SMOOTH, BALANCED, BOLD } = getCloudConfigByTenant(profile);
  return [LOWPOWER.value, SMOOTH.value, BALANCED.value, BOLD.value];
};

test.each<[string, SupportedDeviceConfig[] | undefined, number[]]>([
  ['no devices', undefined, [25, 35, 55, 65]],
  [
    'another model',
    [{ profile: 'Zarq3', cloudControl: { cloudSize: [{ type: 'BOLD', value: 70 }] } }],
    [25, 35, 55, 65],
  ],
  ['an empty entry', [{ profile: 'ZarqDornel2', cloudControl: { cloudSize: [] } }], [25, 35, 55, 65]],
  [
    'some presets',
    [
      {
        profile: 'ZarqDornel2',
        cloudControl: {
          cloudSize: [
            { type: 'SMOOTH', value: 30 },
            { type: 'BALANCED', value: 50 },
          ],
        },
      },
    ],
    [25, 30, 50, 65],
  ],
  [
    'the same model twice, and low power twice',
    [
      { profile: 'ZarqDornel2', cloudControl: { cloudSize: [{ type: 'BOLD', value: 90 }] } },
      {
        profile: 'ZarqDornel2',
        cloudControl: {
          cloudSize: [{ type: 'LOWPOWER', value: 20 }],
          lowPower: { type: 'LOWPOWER', value: '15' },
        },
      },
    ],
    [15, 35, 55, 65],
  ],
])('a market with %s', (_, supported_devices, expected) => {
  CurrentTenantHolder.set({ supported_devices });
  expect(values()).toEqual(expected);
});

test('without a market the presets are the built-in ones', () => {
  expect(getCloudConfigByTenant('Cumbrel')).toBe(DEFAULT_CLOUD_CONFIG);
});

test('the name can be changed when both the market and the device say so', async () => {
  const ask = vi.fn(async (address: string) => {
    if (address === 'silent') await new Promise(() => undefined);
    return { isAdvertisingNameAvailable: address === 'able' };
  });
  provideDeviceSdk({ getAdvertisingNameAvailable: ask } as Partial<VindelSdk> as VindelSdk);
  const tenant = { supported_services: ['ZARQ_ADVERTISING_NAME'] };
  expect(await isSupportedNameAdvertisingFeature(tenant, { deviceAddress: 'able' })).toBe(true);
  expect(await isSupportedNameAdvertisingFeature(tenant, { deviceAddress: 'unable' })).toBe(false);
  expect(await isSupportedNameAdvertisingFeature(null, { deviceAddress: 'able' })).toBe(false);
  expect(ask).toHaveBeenCalledTimes(3);
  expect(await isSupportedNameAdvertisingFeature(tenant, {})).toBe(false);
  expect(ask).toHaveBeenCalledTimes(3);
  vi.useFakeTimers();
  const answer = isSupportedNameAdvertisingFeature(tenant, { deviceAddress: 'silent' });
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await answer).toBe(false);
});
