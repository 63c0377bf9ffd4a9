import { ConnectionStatus } from '#app/foundation/devices';
import type { FirmwareUpdateStore } from '#app/foundation/firmwareUpdateInfo';
import type { ResultPair } from '#app/foundation/resultPair';
import type { DeviceRecord } from '#app/foundation/store/records';
import { hasFirmwareUpdate } from '#app/services/devices/hasFirmwareUpdate';
import type { ConnectionReport } from '#platform/deviceEvents';
import { createEmitter } from '#platform/emitter';
import { type ErrorStep, readNativeError, type UpdateStep } from './steps';
import { type Situation, viewOf } from './stepViews';
import { counters, createUpdateBooks } from './updateBooks';

export type InstallationHandlers = {
  onProgress: (report: { percent: number }) => void;
  onDfuStarting: (report: { deviceAddress: string }) => void;
  onDfuCompleted: (report: { deviceAddress: string }) => void;
  onError: (report: { deviceAddress?: string; message?: string | null }) => void;
  onConnectionStateChange: (report: ConnectionReport) => void;
};

type DownloadOptions = { signal: AbortSignal; onProgress(): void };

/** What the update needs of the device, the phone and the rest of the app. */
export type FirmwareServices = {
  stored: FirmwareUpdateStore;
  device(address: string): DeviceRecord | null;
  freeSpace(): Promise<number>;
  /** The path of the image for this device; null when it could not be had. */
  download(address: string, options: DownloadOptions): Promise<string | null>;
  install(address: string, path: string): Promise<ResultPair<unknown>>;
  listen(handlers: InstallationHandlers): () => void;
  /** While it installs, nobody else may talk to a device that connects. */
  setAlone(isAlone: boolean): void;
  noteInstalled(address: string): Promise<void>;
  /** Asks the device what it now runs, and tells everybody; false without an answer. */
  refreshDevice(address: string): Promise<boolean>;
  markDisconnected(address: string): void;
  connect(address: string): void;
  disconnect(address: string): void;
  log(step: string, version?: string, error?: string): void;
};

export type UpdateState = Situation & {
  isShown: boolean;
  step: UpdateStep | null;
  /** 0 to 120: the download up to 10, the installation up to 110, and the device back in use. */
  progress: number;
  /** What the device module called the last failure. */
  errorCode: string | null;
  version?: string;
  deviceName?: string;
};

const MEGABYTE = 1_048_576;
const LOWEST_LEVEL = 20;
const DOWNLOADED = 10;
const FINISHED = 120;
const FINISH_SHOWN_MS = 1000;
const SETTLE_MS = 3000;
const RECONNECT_AFTER_MS = 6000;
const MOST_RECONNECTS = 10;
/** Longer than any pause of a device that is still at work. */
const SILENCE_MS = 120_000;
const DOWNLOAD_SILENCE_MS = 20_000;
/** A device that starts anew is back by then. */
const ABSENCE_MS = 4000;

const milestones: Readonly<Record<number, string>> = {
  [DOWNLOADED]: 'download_finished',
  11: 'update_started',
  [FINISHED]: 'update_finished',
};

