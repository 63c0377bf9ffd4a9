import { ConnectionStatus, MarketEnableStatus } from '#app/foundation/devices';
import type { ResultPair } from '#app/foundation/resultPair';
import type { MssStatus } from '#app/foundation/store/records';
import type { ConnectionReport, MarketEnableReport } from '#platform/deviceEvents';

type Call = () => Promise<ResultPair<unknown>>;

/** What the run needs of the devices, the market and the rest of the app. */
export type EnablementServices = {
  /** Pairing and firmware updates drive their device themselves. */
  isPaused(): boolean;
  /** The market's code for a paired device; null for a device that is not paired. */
  expectedCode(deviceAddress: string): Promise<{ code: unknown } | null>;
  /** The code that the device holds; 0 when it does not tell, null when it is silent or gone. */
  readCode(deviceAddress: string): Promise<unknown>;
  /** The call that starts the procedure, with everything that it takes; null when the user's data cannot be read. */
  prepareCall(deviceAddress: string): Promise<Call | null>;
  disconnect(deviceAddress: string): void;
  connect(deviceAddress: string): void;
  checkFirmware(deviceAddress: string): void;
  status(): MssStatus | null;
  setStatus(status: MssStatus): void;
  addSuccess(deviceAddress: string): void;
  addError(deviceAddress: string): void;
  log(outcome: 'success' | 'failure'): void;
};

type DeviceProgress = {
  /** The device's code is not the market's: its run is under way or over. */
  isRequired: boolean;
  /** The device has taken in the payload and now starts anew. */
  isWritten: boolean;
  upload: string | null;
  reconnectsLeft: number;
  /** How often it may still leave in the middle of its run. */
  absencesLeft: number;
  /** Stands for the present absence of a device whose run is under way. */
  absence: object | null;
};

const LIMIT_MS = 300_000;
/** A device that leaves in the middle of its run keeps the app covered no longer than this. */
const ABSENCE_MS = 30_000;
const RECONNECT_AFTER_MS = 6000;
const SETTLE_MS = 2000;

const fresh: DeviceProgress = {
  isRequired: false,
  isWritten: false,
  upload: null,
  reconnectsLeft: 10,
  absencesLeft: 3,
  absence: null,
};
const uncheckedTypes = ['DFU', 'Unrecognized Device'];

const isSameCode = (one: unknown, other: unknown) =>
  Number.parseInt(String(one), 10) === Number.parseInt(String(other), 10);

/** Everything that a new visit to the home screen begins without. */
const emptyBooks = () => ({
  devices: new Map<string, DeviceProgress>(),
  /** Devices whose run is under way, the first one first. */
  pending: [] as string[],
  /** The pending device that is at work; the others wait in the queue. */
  running: null as string | null,
  queue: [] as { deviceAddress: string; call: Call }[],
  turn: Promise.resolve() as Promise<unknown>,
});

