/**
 * Joins three numbers with dots; a missing one stays empty, so 1, null, 3 give "1..3".
 */
type FirmwareNumbers = {
  firmwareMajor?: number | string | null;
  firmwareMinor?: number | string | null;
  swRevision?: number | string | null;
};

export const firmwareVersionOf = (info: FirmwareNumbers | null | undefined) =>
  [info?.firmwareMajor, info?.firmwareMinor, info?.swRevision].map((part) => part ?? '').join('.');
