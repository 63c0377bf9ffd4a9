/*
 * Runs the scan for one device model and turns its events into list, searching or failure states
 * on the host. A scan starts once permission is given, the two event handlers take its results,
 * and stopping marks it as unwanted before ending it. The idle check is shared with the pairing,
 * so results cannot replace the screen of a running attempt.
 */
import { startScanner, stopScanner } from '#app/device/sdk/connection';
import type { DeviceProfile } from '#app/foundation/devices';
import { logClick } from '#app/services/analytics/AnalyticsHelper';
import type { DeviceEvents, FoundDevice } from '#platform/deviceEvents';
import { closestFirst } from './foundDevice';
import type { PairingHost } from './pairing';

type SearchContext = {
  host: Pick<PairingHost, 'show' | 'showFailure' | 'askPermissions'>;
  profile: DeviceProfile;
  /** False from the choice of a device on, unless that fails. */
  isIdle(): boolean;
};

const FRESH_MS = 6500;
const SEARCH_AGAIN_MS = 2500;

/** Looks for devices of one model, and lists them. */
export function createDeviceSearch({ host, profile, isIdle }: SearchContext) {
  let devices: readonly FoundDevice[] = [];
  let isScanning = false;
  let freshness: ReturnType<typeof setTimeout>;
  let nextSearch: ReturnType<typeof setTimeout>;

  async function begin(): Promise<void> {
    clearTimeout(nextSearch);
    if (!isIdle()) return;
    devices = [];
    host.show({ stage: 'searching', isSearchFresh: true, hasFailed: false });
    clearTimeout(freshness);
    freshness = setTimeout(() => host.show({ isSearchFresh: false }), FRESH_MS);
    const isAllowed = await host.askPermissions();
    // The pairing may have been closed or Bluetooth switched off while the question was open.
    if (!isAllowed || !isIdle()) return;
    isScanning = true;
    startScanner(profile);
  }

  function stop(): void {
    clearTimeout(nextSearch);
    // The phone reports the end of a scan that was stopped like one that found nothing.
    isScanning = false;
    stopScanner();
  }

  return {
    begin,
    stop,

    beginAgain(): void {
      logClick('search_again');
      stop();
      host.show({ stage: 'searching', hasFailed: false });
      // Kept in nextSearch so that stop, or a begin that comes sooner, cancels it.
      nextSearch = setTimeout(begin, SEARCH_AGAIN_MS);
    },

    reportNotListed(): void {
      logClick('device_not_listed');
      stop();
      host.showFailure({ action: 'SCAN' });
    },

    onScanResult(found: readonly FoundDevice[]): void {
      if (!isIdle() || !isScanning || found.length === 0) return;
      // A new report replaces the whole list; an empty one was skipped above, so devices already
      // listed stay.
      devices = closestFirst(found);
      host.show({ devices, stage: 'list' });
    },

    onScanStatusChange({ scanning }: DeviceEvents['onScanStatusChange']): void {
      if (scanning || !isScanning) return;
      isScanning = false;
      // Ending with devices listed is no failure; the list simply stays.
      if (devices.length === 0 && isIdle()) host.showFailure({ action: 'SCAN' });
    },

    clear(): void {
      devices = [];
      host.show({ stage: 'searching', devices, hasFailed: false });
    },

    end(): void {
      clearTimeout(freshness);
      stop();
    },
  };
}
