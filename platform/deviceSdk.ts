/*
 * Gives the app one object for device calls and one for device events, both usable before an
 * implementation exists. A call on VindelSDK passes through a proxy to a forwarder made for its
 * name, which hands it to the current implementation or lets it wait for the first one. Events
 * take a separate path that needs no implementation: each name gets an emitter of its own at first
 * use. The implementation, the promise for it and the emitters are state of the module, shared by
 * everyone who imports it.
 */
import type { DeviceEvents } from './deviceEvents';
import { createEmitter, type Emitter } from './emitter';

/** Answers and payloads carry more than is named here; whatever else a device tells travels along. */
type Open<Fields> = Fields & { [field: string]: unknown };

export type SdkDeviceInfo = Open<{
  serialNumber: string;
  firmwareMajor: number | string;
  firmwareMinor: number | string;
  swRevision: number | string;
  boardClassification: number;
}>;

type Answer = Promise<unknown>;
type Callback = (answer?: unknown) => void;

/** The device SDK: each method takes its arguments by position and answers once, or fails. */
export type VindelSdk = {
  getDeviceInfo(deviceAddress: string): Promise<SdkDeviceInfo>;
  getLockInfo(deviceAddress: string): Promise<Open<{ locked: boolean }>>;
  getBatteryInfo(deviceAddress: string): Promise<Open<{ level: number; isCharging: boolean }>>;
  /**
   * The profile comes before the address here, but after it in getLed. Both are strings, so the
   * compiler lets a swap pass.
   */
  getCloudInfo(deviceProfile: string, deviceAddress: string): Promise<DeviceEvents['onCloudInfoChange']>;
  getLed(deviceAddress: string, deviceProfile: string): Promise<Open<{ ledLevel: number }>>;
  getHapticLevel(deviceAddress: string): Promise<Open<{ hapticLevel: number }>>;
  getBuzzLevel(deviceAddress: string): Promise<Open<{ buzzLevel: number }>>;
  getPodData(deviceAddress: string): Promise<DeviceEvents['onPodConnectionChange']>;
  getHistorySyncStatus(
    deviceAddress: string,
  ): Promise<Open<{ deviceAddress: string; isSyncingHistory: boolean }>>;
  isBackgroundSyncEnabled(deviceAddress: string): Promise<Open<{ backgroundSyncEnabled: boolean }>>;
  getDeviceMss(deviceAddress: string): Promise<Open<{ payload: string }>>;
  isDeviceBonded(deviceAddress: string): Promise<boolean>;
  getAdvertisingNameAvailable(deviceAddress: string): Promise<Open<{ isAdvertisingNameAvailable: boolean }>>;
  isVrrSupported(deviceAddress: string): Promise<Open<{ isSupported: boolean }>>;
  isUASupported(deviceAddress: string): Promise<Open<{ isSupported: boolean }>>;
  getRechargeRemindersData(
    deviceAddress: string,
  ): Promise<Open<{ alertType: number; maxBatteryThr: number }>>;

  setCloudInfo(
    deviceProfile: string,
    deviceAddress: string,
    cloudLevel: number,
    batterySavingEnabled: number,
    batterySavingThresholdValue: number,
    lowPowerValue: number,
    batterySaverEnabled: boolean,
    manualLowPowerMode: boolean,
    lowPowerActive: boolean,
  ): Answer;
  setAutotune(deviceAddress: string, enabled: boolean): Answer;
  setLed(deviceAddress: string, level: number, deviceProfile: string): Answer;
  setHapticLevel(deviceAddress: string, level: number): Answer;
  setBuzzLevel(deviceAddress: string, level: number): Answer;
  setAdvertisingName(deviceAddress: string, name: string): Answer;
  /**
   * The outcome comes through one of the two callbacks, so there is nothing to await, unlike with
   * the other setters that return an Answer.
   */
  setLockInfo(
    deviceProfile: string,
    deviceAddress: string,
    locked: boolean,
    onSuccess: Callback,
    onError: Callback,
  ): void;
  setAutoLockEnabled(
    deviceAddress: string,
    enabled: boolean,
    deviceProfile: string,
    onSuccess: Callback,
    onError: Callback,
  ): void;
  /**
   * The minutes go in as text, while the seconds of setFindVapeConfig are a number.
   */
  setAutolock(deviceAddress: string, minutes: string, onSuccess: Callback, onError: Callback): void;
  setBackgroundSyncEnabled(deviceAddress: string, enabled: boolean): void;
  updateDeviceTime(deviceAddress: string, onSuccess: Callback, onError: Callback): void;

  setBatteryAlertThreshold(
    deviceAddress: string,
    threshold: number,
  ): Promise<Open<{ maxBatteryThr: number }>>;
  setBatteryAlertType(deviceAddress: string, alertType: number): Promise<Open<{ alertType: number }>>;
  previewBatteryAlert(deviceAddress: string): Answer;
  setUsageGoal(deviceAddress: string, dailyPuffLimit: number): Answer;
  setUsageAlertType(deviceAddress: string, alertType: number): Answer;
  setRunCycle(deviceAddress: string, enabled: number, third: unknown): Answer;
  previewUsageAlert(deviceAddress: string): Answer;
  setFindVapeConfig(deviceProfile: string, deviceAddress: string, enabled: boolean, seconds: number): Answer;

  connect(deviceAddress: string, autoReconnect: boolean): Answer;
  disconnect(deviceAddress: string): void;
  disconnectAll(): void;
  startProximityUnlock(deviceAddress: string, flag: boolean, onSuccess: Callback, onError: Callback): void;
  stopProximityUnlock(onSuccess: Callback, onError: Callback): void;
  stopProximityUnlockForAddress(deviceAddress: string, onSuccess: Callback, onError: Callback): void;
  startScanner(deviceProfile: string): void;
  stopScanner(): void;

  startMarketEnable(
    deviceAddress: string,
    payloadCode: string,
    countryCode: string,
    marketEnableUrl: string,
    userId: string,
    sessionToken: string,
    tenantId: string,
  ): Answer;
  startFOTA(deviceAddress: string, firmwareFilePath: string): Answer;
  startReset(deviceAddress: string): Answer;
  startZeze(origin: string, path: string, userId: string, sessionToken: string): void;
  stopZeze(): void;

  getUsageAlertType(deviceAddress: string): Answer;
  getRunCycle(deviceAddress: string): Promise<Open<{ runCycle: number }>>;
  getUsageGoal(deviceAddress: string): Promise<Open<{ usageGoal: number }>>;
  refreshCache(deviceAddress: string): Answer;
  getLogs(deviceAddress: string): Answer;
  isDeviceAvailable(deviceAddress: string): Answer;
  startCompanionScanner(...args: unknown[]): Answer;
  stopCompanionScanner(...args: unknown[]): Answer;
  lock(deviceAddress: string): Answer;
  unlock(deviceAddress: string): Answer;
  bondDevice(deviceAddress: string): Answer;
  setAutoReconnectionConfig(...args: unknown[]): Answer;
  getStoredPuffRecords(deviceAddress: string): Answer;
  deleteStoredPuffRecords(deviceAddress: string): Answer;
  getDeviceTime(deviceAddress: string): Answer;
  doSecureAV(...args: unknown[]): Answer;
  checkAgeVerification(deviceAddress: string): Answer;
  getAutoLockEnabled(deviceAddress: string): Answer;
  getBleTimeoutInfo(deviceAddress: string): Answer;
};

