import { InitialNotificationHolder } from '#app/foundation/holders/InitialNotificationHolder';
import type { ResultPair } from '#app/foundation/resultPair';
import { fail, ok } from '#app/foundation/resultPair';
import {
  devicesActions,
  eventsActions,
  notificationsActions,
  rulesActions,
  themeActions,
  thingsActions,
} from '#app/foundation/store/actions';
import { persistor, store } from '#app/foundation/store/store';
import { getUser, resetUser, type UserSession } from '#app/foundation/userSession';
import { inTime } from '#app/foundation/waits';
import { getUserInfo, isUserGone } from '#app/services/backend/account';
import { getEventsHistory, setDevices } from '#app/services/backend/iot';
import { SalesForceMarketingCloudHelper } from '#app/services/crm/SalesForceMarketingCloudHelper';
import { forgetPlaces } from '#app/services/devices/forgetPlaces';
import { HttpFailure } from '#app/services/http/sendRequest';
import { clearQueue, finishQueue } from '#app/services/queue/requestQueue';
import { getThings, resetThings } from '#app/services/things/thingsIndex';
import { localNotifications } from '#platform/localNotifications';
import { sessionHooks } from './sessionHooks';

const EXPORT_LIMIT_MS = 10_000;
const STEP_LIMIT_MS = 2000;

let runningLogout: Promise<void> | null = null;

/** The logout that is under way, whoever started it. */
export const getRunningLogout = () => runningLogout;

/** Acts on the whole session. Made ready by `onReady`, used within one callback. */
export class UserHelper {
  initialized = false;
  user: UserSession | null = null;
  customerUUID: string | null = null;

  async onReady<T>(callback: (helper: UserHelper) => T | Promise<T>): Promise<void> {
    const [, error] = await this._init();
    if (error) throw new Error('The session is not ready', { cause: error });
    await callback(this);
  }

  async _init(): Promise<ResultPair<UserHelper>> {
    const [[user, userError], [things, thingsError]] = await Promise.all([getUser(), getThings()]);
    if (userError || thingsError) return fail(userError ?? thingsError);
    this.user = user;
    this.customerUUID = things?.uuids?.find(({ vendor }) => vendor === 'CUSTOMER')?.uuids[0] ?? null;
    this.initialized = true;
    return ok(this);
  }

  /** Registers the phone for push messages; a null token takes it off the list. */
  async saveFirebaseToken(push_token?: string | null): Promise<void> {
    const { deviceInfo } = store.getState().app;
    if (!deviceInfo) return;
    await setDevices({
      device_id: deviceInfo.uniqueId,
      device_locale: deviceInfo.locale,
      device_model: deviceInfo.model,
      device_platform: deviceInfo.platform,
      push_service: deviceInfo.pushService,
      push_token: push_token === undefined ? deviceInfo.pushToken : push_token,
    });
  }

  async refreshNotificationIndicator(): Promise<void> {
    if (store.getState().events.hasNewEvents) return;
    const [answer] = await getEventsHistory(1);
    if (answer?.data?.events?.[0]?.read === false) store.dispatch(eventsActions.setHasNewEvents(true));
  }

  /** Ends the session on this phone. A second call joins the one that is under way. */
  logout(silent = false): Promise<void> {
    runningLogout ??= this.endLocalSession(silent).finally(() => {
      runningLogout = null;
    });
    return runningLogout;
  }

  private async endLocalSession(silent: boolean): Promise<void> {
    const [session] = await getUser();
    if (!session) return;
    if (!silent) void this.saveFirebaseToken(null);
    const [isDeleted] = await Promise.all([
      isAccountDeleted(),
      settled(inTime(new SalesForceMarketingCloudHelper().deleteSFMCToken(), STEP_LIMIT_MS)),
      // A consent that was taken back may still be on its way to those who send the mails.
      silent || settled(inTime(finishQueue(), STEP_LIMIT_MS)),
      releaseUsageData(),
    ]);
    // First, or an app closed in between would send one user's requests as the next one.
    await clearQueue();
    forgetUser();
    // The same holds for what the store keeps of this user.
    await settled(inTime(persistor.flush(), STEP_LIMIT_MS));
    if (isDeleted) await settled(sessionHooks.removeUsageData());
    await Promise.all([resetUser(), resetThings(), settled(sessionHooks.stopPositionJob())]);
    await settled(sessionHooks.stopDevices());
  }
}

/** Nothing of this user is shown to the next one. The devices wait: the same user may come back to them. */
function forgetUser(): void {
  store.dispatch(thingsActions.clearThings());
  store.dispatch(devicesActions.setDeviceSelected(null));
  forgetPlaces();
  store.dispatch(eventsActions.setHasNewEvents(false));
  store.dispatch(notificationsActions.clear());
  localNotifications.cancelAll();
  InitialNotificationHolder.set(null);
  store.dispatch(rulesActions.setRules([]));
  const usualSkin = store.getState().theme.themeList.find((theme) => theme.default);
  if (usualSkin) store.dispatch(themeActions.setCurrentTheme(usualSkin));
}

/** Accounts are deleted on a web page, which tells the app nothing. */
async function isAccountDeleted(): Promise<boolean> {
  const [, error] = await inTime(getUserInfo(), STEP_LIMIT_MS).catch(fail);
  return error instanceof HttpFailure && !!error.response && isUserGone(error.response);
}

/** The phone keeps its copy, so that an app closed at any moment of the logout has lost nothing. */
async function releaseUsageData(): Promise<void> {
  await settled(inTime(sessionHooks.exportUsageData(), EXPORT_LIMIT_MS));
  await settled(sessionHooks.closeUsageData());
}

/** A step that fails must not keep the rest of the session alive. */
const settled = (step: Promise<unknown>) => step.catch(() => {});
