/*
 * Drives a pairing from search to registration as a state machine fed by SDK events. Choosing a
 * device makes an attempt; connection reports carry it through discovery, a check of the market
 * payload, an upload if that differs, and registration. Asynchronous steps hold the attempt they
 * began with and stop when it is no longer the present one. The pairing must be started before it
 * hears events, and ending it releases the device, the timers and the outcome, which is reported
 * once.
 */
import { BluetoothHelper } from '#app/device/bluetooth/BluetoothHelper';
import { connect, disconnect, letGo } from '#app/device/sdk/connection';
import { getDeviceMss } from '#app/device/sdk/deviceReads';
import { startMarketEnable } from '#app/device/sdk/deviceUpdates';
import { getAppConfig } from '#app/foundation/appConfig';
import { BondStatus, ConnectionStatus, DeviceProfiles, MarketEnableStatus } from '#app/foundation/devices';
import { DevicePropertyHolder } from '#app/foundation/holders/DevicePropertyHolder';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import { store } from '#app/foundation/store/store';
import type { SupportedDeviceConfig } from '#app/foundation/tenant';
import { getUser } from '#app/foundation/userSession';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { type BluetoothState, bluetoothAdapter } from '#platform/bluetoothAdapter';
import type { ConnectionReport, DeviceEvents, FoundDevice, MarketEnableReport } from '#platform/deviceEvents';
import { vindelEvents } from '#platform/deviceSdk';
import { nextNavigationNumber } from '#platform/navigation';
import { createDeviceSearch } from './deviceSearch';
import type { ChosenDevice } from './foundDevice';
import type { Registered, Registration } from './registerDevice';

export type PairingShown = {
  stage: 'searching' | 'list' | 'pairing' | 'complete';
  devices: readonly FoundDevice[];
  /** The search is still young: more devices may turn up. */
  isSearchFresh: boolean;
  /** The list is back because the chosen device could not be connected. */
  hasFailed: boolean;
  canClose: boolean;
  isBluetoothOff: boolean;
};

export const firstShown: PairingShown = {
  stage: 'searching',
  devices: [],
  isSearchFresh: false,
  hasFailed: false,
  canClose: true,
  isBluetoothOff: false,
};

type FailureProps = { action: 'SCAN' | 'PAIR'; closeTheDialog?: () => void };

export type PairingOutcome = (devicePaired: boolean, deviceNeedsUpdate: boolean, address?: string) => void;

export type PairingHost = {
  deviceType: SupportedDeviceConfig | null;
  tenant: ScreenTenant;
  /** The device has checked its user's age just before; there is no way back to that. */
  isAfterAgeCheck: boolean;
  show(changes: Partial<PairingShown>): void;
  showFailure(props: FailureProps): void;
  /** Shows the failure's words, then goes on. */
  explain(error: unknown, onRead: () => void): void;
  /** True when the app may look for devices; otherwise it has said what is missing. */
  askPermissions(): Promise<boolean>;
  register(registration: Registration): Promise<Registered | null>;
  leave(): void;
  onClose?: PairingOutcome;
};

/** One try with one device; whatever still runs for an earlier one finds that it is not the present one. */
type Attempt = {
  device: ChosenDevice;
  /**
   * Goes from connecting through checking to registering, by way of uploading and uploaded if the
   * payload differs. An unexpected loss of the connection sets it back to connecting.
   */
  step: 'connecting' | 'checking' | 'uploading' | 'uploaded' | 'registering' | 'failed';
  /**
   * Last state reported for the upload; Finishing followed by Idle means done.
   */
  upload: string | null;
  retriesLeft: number;
  /**
   * Set while a reconnect is waiting, so that reports caused by the disconnect itself are not
   * taken for another loss.
   */
  isReconnecting: boolean;
  isConnected: boolean;
};

const RETRIES = 10;
const RECONNECT_MS = 2000;
/**
 * Counts from the choice of the device, across its retries, up to registration or a failure.
 */
const PAIRING_LIMIT_MS = 180_000;
const REPORT_MS = 2500;
const LEAVE_MS = 3000;

const logEvent = (name: string) => new AnalyticsHelper().logCustomEvent(name);

