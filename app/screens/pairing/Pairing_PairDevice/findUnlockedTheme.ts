import { DeviceProfiles } from '#app/foundation/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { supportedDevice, type TenantConfig } from '#app/foundation/tenant';
import type { ThemeRecord } from '#app/foundation/theme';

/** The skin that comes with a device's model, build and colour; of several, the last in the list. */
export function findUnlockedTheme(
  device: DeviceRecord,
  themes: readonly ThemeRecord[],
  tenant: TenantConfig | null,
): ThemeRecord | undefined {
  const pelora = supportedDevice(DeviceProfiles.PELORA, tenant);
  const color = pelora?.device_color_map?.find(({ key }) => key === device.deviceColor)?.value;
  return themes.findLast((theme) =>
    theme.ruleToUnlock?.some(
      ({ idType, idColor, deviceType }) =>
        idType === device.deviceTypeId && idColor === color && deviceType === device.type,
    ),
  );
}