/** Brings every device that connects to the payload of the market, one device at a time. */
export function createMarketEnablement(services: EnablementServices) {
  let books = emptyBooks();
  let watchdog: ReturnType<typeof setTimeout> | undefined;

  const progressOf = (deviceAddress: string) => books.devices.get(deviceAddress) ?? fresh;
  const note = (deviceAddress: string, change: Partial<DeviceProgress>) =>
    books.devices.set(deviceAddress, { ...progressOf(deviceAddress), ...change });

  /** Reports of all devices are dealt with one after the other; those of an earlier visit no more. */
  function inTurn(work: (isOver: () => boolean) => Promise<void>): Promise<void> {
    const own = books;
    const turn = own.turn.then(() => (own === books ? work(() => own !== books) : undefined));
    own.turn = turn.catch(() => undefined);
    return turn;
  }

  function stopWatchdog(): void {
    clearTimeout(watchdog);
    watchdog = undefined;
  }

  function giveUp(): void {
    watchdog = undefined;
    for (const deviceAddress of books.pending) {
      services.addError(deviceAddress);
      note(deviceAddress, fresh);
      services.log('failure');
    }
    books.queue = [];
    books.pending = [];
    books.running = null;
    services.setStatus('COMPLETE');
  }

  function reviewRun(deviceAddress: string): void {
    if (books.pending.length > 0) {
      services.setStatus('START');
      watchdog ??= setTimeout(giveUp, LIMIT_MS);
      return;
    }
    stopWatchdog();
    if (services.status() === null) return;
    services.setStatus('COMPLETE');
    note(deviceAddress, fresh);
  }

  function enlist(deviceAddress: string): void {
    if (!books.pending.includes(deviceAddress)) books.pending.push(deviceAddress);
    reviewRun(deviceAddress);
  }

  function strike(deviceAddress: string): void {
    books.pending = books.pending.filter((address) => address !== deviceAddress);
    makeRoom(deviceAddress);
    reviewRun(deviceAddress);
  }

  /** Lets the next device begin when this one was at work. */
  function makeRoom(deviceAddress: string): void {
    books.queue = books.queue.filter((entry) => entry.deviceAddress !== deviceAddress);
    if (books.running !== deviceAddress) return;
    books.running = null;
    void startNext();
  }

  /** It comes back at once; tried again each time, it would cover the app with one failure after the other. */
  function dropFailed(deviceAddress: string): void {
    services.addError(deviceAddress);
    services.log('failure');
    strike(deviceAddress);
    note(deviceAddress, { ...fresh, isRequired: true });
    const own = books;
    setTimeout(() => own === books && note(deviceAddress, fresh), LIMIT_MS);
  }

  /** A device that is back in time takes its run up again. */
  function awaitReturn(deviceAddress: string): void {
    const { isWritten, absencesLeft } = progressOf(deviceAddress);
    if (absencesLeft === 0) {
      dropFailed(deviceAddress);
      return;
    }
    const absence = {};
    note(deviceAddress, { absence, absencesLeft: absencesLeft - 1 });
    if (!isWritten) {
      note(deviceAddress, { isRequired: false, upload: null });
      makeRoom(deviceAddress);
    }
    const own = books;
    setTimeout(() => {
      if (own === books && progressOf(deviceAddress).absence === absence) dropFailed(deviceAddress);
    }, ABSENCE_MS);
  }

  async function startNext(): Promise<void> {
    const next = books.queue.shift();
    if (!next) return;
    books.running = next.deviceAddress;
    const own = books;
    const [, error] = await next.call();
    if (!error || own !== books) return;
    strike(next.deviceAddress);
    services.addError(next.deviceAddress);
  }

  function reconnect(deviceAddress: string): void {
    const { reconnectsLeft } = progressOf(deviceAddress);
    if (reconnectsLeft === 0) return;
    note(deviceAddress, { reconnectsLeft: reconnectsLeft - 1 });
    services.disconnect(deviceAddress);
    // Also when the screen is left meanwhile: the device must not stay disconnected.
    setTimeout(() => services.connect(deviceAddress), RECONNECT_AFTER_MS);
  }

  async function upload(deviceAddress: string, isOver: () => boolean): Promise<void> {
    const call = await services.prepareCall(deviceAddress);
    // Without a call the watchdog tells how it ended.
    if (!call || isOver()) return;
    if (books.running !== null) {
      books.queue.push({ deviceAddress, call });
      return;
    }
    books.running = deviceAddress;
    const [, error] = await call();
    if (!error || isOver()) return;
    strike(deviceAddress);
    services.addError(deviceAddress);
    services.log('failure');
  }

  async function compareCodes(deviceAddress: string, isOver: () => boolean): Promise<void> {
    const expected = await services.expectedCode(deviceAddress);
    if (!expected) return;
    const present = await services.readCode(deviceAddress);
    if (isOver()) return;
    // Silence says nothing about its code, and nobody could prepare it now: it is asked when it connects again.
    if (present === null && !books.pending.includes(deviceAddress)) return;
    if (isSameCode(present, expected.code)) {
      // It had taken in the payload before it left.
      if (books.pending.includes(deviceAddress)) return finish(deviceAddress, isOver);
      note(deviceAddress, { isRequired: false, isWritten: false });
      strike(deviceAddress);
      services.checkFirmware(deviceAddress);
      return;
    }
    note(deviceAddress, { isRequired: true });
    enlist(deviceAddress);
    await upload(deviceAddress, isOver);
  }

  async function finish(deviceAddress: string, isOver: () => boolean): Promise<void> {
    strike(deviceAddress);
    services.addSuccess(deviceAddress);
    await services.readCode(deviceAddress);
    if (isOver()) return;
    services.log('success');
    services.checkFirmware(deviceAddress);
  }

  return {
    onConnectionStateChange: (report: ConnectionReport): Promise<void> =>
      inTurn(async (isOver) => {
        const { deviceAddress, connectionState, deviceType, discoveryServicesState } = report;
        const { isRequired, isWritten, upload: lastUpload } = progressOf(deviceAddress);
        const isFailed = discoveryServicesState === 'failed';
        const isUsable =
          connectionState === ConnectionStatus.Connected &&
          !uncheckedTypes.includes(deviceType) &&
          (isFailed || discoveryServicesState === 'discovered');

        if (!isUsable) {
          const isLost = connectionState === ConnectionStatus.Disconnected;
          if (isLost && lastUpload === MarketEnableStatus.Error) dropFailed(deviceAddress);
          else if (isLost && books.pending.includes(deviceAddress)) awaitReturn(deviceAddress);
          return;
        }
        note(deviceAddress, { absence: null });
        if (services.isPaused()) return;
        if (isRequired && isWritten) {
          if (isFailed) setTimeout(() => isOver() || reconnect(deviceAddress), SETTLE_MS);
          else await finish(deviceAddress, isOver);
        } else if (!isRequired && !isWritten) {
          if (isFailed) reconnect(deviceAddress);
          else await compareCodes(deviceAddress, isOver);
        }
      }),

    async onMarketEnableStateChange({ address, state }: MarketEnableReport): Promise<void> {
      if (services.isPaused()) return;
      await inTurn(async () => {
        const known = books.devices.get(address);
        if (!known) return;
        const isWritten = known.upload === MarketEnableStatus.Finishing && state === MarketEnableStatus.Idle;
        note(address, { upload: state, ...(isWritten && { isWritten }) });
        if (state === MarketEnableStatus.Error) services.log('failure');
      });
    },

    /** Forgets every device and run, and whatever was still to come of them. */
    reset(): void {
      stopWatchdog();
      books = emptyBooks();
    },
  };
}

export type MarketEnablement = ReturnType<typeof createMarketEnablement>;
