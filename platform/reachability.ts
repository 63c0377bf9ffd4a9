/*
 * Tracks whether the phone is connected and whether the internet answers, and tells subscribers
 * when either changes. Configuring it starts a probe, and each finished probe schedules the next,
 * after the long interval on success and the short one on failure. A change of the simulated
 * switch or of the browser's online state starts a new probe at once. State, options, timer and
 * round number are shared by the whole module.
 */
import { createEmitter } from './emitter';
import { network } from './simulatedNetwork';

export type NetworkState = { isConnected: boolean; isInternetReachable: boolean | null };

export type ReachabilityOptions = {
  probeUrl: string;
  isReachable(status: number): boolean;
  longIntervalMs: number;
  shortIntervalMs: number;
  probeTimeoutMs: number;
};

const changes = createEmitter<[NetworkState]>();
/**
 * Only an explicit false from the browser counts as offline, so an environment without a navigator
 * counts as connected.
 */
const isConnected = () => network.get() && globalThis.navigator?.onLine !== false;

let state: NetworkState = { isConnected: isConnected(), isInternetReachable: null };
let options: ReachabilityOptions | null = null;
let timer: ReturnType<typeof setTimeout> | undefined;
/**
 * Rises with each probe, also one that ends offline, so that an answer still under way is
 * recognised as outdated.
 */
let round = 0;

function publish(next: NetworkState): void {
  // Comparing the fields keeps repeated probes with the same outcome from waking the listeners.
  const isSame =
    next.isConnected === state.isConnected && next.isInternetReachable === state.isInternetReachable;
  state = next;
  if (!isSame) changes.emit(next);
}

async function isProbeAnswered({ probeUrl, isReachable, probeTimeoutMs }: ReachabilityOptions) {
  const abort = new AbortController();
  const limit = setTimeout(() => abort.abort(), probeTimeoutMs);
  try {
    // A cached answer would say nothing about the connection now.
    const response = await fetch(probeUrl, { signal: abort.signal, cache: 'no-store' });
    return isReachable(response.status);
  } catch {
    // A timeout, a failed request and a throwing isReachable all count as not reachable, so the
    // probe goes on to schedule its successor.
    return false;
  } finally {
    clearTimeout(limit);
  }
}

async function probe(): Promise<void> {
  // A probe may start before its timer is due; without this, two chains of probes would run side
  // by side.
  clearTimeout(timer);
  round += 1;
  const ownRound = round;
  if (!isConnected()) {
    publish({ isConnected: false, isInternetReachable: false });
    return;
  }
  if (!options) return;
  const { longIntervalMs, shortIntervalMs } = options;
  const isInternetReachable = await isProbeAnswered(options);
  // A change of the connection started a newer round meanwhile.
  if (ownRound !== round) return;
  publish({ isConnected: true, isInternetReachable });
  timer = setTimeout(probe, isInternetReachable ? longIntervalMs : shortIntervalMs);
}

function onConnectionChange(): void {
  // The false from the offline time says nothing about the new connection, so it becomes null
  // until the probe answers.
  if (isConnected() && !state.isConnected) publish({ isConnected: true, isInternetReachable: null });
  void probe();
}

network.subscribe(onConnectionChange);
globalThis.window?.addEventListener?.('online', onConnectionChange);
globalThis.window?.addEventListener?.('offline', onConnectionChange);

export const reachability = {
  configure(given: ReachabilityOptions): void {
    options = given;
    void probe();
  },
  /** The state as known now; whether the internet is reachable is null until the first probe has answered. */
  fetch: async (): Promise<NetworkState> => state,
  subscribe: (listener: (state: NetworkState) => void): (() => void) => changes.subscribe(listener),
};

export const networkControl = {
  isOnline: network.get,
  setOnline: network.set,
  subscribe: network.subscribe,
};
