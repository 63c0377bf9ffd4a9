/*
 * Builds the table of simulated devices that the simulator begins with. Three model records hold
 * what the units of a model share, and a four-character ending tells those units apart. Address,
 * name and serial number are derived from both. Remembered state is matched by that address in
 * pageDevices, so a changed ending gives a device without its past.
 */
import { DeviceProfiles } from '#app/foundation/devices';
import { newDevice, type SimulatedDevice } from './simulatedDevice';

const zandor = { name: 'Zandor', profile: DeviceProfiles.PELORA, address: 'C4:7A:10:00', series: 'ZD24' };
const tovrel = {
  name: 'Tovrel',
  profile: DeviceProfiles.ZARQ_3_PLUS,
  address: 'C4:7A:20:00',
  series: 'TV23',
};
const dornel = {
  name: 'Dornel',
  profile: DeviceProfiles.ZARQ_2_PLUS,
  address: 'C4:7A:30:00',
  series: 'DN22',
};

type Details = Pick<SimulatedDevice, 'deviceTypeId' | 'deviceColor' | 'firmware' | 'level'>;

/**
 * The ending must have four characters, since it fills the last two pairs of the address: '4F21'
 * on a Zandor closes the address with 4F:21 and gives 'Zandor 4F21' and ZD244F21.
 */
const device = (
  { name, profile, address, series }: typeof zandor | typeof tovrel | typeof dornel,
  end: string,
  details: Details,
) =>
  newDevice({
    ...details,
    profile,
    deviceAddress: `${address}:${end.slice(0, 2)}:${end.slice(2)}`,
    deviceName: `${name} ${end}`,
    serialNumber: series + end,
  });

/** What lies on the table when the simulator is first opened: one more than a market lets anybody pair. */
export const firstDevices: readonly SimulatedDevice[] = [
  device(zandor, '4F21', { deviceTypeId: 1, deviceColor: 0, firmware: '1.6.0', level: 82 }),
  device(zandor, '7B08', { deviceTypeId: 2, deviceColor: 6, firmware: '1.5.2', level: 64 }),
  device(zandor, 'A3D0', { deviceTypeId: 1, deviceColor: 1, firmware: '1.4.2', level: 38 }),
  device(tovrel, '19C3', { deviceTypeId: 3, deviceColor: 1, firmware: '3.1.4', level: 91 }),
  device(tovrel, '62FE', { deviceTypeId: 3, deviceColor: 4, firmware: '3.2.0', level: 73 }),
  device(dornel, 'D25E', { deviceTypeId: 4, deviceColor: 2, firmware: '2.4.0', level: 47 }),
];
