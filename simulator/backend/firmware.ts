/*
 * Tells a device whether a newer firmware exists and serves that firmware as a zip. The address
 * built by firmwareFor is the one that the route answers, so both must keep the same pattern.
 */
import { strToU8, zipSync } from 'fflate';
import { Refusal, type Route, zip } from './call';

/** The newest version of each model; an older device is offered the update. */
export const latestFirmware: Readonly<Record<string, string>> = {
  ZARQ_2: '2.4.0',
  ZARQ_3: '3.2.0',
  OMVERA_PELORA: '1.6.0',
};

/** Whatever is older has to be updated. */
const oldestAllowed: Readonly<Record<string, string>> = { OMVERA_PELORA: '1.5.0' };

/**
 * Compares the first three parts as numbers, so 2.10.0 is newer than 2.4.0. A missing or
 * unreadable part counts as 0, and equal versions are not older.
 */
function isOlder(version: string, than: string) {
  const [left, right] = [version, than].map((text) => text.split('.').map((part) => Number(part) || 0));
  const position = [0, 1, 2].find((part) => left?.[part] !== right?.[part]);
  return position !== undefined && (left?.[position] ?? 0) < (right?.[position] ?? 0);
}

/**
 * A model without an entry is compared with its own version and so gets no update. OMVERA_PELORA
 * at 1.4.9 is offered 1.6.0 and must take it; at 1.5.0 it may wait.
 */
export function firmwareFor(type: string, version: string, origin: string) {
  const latest = latestFirmware[type] ?? version;
  return {
    latestFirmware: latest,
    firmwareSource: isOlder(version, latest) ? `${origin}/firmware/${type}/${latest}.zip` : null,
    isMandatory: isOlder(version, oldestAllowed[type] ?? version),
  };
}

export const firmwareRoutes: Route[] = [
  {
    method: 'GET',
    path: '/firmware/:type/:file',
    // Only the latest version of a known model is served; any other file name ends in 404.
    handle: ({ params }) => {
      const version = latestFirmware[params.type ?? ''];
      if (!version || params.file !== `${version}.zip`) throw new Refusal(404, 'Unknown firmware.');
      const manifest = JSON.stringify({ type: params.type, version });
      return zip(
        zipSync({ 'manifest.json': strToU8(manifest), 'image.bin': new Uint8Array(4096).fill(0xa5) }),
      );
    },
  },
];