type SdkMethod = (...args: unknown[]) => unknown;

let implementation: VindelSdk | null = null;
let announce: (sdk: VindelSdk) => void = () => undefined;
/**
 * The executor runs at once, so announce is already the real resolve function before
 * provideDeviceSdk can be called.
 */
const provided = new Promise<VindelSdk>((resolve) => {
  announce = resolve;
});

/**
 * Gives undefined for a method the implementation lacks, which is why both callers use "?.": such
 * a call answers undefined instead of throwing.
 */
const methodOf = (sdk: VindelSdk, name: string) => (sdk as unknown as Record<string, SdkMethod>)[name];

/**
 * The method is called on its own, without the SDK as its "this", so an implementation must not
 * rely on "this". A call that has to wait returns a promise even where the type says void, and its
 * callbacks stay silent until the implementation calls them.
 */
function forward(name: string): SdkMethod {
  return (...args) => {
    // Looked up at each call and not when the forwarder is made, so a function taken from
    // VindelSDK early on still reaches a later implementation.
    if (implementation) return methodOf(implementation, name)?.(...args);
    // The app may start before the devices are there: its first calls wait for them.
    return provided.then((sdk) => methodOf(sdk, name)?.(...args));
  };
}

/** Hands over the devices; calls made before are carried out then, later ones replace the implementation. */
export function provideDeviceSdk(sdk: VindelSdk): void {
  implementation = sdk;
  // Only the first call has an effect here, since a promise resolves once. The waiting calls run
  // in the order they were made, but after the current synchronous code: a call made directly
  // after provideDeviceSdk in the same stretch goes ahead of them.
  announce(sdk);
}

export const VindelSDK = new Proxy({} as VindelSdk, {
  get(own, name) {
    // With a "then" the object would pass for a promise: awaiting it would call that forwarder and
    // never finish. Symbols are asked for by the language itself and are no SDK methods.
    if (typeof name === 'symbol' || name === 'then') return undefined;
    const methods = own as unknown as Record<string, SdkMethod>;
    // Kept on the proxy's target, so that reading the same name twice gives the same function.
    // Every other name yields a function, so its presence does not tell whether the implementation
    // has that method.
    methods[name] ??= forward(name);
    return methods[name];
  },
});

const emitters = new Map<keyof DeviceEvents, unknown>();

/**
 * The map cannot express that the payload type depends on the key, hence the cast. It holds as
 * long as emitters are entered here only, under the name they were made for.
 */
function emitterOf<Name extends keyof DeviceEvents>(name: Name) {
  const emitter = emitters.get(name) ?? createEmitter<[DeviceEvents[Name]]>();
  emitters.set(name, emitter);
  return emitter as Emitter<[DeviceEvents[Name]]>;
}

export const vindelEvents = {
  addListener<Name extends keyof DeviceEvents>(
    name: Name,
    listener: (payload: DeviceEvents[Name]) => void,
  ): { remove(): void } {
    // Calling remove twice does no harm. The listener hears only what is emitted after this;
    // earlier events are not kept for it.
    return { remove: emitterOf(name).subscribe(listener) };
  },
  emit<Name extends keyof DeviceEvents>(name: Name, payload: DeviceEvents[Name]): void {
    emitterOf(name).emit(payload);
  },
};
