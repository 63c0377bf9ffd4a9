/*
 * Connects the firmware update to the real world: the device SDK, the store, the backend, the file
 * system and analytics. The update itself gets these as one object of functions, so a test can
 * replace them all. Downloading and installing are separate steps, with the path of the saved file
 * passed from one to the other. After an installation, noteInstalled records the expected version,
 * and refreshDevice later replaces it with what the device itself reports.
 */
import { updateDevice } from '#app/device/events/deviceState';
import { connect, disconnect } from '#app/device/sdk/connection';
import { getDeviceInfo } from '#app/device/sdk/deviceReads';
import { updateDeviceTime } from '#app/device/sdk/deviceSettings';
import { startFOTA } from '#app/device/sdk/deviceUpdates';
import { firmwareVersionOf } from '#app/device/usage/firmwareVersion';
import { getFirmwareUpdateInfo, setFirmwareUpdateInfo } from '#app/foundation/firmwareUpdateInfo';
import { DevicePropertyHolder } from '#app/foundation/holders/DevicePropertyHolder';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import { store } from '#app/foundation/store/store';
import { isNullOrWhiteSpace } from '#app/foundation/text';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import type { Device } from '#app/services/devices/Device';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { vindelEvents } from '#platform/deviceSdk';
import { directories, files, transfer } from '#platform/files';
import type { FirmwareServices } from './firmwareUpdate';

const OK = 200;
/**
 * How long to wait after reporting a version before asking the backend for the firmware properties
 * again.
 */
const BACKEND_SETTLES_MS = 5000;

const findDevice = (address: string) => new DeviceHelper().getByDeviceAddress(address);

/**
 * A device without a uuid is passed over silently, as there is nothing to report to.
 */
async function reportVersion(device: Device | null, version: string): Promise<void> {
  const uuid = device?.deviceThing?.uuid;
  if (uuid) await new ThingsHelper('QELO_DEVICE', uuid).updateProperty('FIRMWARE_VERSION', version);
}

/** The backend may have withdrawn an image, or offer another by now, for an update that was cut off. */
async function findSource(address: string): Promise<string | null | undefined> {
  const device = await findDevice(address);
  const known = device?.deviceObject?.firmware?.firmwareSource;
  // A source already known saves the request; a missing or blank one is asked for anew.
  if (!isNullOrWhiteSpace(known)) return known;
  return (await device?.refreshFirmwareProperties())?.[0]?.firmwareSource;
}

export function createFirmwareServices(): FirmwareServices {
  // An object of this instance's own, handed over with each change of the listener flag to tell
  // whose change it is.
  const owner = {};

  return {
    stored: { get: getFirmwareUpdateInfo, set: setFirmwareUpdateInfo },
    // Reads the store at each call, so the caller gets the record as it is now.
    device: (address) => getStoreDeviceByAddress(store.getState(), address),
    freeSpace: files.freeSpace,
    async download(address, options) {
      try {
        const source = await findSource(address);
        // The lookup can take a while, so an abort during it is noticed here, before any transfer
        // begins.
        if (!source || options.signal.aborted) return null;
        // Another device may be updated from another screen at the same time.
        const path = `${directories.cache}/firmware-${address.replaceAll(':', '')}.zip`;
        const { status } = await transfer.download(source, path, options);
        return status === OK ? path : null;
      } catch {
        // Whatever goes wrong, the caller sees the same null as for a missing source or a status
        // other than 200.
        return null;
      }
    },
    install: startFOTA,
    // Returns the function that ends all the subscriptions made here; the caller must call it, or
    // the handlers keep getting reports.
    listen(handlers) {
      const subscriptions = [
        vindelEvents.addListener('onFirmwareInstallationProgress', handlers.onProgress),
        vindelEvents.addListener('onFirmwareInstallationDfuStarting', handlers.onDfuStarting),
        vindelEvents.addListener('onFirmwareInstallationDfuCompleted', handlers.onDfuCompleted),
        vindelEvents.addListener('onFirmwareInstallationError', handlers.onError),
        vindelEvents.addListener('onConnectionStateChange', handlers.onConnectionStateChange),
      ];
      return () => {
        for (const subscription of subscriptions) subscription.remove();
      };
    },
    // The flag has the opposite sense: while the update is alone with the device, the usual
    // connection listener is switched off.
    setAlone: (isAlone) => DevicePropertyHolder.set('isOnConnectionStateListenerEnabled', !isAlone, owner),
    // Works from the backend's data without asking the device. A latest version of 2.0.0 is stored
    // as the parts 2, 0 and 0, and the source is cleared so that the same image is no longer on
    // offer.
    async noteInstalled(address) {
      const device = await findDevice(address);
      const firmware = device?.deviceObject?.firmware;
      if (!firmware?.latestFirmware) return;
      const [firmwareMajor, firmwareMinor, swRevision] = firmware.latestFirmware.split('.');
      updateDevice(address, {
        firmwareMajor,
        firmwareMinor,
        swRevision,
        firmware: { ...firmware, firmwareSource: null, isMandatory: false },
      });
      await reportVersion(device, firmware.latestFirmware);
    },
    async refreshDevice(address) {
      updateDeviceTime(address);
      const [info] = await getDeviceInfo(address);
      // False tells the caller that the device could not be read; nothing has been stored or
      // reported by then.
      if (!info) return false;
      updateDevice(address, info);
      const device = await findDevice(address);
      await reportVersion(device, firmwareVersionOf(info));
      // Not awaited, so the caller gets its answer without this delay.
      setTimeout(() => void device?.refreshFirmwareProperties(), BACKEND_SETTLES_MS);
      return true;
    },
    markDisconnected: (address) => updateDevice(address, { connected: false }),
    connect: (address) => void connect(address, true),
    disconnect,
    log: (step, version, error) => new AnalyticsHelper().logFirebaseEventFirmwareUpdate(step, version, error),
  };
}
