import { DeviceProfiles, DeviceSkinColors } from '#app/foundation/devices';

type Row = readonly [color: string, profile: string, first: string, second: string];

const deviceGradientTable: readonly Row[] = [
  [DeviceSkinColors.SKIN_COLOR_BLACK, DeviceProfiles.ZARQ_2_PLUS, '#2A2A2A', '#2A2A2A'],
  [DeviceSkinColors.SKIN_COLOR_BLACK, DeviceProfiles.ZARQ_3_PLUS, '#64585E', '#252223'],
  [DeviceSkinColors.SKIN_COLOR_BLUE, DeviceProfiles.ZARQ_2_PLUS, '#2175F4', '#0454CB'],
  [DeviceSkinColors.SKIN_COLOR_BLUE, DeviceProfiles.ZARQ_3_PLUS, '#2987CA', '#00509D'],
  [DeviceSkinColors.SKIN_COLOR_CYAN, DeviceProfiles.ZARQ_2_PLUS, '#B5EDEA', '#609895'],
  [DeviceSkinColors.SKIN_COLOR_CYAN, DeviceProfiles.ZARQ_3_PLUS, '#37CBE3', '#007D92'],
  [DeviceSkinColors.SKIN_COLOR_GOLD, DeviceProfiles.ZARQ_2_PLUS, '#D1B493', '#A37F57'],
  [DeviceSkinColors.SKIN_COLOR_GOLD, DeviceProfiles.ZARQ_3_PLUS, '#DFBE8B', '#BA822D'],
  [DeviceSkinColors.SKIN_COLOR_PINK, DeviceProfiles.ZARQ_2_PLUS, '#E2C9C9', '#CA9C9D'],
  [DeviceSkinColors.SKIN_COLOR_PINK, DeviceProfiles.ZARQ_3_PLUS, '#FFCBCE', '#AD7578'],
  [DeviceSkinColors.SKIN_COLOR_RED, DeviceProfiles.ZARQ_2_PLUS, '#EE5E62', '#E53237'],
  [DeviceSkinColors.SKIN_COLOR_RED, DeviceProfiles.ZARQ_3_PLUS, '#EA2A37', '#9A1E26'],
  [DeviceSkinColors.SKIN_COLOR_GLIMAR, DeviceProfiles.ZARQ_2_PLUS, '#EBEBEB', '#636363'],
  [DeviceSkinColors.SKIN_COLOR_BLACK, DeviceProfiles.PELORA, '#6B6B6B', '#1D1D1D'],
  [DeviceSkinColors.SKIN_COLOR_PINK, DeviceProfiles.PELORA, '#D0C3BF', '#AB9C98'],
  [DeviceSkinColors.SKIN_COLOR_BLUE, DeviceProfiles.PELORA, '#4574BA', '#002947'],
];

/** The two stops of a device's colour; unknown pairs look like the black device. */
export function getGradientFromDeviceColor(
  color: string | null = DeviceSkinColors.SKIN_COLOR_BLACK,
  profile: string | null = DeviceProfiles.ZARQ_2_PLUS,
): [string, string] {
  const row = deviceGradientTable.find((candidate) => candidate[0] === color && candidate[1] === profile);
  return row ? [row[2], row[3]] : ['#2A2A2A', '#2A2A2A'];
}
