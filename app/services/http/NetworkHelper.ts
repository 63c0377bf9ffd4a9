/*
 * Passes the connection state to the store and wakes waiting retries when it is online. The
 * fetched state goes out at once, while a reported change waits 150 ms and gives way to a newer
 * one.
 */
import { appActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { type NetworkState, reachability } from '#platform/reachability';
import { retryNow } from './sendWithRetries';

const SETTLING_MS = 150;

let listener: (() => void) | null = null;

/** Keeps the store informed of the connection, once it has settled. */
export const NetworkHelper = {
  async registerStatusListener(): Promise<void> {
    NetworkHelper.unregisterStatusListener();
    let settling: ReturnType<typeof setTimeout> | undefined;
    const unsubscribe = reachability.subscribe((state) => {
      clearTimeout(settling);
      settling = setTimeout(() => publish(state), SETTLING_MS);
    });
    // Clearing the timer keeps a change that is still settling from being published after the
    // listener is gone.
    listener = () => {
      clearTimeout(settling);
      unsubscribe();
    };
    publish(await reachability.fetch());
  },
  unregisterStatusListener(): void {
    listener?.();
    listener = null;
  },
};

function publish({ isConnected, isInternetReachable }: NetworkState): void {
  // Unknown reachability stays null and wakes no retry.
  const isOnline = isConnected && isInternetReachable;
  store.dispatch(appActions.setIsConnected(isOnline));
  if (isOnline) retryNow();
}