/** Leads one device at a time from the offer of new firmware to its first connection with it. */
export function createFirmwareUpdate(services: FirmwareServices) {
  const books = createUpdateBooks(services.stored);
  const changes = createEmitter<[]>();
  let state: UpdateState = {
    isShown: false,
    step: null,
    progress: 0,
    errorCode: null,
    isWaiting: false,
    isAway: false,
    isDownloading: false,
  };
  let address: string | null = null;
  let isOpening = false;
  /** Counted, so that what belongs to an earlier try finds out. */
  let run = 0;
  let isRunning = false;
  /** The device has taken the firmware and is expected back. */
  let isInstalled = false;
  let reconnectsLeft = MOST_RECONNECTS;
  let silence: ReturnType<typeof setTimeout> | undefined;
  let absence: ReturnType<typeof setTimeout> | undefined;
  let downloading = new AbortController();
  let stopListening: () => void = () => undefined;

  function change(part: Partial<UpdateState>): void {
    state = { ...state, ...part };
    changes.emit();
  }
  const log = (step: string, error?: string) => services.log(step, state.version, error);

  function setProgress(progress: number): void {
    if (progress === state.progress) return;
    change({ progress });
    if (milestones[progress]) log(milestones[progress]);
  }

  function expectNews(limit = SILENCE_MS): void {
    clearTimeout(silence);
    silence = setTimeout(() => void fail('GENERIC_FAIL'), limit);
  }

  const isThere = (device: string) => {
    const record = services.device(device);
    return record?.connected === true || record?.isInUpdateMode === true;
  };

  /** The device itself knows best; the note is for one that is not there to say it. */
  const isWaiting = async (device: string) =>
    !isInstalled && (services.device(device)?.isInUpdateMode === true || (await books.isWaiting(device)));

  function watchPresence(): void {
    clearTimeout(absence);
    absence = setTimeout(() => change({ isAway: !!address && !isThere(address) }), ABSENCE_MS);
  }

  function stopRun(): void {
    isRunning = false;
    downloading.abort();
    clearTimeout(silence);
    services.setAlone(false);
    if (!state.isShown) stopListening();
  }

  /** An installation that is under way goes on unseen. */
  function hide(): void {
    change({ isShown: false });
    if (isRunning) return;
    clearTimeout(absence);
    run += 1;
    stopListening();
  }

  async function fail(failure: ErrorStep, errorCode: string | null = null): Promise<void> {
    if (!isRunning || !address) return;
    stopRun();
    const own = run;
    const isDeviceWaiting = await isWaiting(address);
    const step = await books.judge(failure, isDeviceWaiting);
    if (own !== run) return;
    change({ step, errorCode, isWaiting: isDeviceWaiting, isAway: false, isDownloading: false });
    watchPresence();
  }

  async function install(device: string, own: number): Promise<void> {
    const { signal } = downloading;
    const onProgress = () => {
      if (!signal.aborted) expectNews(DOWNLOAD_SILENCE_MS);
    };
    onProgress();
    const path = await services.download(device, { signal, onProgress });
    if (signal.aborted) return;
    if (!path) return fail('FAIL_DOWNLOAD');
    change({ isDownloading: false });
    setProgress(DOWNLOADED);
    expectNews();
    const [, error] = await services.install(device, path);
    if (error && own === run) await fail('GENERIC_FAIL');
  }

  async function start(failure?: UpdateStep): Promise<void> {
    if (!address) return;
    run += 1;
    const own = run;
    isRunning = true;
    // What is installed already only has to come back.
    change({ step: 'PROGRESS', progress: isInstalled ? state.progress : 0 });
    expectNews();
    const counter = failure && counters[failure];
    if (counter) await books.countRetry(counter);
    if (own !== run) return;
    if (isInstalled) {
      services.setAlone(true);
      return reconnect(address);
    }
    log('download_started');
    downloading = new AbortController();
    change({ isDownloading: true });
    await install(address, own);
  }

  function reconnect(device: string): void {
    if (!isRunning) return;
    if (reconnectsLeft === 0) return void fail('GENERIC_FAIL');
    reconnectsLeft -= 1;
    services.disconnect(device);
    // Also when the screen is left meanwhile: the device must not stay disconnected.
    setTimeout(() => services.connect(device), RECONNECT_AFTER_MS);
  }

  async function welcomeBack(device: string): Promise<void> {
    const own = run;
    const isKnown = await services.refreshDevice(device);
    if (own !== run || !isInstalled) return;
    if (!isKnown) return fail('GENERIC_FAIL');
    isInstalled = false;
    stopRun();
    change({ step: 'PROGRESS' });
    setProgress(FINISHED);
    setTimeout(() => own === run && change({ step: 'PROCESS_END' }), FINISH_SHOWN_MS);
  }

  const handlers: InstallationHandlers = {
    onProgress({ percent }) {
      if (!isRunning || isInstalled) return;
      expectNews();
      setProgress(percent + DOWNLOADED);
    },
    onDfuStarting: ({ deviceAddress }) => void books.markWaiting(deviceAddress, true),
    onDfuCompleted({ deviceAddress }) {
      void books.markWaiting(deviceAddress, false);
      if (deviceAddress !== address) return;
      isInstalled = true;
      void services.noteInstalled(deviceAddress);
      if (!isRunning) return;
      services.setAlone(true);
      expectNews();
    },
    onError({ deviceAddress, message }) {
      if (deviceAddress && deviceAddress !== address) return;
      const { key, step } = readNativeError(message);
      log('update_error', key);
      if (deviceAddress && ['FIRMWARE_WRONG', 'PRE_VALIDATION_FAIL', 'POST_VALIDATION_FAIL'].includes(step))
        services.markDisconnected(deviceAddress);
      void fail(step, key);
    },
    onConnectionStateChange({ deviceAddress, connectionState, deviceType, discoveryServicesState }) {
      if (deviceAddress !== address) return;
      watchPresence();
      if (connectionState !== ConnectionStatus.Connected) return;
      const isAtWork = deviceType !== 'DFU' && discoveryServicesState === 'discovered';
      change({ isAway: false, ...(isAtWork && { isWaiting: false }) });
      if (state.step === 'UPDATE_STOPPED' && isAtWork) return void end(true);
      // A link that broke off for a moment during the installation has installed nothing.
      if (!isInstalled) return;
      if (discoveryServicesState === 'discovered') void welcomeBack(deviceAddress);
      if (discoveryServicesState === 'failed') setTimeout(() => reconnect(deviceAddress), SETTLE_MS);
    },
  };

  async function findObstacle(device: string): Promise<ErrorStep | null> {
    if (await isWaiting(device)) return 'UPDATE_STOPPED';
    const space = await services.freeSpace().catch(() => 0);
    if (space < MEGABYTE) return 'NOT_ENOUGH_SPACE';
    return (services.device(device)?.level ?? 100) < LOWEST_LEVEL ? 'NOT_ENOUGH_BATTERY' : null;
  }

  function open(step: UpdateStep): void {
    stopListening();
    stopListening = services.listen(handlers);
    isInstalled = false;
    reconnectsLeft = MOST_RECONNECTS;
    const { firmware, deviceName } = services.device(address ?? '') ?? {};
    change({
      isShown: true,
      step,
      progress: 0,
      errorCode: null,
      version: firmware?.latestFirmware,
      deviceName,
      isWaiting: step === 'UPDATE_STOPPED',
      isAway: false,
      isDownloading: false,
    });
    watchPresence();
  }

  async function offer(device: string): Promise<void> {
    isOpening = true;
    const obstacle = await findObstacle(device);
    if (isOpening) open(obstacle ?? 'INTRODUCTION');
    isOpening = false;
  }

  /** One that still waits says so again as soon as it is near; one that is lost must not ask at every start. */
  async function giveUp(): Promise<void> {
    if (address && !services.device(address)?.isInUpdateMode) await books.markWaiting(address, false);
  }

  async function end(isGivenUp: boolean): Promise<void> {
    hide();
    change({ progress: 0 });
    if (isGivenUp) await giveUp();
    await books.resetRetries();
  }

  async function checkSpace(): Promise<void> {
    const own = run;
    const space = await services.freeSpace().catch(() => 0);
    if (own === run && space >= MEGABYTE) change({ step: 'INTRODUCTION' });
  }

  const isBusy = () => state.isShown || isOpening || isRunning;

  return {
    subscribe: changes.subscribe,
    getState: () => state,

    /** The device that the host shows; one whose update is on the screen stays until that is closed. */
    setCurrentDevice(device?: DeviceRecord | null): void {
      if (!isBusy()) address = device?.deviceAddress ?? null;
    },
    startUpdate(force?: unknown, device?: DeviceRecord | null): void {
      if (isRunning) change({ isShown: true });
      if (isBusy()) return;
      if (device) address = device.deviceAddress;
      if (address && (force || hasFirmwareUpdate(services.device(address)?.firmware))) void offer(address);
    },
    async doCheckDeviceStillInDfu({ deviceAddress }: DeviceRecord): Promise<boolean> {
      if (!(await books.isWaiting(deviceAddress))) return false;
      if (isBusy()) return true;
      address = deviceAddress;
      open('UPDATE_STOPPED');
      return true;
    },

    /** The button of a step was pressed; a press that comes late has nothing to say. */
    press(step: UpdateStep): void {
      if (!state.isShown || step !== state.step || step === 'PROGRESS') return;
      if (step === 'INTRODUCTION') change({ step: 'INSTRUCTIONS' });
      else if (step === 'NOT_ENOUGH_SPACE') void checkSpace();
      else if (step === 'PROCESS_END' || step === 'FAIL_DOWNLOAD') void end(false);
      else if (step === 'INSTRUCTIONS' || step === 'UPDATE_STOPPED' || counters[step]) void start(step);
      else void end(true);
    },
    /** True when it can be done later. */
    skip(): boolean {
      const canWait = !!state.step && viewOf(state.step, state).canSkip === true;
      if (!state.isShown || !canWait) return canWait;
      if (state.isDownloading) stopRun();
      hide();
      void giveUp();
      return true;
    },
    stopUpdate(): void {
      isOpening = false;
      hide();
    },
  };
}
