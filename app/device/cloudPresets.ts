import { type CloudConfig, type CloudPreset, DEFAULT_CLOUD_CONFIG } from '#app/foundation/cloudConfig';
import { DeviceProfiles } from '#app/foundation/devices';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import type { DeviceRecord } from '#app/foundation/store/records';
import { SupportedServices } from '#app/foundation/supportedServices';
import type { Market } from '#app/foundation/tenant';
import { getAdvertisingNameAvailable } from './sdk/deviceReads';

type PowerPreset = CloudPreset & { value: number };

/** The four presets that readers compare with are always there. */
export type MarketCloudConfig = CloudConfig &
  Record<'LOWPOWER' | 'SMOOTH' | 'BALANCED' | 'BOLD', PowerPreset>;

/** The market's power presets of a model; what the market leaves out is as built in. */
export function getCloudConfigByTenant(profile?: string | null): MarketCloudConfig {
  const wanted = profile || DeviceProfiles.ZARQ_2_PLUS;
  const devices = CurrentTenantHolder.get()?.supported_devices ?? [];
  const control = devices.findLast((device) => device.profile === wanted)?.cloudControl;
  const presets = [...(control?.cloudSize ?? []), ...(control?.lowPower ? [control.lowPower] : [])];
  const own = presets
    .map(({ type, value }) => [type, { value: Number.parseFloat(String(value)) }] as const)
    .filter(([, { value }]) => Number.isFinite(value));
  return own.length === 0 ? DEFAULT_CLOUD_CONFIG : { ...DEFAULT_CLOUD_CONFIG, ...Object.fromEntries(own) };
}

/** Whether the device's Bluetooth name can be changed over the air. */
export async function isSupportedNameAdvertisingFeature(
  tenant: Market | null | undefined,
  { deviceAddress }: Partial<DeviceRecord>,
): Promise<boolean> {
  if (!deviceAddress) return false;
  const [answer] = await getAdvertisingNameAvailable(deviceAddress);
  const isOffered = tenant?.supported_services?.includes(SupportedServices.ZARQ_ADVERTISING_NAME) ?? false;
  return isOffered && answer?.isAdvertisingNameAvailable === true;
}
