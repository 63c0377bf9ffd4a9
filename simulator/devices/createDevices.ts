/*
 * Builds one simulated world and returns two ways into it: an SDK object for the app and controls
 * for the person holding the devices. Both share the same world, links, replies and puffs, so an
 * act on one side shows on the other. Most SDK calls go through read, write or reply, which
 * address a single device; links, scanning and updates are handed to their own parts. What happens
 * without a request reaches the app as events that the world emits.
 */
import type { VindelSdk } from '#platform/deviceSdk';
import { createControls } from './controls';
import { createLinks } from './links';
import { createPuffs } from './puffs';
import { createReplies } from './replies';
import { createScanner } from './scanner';
import { createSignals } from './signals';
import type { Feature } from './simulatedDevice';
import { createUpdates } from './updates';
import { createWorld, type Surroundings } from './world';

/** Simulated devices, as the app reaches them and as somebody who holds them in the hand does. */
export function createDevices(surroundings: Surroundings) {
  // The order follows the dependencies: links and signals need the world, replies need both, and
  // puffs need the replies as well.
  const world = createWorld(surroundings);
  const links = createLinks(world);
  const signals = createSignals(world);
  const replies = createReplies(world, links, signals);
  const puffs = createPuffs(world, links, replies, signals);
  const scanner = createScanner(world, links);
  const updates = createUpdates(world, links, replies);
  const { read, write, reply } = replies;
  // Holds, per address, the function that cancels the timer which will end the ringing.
  const alarms = new Map<string, () => void>();

  // Starts or ends the ringing of a device. With 10 seconds it emits an event with seconds 10,
  // plays the signal for 10000 ms and then calls itself to end it, which emits isAlerting false
  // with seconds 0.
  function ring(deviceAddress: string, isAlerting: boolean, seconds: number): void {
    // Cancels the earlier timer first. Otherwise a device told to ring again would be silenced
    // when the first period runs out.
    alarms.get(deviceAddress)?.();
    world.emit('onFindVapeInfo', { deviceAddress, isAlerting, seconds: isAlerting ? seconds : 0 });
    signals.stop(deviceAddress);
    if (!isAlerting) return;
    signals.play(deviceAddress, { says: 'Ringing', light: true, haptic: true, sound: true }, seconds * 1000);
    const silence = () => ring(deviceAddress, false, 0);
    alarms.set(deviceAddress, world.clock.after(seconds * 1000, silence));
  }

  const done = (deviceAddress: string) => reply(deviceAddress, () => ({ deviceAddress }));
  // A feature counts as known unless the device lists it as unsupported, so a box changed in the
  // panel alters the next answer.
  const can = (deviceAddress: string, feature: Feature) =>
    reply(deviceAddress, ({ unsupported }) => !unsupported.includes(feature));

  const sdk: VindelSdk = {
    getDeviceInfo: (address) =>
      reply(address, ({ serialNumber, firmware }) => {
        // "2.0.1" gives "2", "0" and "1"; parts that are absent become "0", so "2.0" has the
        // revision "0".
        const [firmwareMajor = '0', firmwareMinor = '0', swRevision = '0'] = firmware.split('.');
        return {
          serialNumber,
          firmwareMajor,
          firmwareMinor,
          swRevision,
          boardClassification: 2,
          uiSection1Version: 3,
          uiSection2Version: 5,
        };
      }),
    // The second argument names the part of the state to read. The controls use the same names
    // when they announce a change, as with "lock" and "battery".
    getLockInfo: (address) => read(address, 'lock'),
    getBatteryInfo: (address) => read(address, 'battery'),
    getCloudInfo: (_profile, address) => read(address, 'cloud'),
    getLed: (address) => read(address, 'led'),
    getHapticLevel: (address) => read(address, 'haptic'),
    getBuzzLevel: (address) => read(address, 'buzz'),
    getPodData: (address) => read(address, 'pod'),
    getHistorySyncStatus: (deviceAddress) =>
      reply(deviceAddress, () => ({
        deviceAddress,
        isSyncingHistory: links.get(deviceAddress)?.history === 'syncing',
      })),
    isBackgroundSyncEnabled: (address) =>
      reply(address, ({ backgroundSyncEnabled }) => ({ backgroundSyncEnabled })),
    // The payload is padded to four digits, so 49 goes out as "0049"; a longer number is not cut.
    getDeviceMss: (address) =>
      reply(address, ({ payload }) => ({ payload: String(payload).padStart(4, '0') })),
    // The phone knows this, not the device.
    isDeviceBonded: async (address) => world.find(address)?.isBonded ?? false,
    getAdvertisingNameAvailable: async (address) => ({
      isAdvertisingNameAvailable: await can(address, 'newNames'),
    }),
    isVrrSupported: async (address) => ({ isSupported: await can(address, 'batteryAlerts') }),
    isUASupported: async (address) => ({ isSupported: await can(address, 'usageAlerts') }),
    getRechargeRemindersData: (address) =>
      reply(address, ({ alertType, maxBatteryThr }) => ({ alertType, maxBatteryThr })),

    // Power level and saving values go out in one write that names both parts it touches. The
    // low-power flag is kept as a number, 1 for true and 0 for false.
    setCloudInfo: (
      _profile,
      address,
      cloudLevel,
      batterySavingEnabled,
      batterySavingThresholdValue,
      lowPowerLevel,
      _isSaverOn,
      isLowPower,
    ) =>
      write(
        address,
        {
          cloudLevel,
          batterySavingEnabled,
          batterySavingThresholdValue,
          lowPowerLevel,
          manualLowPowerMode: Number(isLowPower),
        },
        'cloud',
        'saving',
      ),
    setAutotune: (address, autotuneOn) => write(address, { autotuneOn }, 'cloud'),
    // The sample follows the awaited write, so a failed write shows no light and the caller gets
    // the rejection. Vibration and sound below work alike.
    setLed: async (address, ledLevel) => {
      await write(address, { ledLevel }, 'led');
      signals.sample(address, { light: true });
    },
    setHapticLevel: async (address, hapticLevel) => {
      await write(address, { hapticLevel }, 'haptic');
      signals.sample(address, { haptic: true });
    },
    setBuzzLevel: async (address, buzzLevel) => {
      await write(address, { buzzLevel }, 'buzz');
      signals.sample(address, { sound: true });
    },
    setAdvertisingName: (address, deviceName) => write(address, { deviceName }),
    // Both callbacks are passed to one then, so an exception thrown inside onSuccess does not also
    // call onError.
    setLockInfo: (_profile, address, locked, onSuccess, onError) =>
      void write(address, { locked }, 'lock').then(onSuccess, onError),
    setAutoLockEnabled: (address, autoLockEnabled, _profile, onSuccess, onError) =>
      void write(address, { autoLockEnabled }).then(onSuccess, onError),
    setAutolock: (address, bleTimeout, onSuccess, onError) =>
      void write(address, { bleTimeout }).then(onSuccess, onError),
    // This call has no error callback, so a failed write is swallowed here; otherwise it would
    // surface as an unhandled rejection.
    setBackgroundSyncEnabled: (address, backgroundSyncEnabled) =>
      void write(address, { backgroundSyncEnabled }, 'backgroundSync').catch(() => undefined),
    // Setting the clock is also what starts the transfer of stored puffs, and it does so after the
    // write has succeeded.
    updateDeviceTime: (address, onSuccess, onError) =>
      void write(address, { hasClock: true })
        .then((answer) => {
          // Not awaited: onSuccess means that the clock is set, not that the history has arrived.
          void puffs.sync(address);
          return answer;
        })
        .then(onSuccess, onError),

    setBatteryAlertThreshold: (address, maxBatteryThr) => write(address, { maxBatteryThr }),
    setBatteryAlertType: (address, alertType) => write(address, { alertType }),
    previewBatteryAlert: (address) => reply(address, signals.remindOfBattery),
    setUsageGoal: (address, usageGoal) => write(address, { usageGoal }),
    setUsageAlertType: (address, usageAlertType) => write(address, { usageAlertType }),
    setRunCycle: (address, runCycle) => write(address, { runCycle }),
    previewUsageAlert: (address) => reply(address, signals.remindOfLimit),
    setFindVapeConfig: (_profile, address, isOn, seconds) =>
      reply(address, () => ring(address, isOn, seconds)),

    connect: links.connect,
    disconnect: links.disconnect,
    disconnectAll: links.disconnectAll,
    // Success is reported at once, before there is a link; the connection itself shows in the
    // events. Letting go later means that a broken link is no longer brought back.
    startProximityUnlock: (address, _flag, onSuccess) => {
      links.keepConnected(address);
      onSuccess();
    },
    stopProximityUnlock: (onSuccess) => {
      links.letGo();
      onSuccess();
    },
    stopProximityUnlockForAddress: (address, onSuccess) => {
      links.letGo(address);
      onSuccess();
    },
    startScanner: (profile) => void scanner.start(profile),
    stopScanner: scanner.stop,

    startMarketEnable: (address, code, _country, url, _userId, token, tenantId) =>
      updates.startMarketEnable(address, code, url, token, tenantId),
    startFOTA: updates.startFOTA,
    startReset: updates.startReset,
    // Origin and path are joined as they are, with no separator added.
    startZeze: (origin, path, _userId, token) => void updates.startZeze(origin + path, token),
    stopZeze: updates.stopZeze,

    getUsageAlertType: (address) => reply(address, ({ usageAlertType }) => ({ usageAlertType })),
    getRunCycle: (address) => reply(address, ({ runCycle }) => ({ runCycle })),
    getUsageGoal: (address) => reply(address, ({ usageGoal }) => ({ usageGoal })),
    refreshCache: done,
    getLogs: (address) => reply(address, ({ logs: data }) => ({ data })),
    // Read straight from the world and not through reply, so it needs no link; an unknown address
    // counts as not available.
    isDeviceAvailable: async (address) => world.find(address)?.isNear ?? false,
    startCompanionScanner: async () => undefined,
    stopCompanionScanner: async () => undefined,
    lock: (address) => write(address, { locked: true }, 'lock'),
    unlock: (address) => write(address, { locked: false }, 'lock'),
    bondDevice: (address) => links.connect(address, false),
    setAutoReconnectionConfig: async () => undefined,
    getStoredPuffRecords: (address) => reply(address, () => ({ data: puffs.kept(address) })),
    // Clears both lists of stored use. The running puffCount is not part of this write.
    deleteStoredPuffRecords: (address) => write(address, { puffs: [], past: [] }),
    getDeviceTime: (address) => reply(address, () => ({ time: world.clock.now() })),
    doSecureAV: async () => undefined,
    checkAgeVerification: (address) => reply(address, ({ isAgeVerified }) => ({ isAgeVerified })),
    getAutoLockEnabled: (address) => reply(address, ({ autoLockEnabled }) => ({ autoLockEnabled })),
    getBleTimeoutInfo: (address) => reply(address, ({ bleTimeout }) => ({ bleTimeout })),
  };

  // Comes last because creating the controls already acts on the devices: it clears old signals,
  // finishes reading pods and resumes charging, which needs the other parts in place.
  return { sdk, controls: createControls(world, links, replies, puffs) };
}
