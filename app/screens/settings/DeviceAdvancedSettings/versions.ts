/*
 * Turns the version numbers on a device record into the texts that are displayed.
 */
import type { DeviceRecord } from '#app/foundation/store/records';

type Versions = Pick<
  DeviceRecord,
  'firmwareMajor' | 'firmwareMinor' | 'swRevision' | 'uiSection1Version' | 'uiSection2Version'
>;

/** Empty until the device has told all of it. */
export function firmwareVersionOf({ firmwareMajor, firmwareMinor, swRevision }: Versions): string {
  const parts = [firmwareMajor, firmwareMinor, swRevision];
  // Compared with undefined, so a 0 counts as known: 1, 0 and 7 give "v1.0.7".
  return parts.every((part) => part !== undefined) ? `v${parts.join('.')}` : '';
}

/**
 * Falsy parts are dropped, so 5 and 6 give "V5|V6", 5 alone gives "V5" and none gives an empty
 * text.
 */
export const graphicsVersionOf = ({ uiSection1Version, uiSection2Version }: Versions): string =>
  [uiSection1Version, uiSection2Version]
    .filter(Boolean)
    .map((version) => `V${version}`)
    .join('|');
