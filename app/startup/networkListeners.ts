import {
  removeNotificationsListeners,
  setupNotificationsListener,
} from '#app/navigation/notifications/marketingNotifications';
import { setupBranchIoListener } from '#app/services/deepLinks';
import { NetworkHelper } from '#app/services/http/NetworkHelper';

/** Follows the connection and what comes over it, which may be news for a new phone already. */
export function listenToNetwork() {
  void NetworkHelper.registerStatusListener();
  removeNotificationsListeners();
  setupNotificationsListener();
  setupBranchIoListener();
}