/** Finds a device and leads it through connection, bond and market payload to its registration. */
export function createPairing(host: PairingHost) {
  const { deviceType, tenant } = host;
  const profile = deviceType?.profile ?? DeviceProfiles.ZARQ_2_PLUS;
  // The device type's own code goes before the tenant's; a code of 0 is kept, as just null and
  // undefined fall through.
  const payloadCode = deviceType?.mrk_payload_code ?? tenant.mrk_payload_code;
  const countryCode = deviceType?.mrk_country_code ?? tenant.mrk_country_code;

  let subscriptions: { remove(): void }[] = [];
  let attempt: Attempt | null = null;
  let isBackBlocked = false;
  let isComplete = false;
  let isOver = false;
  let isBluetoothOff = false;
  let stopFollowing: () => void = () => undefined;
  // What is reported if the pairing ends early; null once it has been reported.
  let outcome: Parameters<PairingOutcome> | null = [false, false];
  let limit: ReturnType<typeof setTimeout>;
  let leaving: ReturnType<typeof setTimeout>;

  // Also guards the search: scans neither start nor show results while an attempt runs or once the
  // pairing is over.
  const isIdle = () => !attempt && !isOver && !isComplete && !isBluetoothOff;
  const search = createDeviceSearch({ host, profile, isIdle });

  // Runs a step later unless the attempt has been replaced or dropped by then, so these timers
  // need no clearing.
  function after(from: Attempt, milliseconds: number, run: () => void): void {
    setTimeout(() => attempt === from && run(), milliseconds);
  }

  // Makes a new object, so earlier holders of the attempt fail their identity check from here on,
  // and callers must go on with the returned one. Event handlers that write into the attempt in
  // place leave running steps valid.
  function change(from: Attempt, changes: Partial<Attempt>): Attempt {
    attempt = { ...from, ...changes };
    return attempt;
  }

  function choose(found: FoundDevice): void {
    if (!isIdle()) return;
    new AnalyticsHelper().logFirebaseEventScreenView('pairing_processing');
    attempt = {
      device: { ...found, id: String(nextNavigationNumber()) },
      step: 'connecting',
      upload: null,
      retriesLeft: RETRIES,
      isReconnecting: false,
      isConnected: false,
    };
    host.show({ stage: 'pairing', hasFailed: false });
    search.stop();
    void connect(found.deviceAddress);
    limit = setTimeout(fail, PAIRING_LIMIT_MS);
  }

  function endAttempt(): void {
    clearTimeout(limit);
    const address = attempt?.device.deviceAddress;
    attempt = null;
    // After completion there is no attempt, which keeps end from disconnecting the device just
    // paired.
    if (!address) return;
    if (getStoreDeviceByAddress(store.getState(), address)) disconnect(address);
    else letGo(address);
  }

  function giveUp(): void {
    endAttempt();
    isBackBlocked = false;
    host.show({ stage: 'list', hasFailed: true, canClose: true });
  }

  function fail(): void {
    logEvent('device_pairing_failure');
    showPairingFailure();
  }

  // By default, closing the failure screen leaves the flow; giving up first is what unblocks
  // close.
  function showPairingFailure(closeTheDialog = close): void {
    giveUp();
    // That is what went wrong, and the user is told of it already.
    if (!isBluetoothOff) host.showFailure({ action: 'PAIR', closeTheDialog });
  }

  function explainFailure(from: Attempt, error: unknown): void {
    clearTimeout(limit);
    // The new step makes later connection reports go unheeded while the user reads; if the attempt
    // ends meanwhile, the check below skips the failure screen.
    const failed = change(from, { step: 'failed' });
    host.explain(error, () => attempt === failed && showPairingFailure());
  }

  // Spends one of the ten retries: disconnects, waits 2000 ms, connects again. With none left the
  // pairing fails, so one attempt makes at most eleven connects.
  function reconnect(from: Attempt): void {
    if (from.retriesLeft === 0) {
      fail();
      return;
    }
    const { deviceAddress } = from.device;
    const waiting = change(from, { retriesLeft: from.retriesLeft - 1, isReconnecting: true });
    disconnect(deviceAddress);
    after(waiting, RECONNECT_MS, () => {
      change(waiting, { isReconnecting: false });
      void connect(deviceAddress, true);
    });
  }

  function onConnectionStateChange(report: ConnectionReport): void {
    const { deviceAddress, connectionState, discoveryServicesState } = report;
    if (!attempt || deviceAddress !== attempt.device.deviceAddress) return;
    // Written in place so that the register step, which holds this object, reads the current
    // state.
    attempt.isConnected = connectionState === ConnectionStatus.Connected;
    if (attempt.isReconnecting || attempt.step === 'registering' || attempt.step === 'failed') return;
    if (attempt.isConnected) {
      if (discoveryServicesState === 'discovered') onDiscovered(attempt);
      if (discoveryServicesState === 'failed') onNotDiscovered(attempt);
    } else if (connectionState === ConnectionStatus.FailedToConnect) {
      giveUp();
    } else if (connectionState === ConnectionStatus.Disconnected) {
      onLost(attempt);
    }
  }

  function onDiscovered(from: Attempt): void {
    if (from.step === 'connecting') void checkPayload(from);
    if (from.step === 'uploaded') void register(from);
  }

  function onNotDiscovered(from: Attempt): void {
    if (from.step === 'connecting') reconnect(from);
    if (from.step !== 'uploaded') return;
    // The device may still be starting anew, so it gets 2000 ms before reconnect, which takes 2000
    // ms more. Marking it as reconnecting keeps reports in between from starting a second wait.
    const waiting = change(from, { isReconnecting: true });
    after(waiting, RECONNECT_MS, () => reconnect(waiting));
  }

  function onLost(from: Attempt): void {
    if (from.upload === MarketEnableStatus.Error) {
      giveUp();
      logEvent('device_mms_failure');
      return;
    }
    // With the payload taken in, the device starts anew by itself.
    const isExpected = from.upload === MarketEnableStatus.Finishing || from.step === 'uploaded';
    // Back to connecting with the upload forgotten, so the next discovery checks the payload
    // afresh. The retry count carries over.
    if (!isExpected) reconnect(change(from, { step: 'connecting', upload: null }));
  }

  function onBluetoothChange(state: BluetoothState): void {
    // Any state but PoweredOn counts as off, and a state that changes nothing is ignored:
    // PoweredOn at the start does not begin a search.
    if (isOver || isBluetoothOff === (state !== 'PoweredOn')) return;
    isBluetoothOff = !isBluetoothOff;
    host.show({ isBluetoothOff });
    if (!isBluetoothOff) return void search.begin();
    search.stop();
    // What is already being written down needs the backend only, or fails by itself.
    if (attempt && attempt.step !== 'registering') giveUp();
  }

  function onBondStateChange({ bondState }: DeviceEvents['onBondStateChange']): void {
    if (!attempt) return;
    if (bondState === BondStatus.Bonded) {
      isBackBlocked = true;
      host.show({ canClose: false });
    }
    if (bondState !== BondStatus.Failed) return;
    logEvent('device_pairing_failure');
    // After an age check there is nowhere to go back to, so closing the failure screen clears the
    // list instead of leaving.
    showPairingFailure(host.isAfterAgeCheck ? search.clear : close);
  }

  async function checkPayload(from: Attempt): Promise<void> {
    const checking = change(from, { step: 'checking' });
    const [answer] = await getDeviceMss(from.device.deviceAddress);
    if (attempt !== checking) return;
    // Compared as numbers, so '0049' from the device equals a code of 49, and a missing answer
    // counts as 0.
    const wanted = Number.parseInt(String(payloadCode), 10);
    const present = Number.parseInt(String(answer?.payload ?? 0), 10);
    // A market without a code has nothing to put on its devices.
    if (Number.isNaN(wanted) || wanted === present) void register(checking);
    else void upload(checking);
  }

  async function upload(from: Attempt): Promise<void> {
    const uploading = change(from, { step: 'uploading' });
    const [, configError] = await getAppConfig();
    const [session, sessionError] = await getUser();
    // Both reads may outlast the attempt; nothing is uploaded to a device that has been given up.
    if (attempt !== uploading) return;
    const unread = configError ?? sessionError;
    if (unread) return explainFailure(uploading, unread);
    const [, refusal] = await startMarketEnable(
      from.device.deviceAddress,
      payloadCode,
      countryCode,
      tenant.urls.MARKET_ENABLE_URL,
      session?.user?.id,
      session?.token,
      tenant.tenantId,
    );
    // A run that has not begun reports nothing more.
    if (refusal && attempt === uploading) fail();
  }

  function onMarketEnableStateChange({ address, state }: MarketEnableReport): void {
    if (attempt?.step !== 'uploading' || address !== attempt.device.deviceAddress) return;
    // Both states must come in this order: Idle alone is not a finished upload.
    const isDone = attempt.upload === MarketEnableStatus.Finishing && state === MarketEnableStatus.Idle;
    attempt.upload = state;
    if (!isDone) return;
    logEvent('device_mms_success');
    // Registration waits for the next discovery, after the device has started anew.
    attempt.step = 'uploaded';
  }

  async function register(from: Attempt): Promise<void> {
    // The three-minute limit covers the work with the device and no longer applies while
    // registering.
    clearTimeout(limit);
    const registering = change(from, { step: 'registering' });
    const { device } = registering;
    const isWanted = () => attempt === registering;
    const isConnected = () => registering.isConnected;
    try {
      const registered = await host.register({ device, profile, isWanted, isConnected });
      if (!isWanted()) return;
      if (registered) complete(device, registered);
      else showPairingFailure();
    } catch (error) {
      if (isWanted()) explainFailure(registering, error);
    }
  }

  function complete({ deviceAddress }: ChosenDevice, { needsUpdate }: Registered): void {
    isComplete = true;
    attempt = null;
    outcome = [true, needsUpdate, deviceAddress];
    logEvent('device_pairing_success');
    host.show({ stage: 'complete' });
    // Not cleared by end: whichever report comes first empties the outcome, so the other does
    // nothing. The outcome goes out 500 ms before the screen leaves.
    setTimeout(reportOutcome, REPORT_MS);
    leaving = setTimeout(host.leave, LEAVE_MS);
  }

  function reportOutcome(): void {
    const reported = outcome;
    outcome = null;
    if (reported) host.onClose?.(...reported);
  }

  function close(): void {
    if (!isBackBlocked && !isOver) host.leave();
  }

  return {
    start(): void {
      subscriptions = [
        vindelEvents.addListener('onConnectionStateChange', onConnectionStateChange),
        vindelEvents.addListener('onScanStatusChange', search.onScanStatusChange),
        vindelEvents.addListener('onScanResult', search.onScanResult),
        vindelEvents.addListener('onBondStateChange', onBondStateChange),
        vindelEvents.addListener('onMarketEnableStateChange', onMarketEnableStateChange),
      ];
      // Nobody else connects, sets up or updates devices meanwhile.
      BluetoothHelper.unregisterStatusListener();
      stopFollowing = bluetoothAdapter.subscribe(onBluetoothChange);
      // Subscribed first, so a change during the read is not missed; the same state twice is
      // ignored by the handler.
      bluetoothAdapter.getState().then(onBluetoothChange, () => undefined);
      DevicePropertyHolder.set('isOnConnectionStateListenerEnabled', false, host);
    },

    search: search.begin,
    searchAgain: search.beginAgain,
    reportNotListed: search.reportNotListed,
    choose,
    close,

    /** True when the press is dealt with. */
    onBackKey(): boolean {
      // Once paired, the press is left to the system. After an age check it is swallowed before
      // that, since there is nothing to go back to.
      if (isComplete) return false;
      if (!host.isAfterAgeCheck) close();
      return true;
    },

    end(): void {
      isOver = true;
      endAttempt();
      for (const subscription of subscriptions) subscription.remove();
      stopFollowing();
      clearTimeout(leaving);
      search.end();
      BluetoothHelper.registerStatusListener();
      DevicePropertyHolder.set('isOnConnectionStateListenerEnabled', true, host);
      // Deferred until after the teardown. If the pairing completed but was ended within 2500 ms,
      // the success is reported here.
      setTimeout(reportOutcome);
    },
  };
}

export type Pairing = ReturnType<typeof createPairing>;
