import { DeviceProfiles, type DeviceSkinColor, DeviceSkinColors } from '#app/foundation/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { type Market, supportedDevice } from '#app/foundation/tenant';

const allColours = Object.values(DeviceSkinColors);
/** The colour codes below belong to the first build of the model, the others to the second. */
const FIRST_BUILD = 1;
const SECOND_BUILD_FROM = 4;

function coloursOfBuild(market: Market, deviceTypeId?: number): DeviceSkinColor[] | null {
  const { device_color_map } = supportedDevice(DeviceProfiles.PELORA, market) ?? {};
  if (!device_color_map) return null;
  return device_color_map
    .filter(({ value }) => Number(value) < SECOND_BUILD_FROM === (deviceTypeId === FIRST_BUILD))
    .map(({ key }) => key);
}

/** The colours that the market sells this device in; all that there are when it does not say. */
export function coloursFor(
  market: Market,
  device?: Pick<DeviceRecord, 'type' | 'deviceTypeId'> | null,
): DeviceSkinColor[] {
  const type = device?.type ?? DeviceProfiles.ZARQ_2_PLUS;
  const ofBuild = type === DeviceProfiles.PELORA ? coloursOfBuild(market, device?.deviceTypeId) : null;
  if (ofBuild) return ofBuild;
  const entry = market.supported_devices?.findLast(({ profile }) => profile === type);
  const offered = entry?.device_colors?.filter(Boolean) ?? [];
  return offered.length > 0 ? offered : allColours;
}
