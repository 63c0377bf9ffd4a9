import type { UserSession } from '#app/foundation/userSession';
import type { DataExportRequest } from '#app/services/backend/iot';
import type { Device } from '#app/services/devices/Device';
import type { ExportDateRange } from '../dataExport/exportDateRange';
import type { ExportType } from '../dataExport/exportTypes';

const DATE = 'DD/MM/YYYY';

/** The devices are told by the backend's and by their own id; one without a thing has nothing to export. */
export function buildExportRequest(
  { user }: UserSession,
  devices: readonly Pick<Device, 'device' | 'deviceThing'>[],
  exportTypes: ExportType[],
  { startDate, endDate }: ExportDateRange,
): DataExportRequest {
  const { id, ...details } = user ?? {};
  return {
    exportTypes,
    startDate: startDate.format(DATE),
    endDate: endDate.format(DATE),
    thingsData: devices.flatMap(({ device, deviceThing }) =>
      device && deviceThing ? [{ uuid: deviceThing.uuid, MAC: device.deviceAddress }] : [],
    ),
    userData: { ...details, userId: id },
  };
}
