import { type AppConfig, getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { missingHistory, setLastPushCalcDataTimestamp } from '#app/foundation/markers';
import { encryptWithPassphrase } from '#app/foundation/passphraseCipher';
import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { devicesActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { isSupportedService } from '#app/foundation/tenant';
import { deriveTenantUserId } from '#app/foundation/tenantUserId';
import { ThingValues } from '#app/foundation/thingValues';
import {
  getUser,
  hasEverLogged,
  setUser,
  type UserExtra,
  type UserRecord,
  type UserSession,
} from '#app/foundation/userSession';
import { formerVaults } from '#app/foundation/vaultRecord';
import { inTime } from '#app/foundation/waits';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { getUserInfo, updateUser } from '#app/services/backend/account';
import { getGroups, getGroupsDetails, setCRMEnrichments } from '#app/services/backend/iot';
import type { BackendAnswer } from '#app/services/backend/requests';
import { pinStore, pinUpdate, tenantUserIdStore, tenantUserIdUpdate } from '#app/services/backend/vault';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { getTimestampCRM } from '#app/services/crm/getTimestampCRM';
import { exportBranchIoData } from '#app/services/deepLinks';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { RulesHelper } from '#app/services/rules/RulesHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { setThings } from '#app/services/things/thingsIndex';
import {
  isFinderAccepted,
  registerForMessages,
  reportPhone,
  thingsOf,
  watchSession,
} from '../vault/openSession';
import { savePinAttempts } from '../vault/pinAttempts';
import { securityPassphrase, type VaultAnswer } from '../vault/secrets';
import type { UsageSide } from '../vault/usageSide';

/** A first vault has neither; whoever has answered the security question brings the id of the present vault. */
export type VaultRoad = { tenantUserId?: string; fromPinReset?: boolean };

type VaultChoice = VaultAnswer & { pin: string };

type VaultWrite = { tenantId: string | undefined; id: string; encryptedPin: string; pin: string };

/** Some steps may take until they succeed, but nobody looks at a waiting screen for ever. */
const PATIENCE_MS = 60_000;

/**
 * Gives the operation that makes a vault and prepares the session for all that needs one.
 * After a failure it can be called again: it knows what the backend has accepted so far.
 * It completes with false when the user has a vault that the phone did not know of, and leaves that one alone.
 */
export function vaultCreation({ tenantUserId, fromPinReset = false }: VaultRoad, usage: UsageSide) {
  const isUpdate = Boolean(tenantUserId);
  /** Ids that the backend may have: one whose answer was lost may have arrived. */
  let possibleIds = tenantUserId ? [tenantUserId] : [];
  let mayHaveVault = !tenantUserId && !fromPinReset;

  /** It may have been made on another phone since the sign-in; its PIN is asked for then. */
  async function hasVault(keep: KeepInSession): Promise<boolean> {
    const user = userOf(await inTime(getUserInfo(), PATIENCE_MS));
    mayHaveVault = hasEverLogged(user);
    if (mayHaveVault) await keep({ user, plainPin: null });
    return mayHaveVault;
  }

  async function moveVault({ tenantId, id, pin }: VaultWrite) {
    const candidates = possibleIds;
    possibleIds = [...candidates.filter((candidate) => candidate !== id), id];
    let refusal: unknown;
    for (const candidate of candidates) {
      try {
        demandAcceptance(await tenantUserIdUpdate(tenantId, id, candidate, pin));
        possibleIds = [id];
        return;
      } catch (error) {
        refusal = error;
      }
    }
    throw refusal;
  }

  async function changeVault(write: VaultWrite) {
    await moveVault(write);
    const { tenantId, id, encryptedPin, pin } = write;
    demandAcceptance(await pinUpdate(tenantId, id, encryptedPin, pin));
  }

  async function storeVault({ tenantId, id, encryptedPin, pin }: VaultWrite) {
    demandAcceptance(await tenantUserIdStore(tenantId, id, pin));
    const answer = await pinStore(tenantId, id, encryptedPin, pin);
    new AnalyticsHelper().logCustomEvent('complete_secure_vault');
    demandAcceptance(answer);
  }

  async function register({ pin, ...answer }: VaultChoice, config: AppConfig | null, keep: KeepInSession) {
    const userId = demand(await getUser())?.user?.id;
    if (!userId) throw new Error('Nobody is signed in.');
    const id = deriveTenantUserId(userId, pin);
    const encryptedPin = await encryptWithPassphrase(pin, securityPassphrase(answer));
    if (tenantUserId) await expectHistory(String(userId), tenantUserId);
    // From the first write on, an earlier PIN may fit no vault any more.
    await keep({ plainPin: null, tenantUserId: null });
    try {
      const write = { tenantId: config?.tenant?.tenantId, id, encryptedPin, pin };
      await (isUpdate ? changeVault : storeVault)(write);
    } catch (error) {
      new AnalyticsHelper().logCustomEvent('app_error');
      throw error;
    }
    await keep({ plainPin: pin, tenantUserId: id });
    demand(await savePinAttempts(userId));
  }

  async function prepareSession(config: AppConfig | null, keep: KeepInSession): Promise<void> {
    const groupId = demand(await getGroups())?.data?.[0]?.id;
    if (!groupId) throw new Error('The user has no group.');
    await keep({ groupId });
    const uuids = demand(await getGroupsDetails(groupId))?.data ?? [];
    await setThings({ uuids });
    const fetching = Promise.allSettled(thingsOf(uuids).map((thing) => thing.get()));

    const user = userOf(await inTime(getUserInfo(undefined, undefined, true), PATIENCE_MS));
    const updated = userOf(await inTime(updateUser({ userExtra: [everLogged(config)] }, true), PATIENCE_MS));
    // What is written from here on would otherwise be undone on the phone by an older answer.
    await fetching;
    if (!fromPinReset && isSupportedService('PRIVACY_POLICY_OVERLAY')) {
      await new ThingsHelper('CUSTOMER').updateProperty(
        CustomerProperties.PRIVACY_POLICY_OVERLAY,
        ThingValues.Accepted,
      );
    }
    await keep({ user: updated });

    void registerForMessages();
    reportPhone();
    // The rules come again with every start.
    new RulesHelper().getAll().catch(() => undefined);
    void setCRMEnrichments(enrichmentsOf(user));
    void exportBranchIoData();
    await new DeviceHelper().prune();
    await (isUpdate ? keepUsage() : startAnew());
  }

  /** None of this is waited for: the next start and the next upload make up for what fails. */
  async function keepUsage(): Promise<void> {
    usage.restoreUsageData().catch(() => undefined);
    usage.connectDevices().catch(() => undefined);
    if (await isFinderAccepted()) usage.startPositionJob().catch(() => undefined);
  }

  async function startAnew(): Promise<void> {
    // What cannot be cleared is this user's own.
    await inTime(usage.clearUsageData(), PATIENCE_MS).catch(() => undefined);
    store.dispatch(devicesActions.clearDevices());
    void setAppConfig({ devices: [] });
  }

  return async (choice: VaultChoice): Promise<ResultPair<boolean>> => {
    new AnalyticsHelper().logFirebaseEventClick('next');
    try {
      const config = demand(await getAppConfig());
      const keep = await keepInSession();
      if (mayHaveVault && (await hasVault(keep))) return ok(false);
      await register(choice, config, keep);
      await prepareSession(config, keep);
      return ok(true);
    } catch (error) {
      return fail(error);
    }
  };
}

/** So that the archive is due at once. */
const LONG_AGO = '1';

/** Told first, since the app may be closed before the history is back. The oldest id is the one that has it. */
async function expectHistory(userId: string, tenantUserId: string): Promise<void> {
  demand(await missingHistory.set(userId));
  const former = demand(await formerVaults.get());
  if (!former?.[userId]) demand(await formerVaults.set({ [userId]: tenantUserId }));
  demand(await setLastPushCalcDataTimestamp(LONG_AGO));
}

type KeepInSession = (fields: Partial<UserSession>) => Promise<void>;

/** A session that ended meanwhile must not come back in parts. */
async function keepInSession(): Promise<KeepInSession> {
  const isSignedIn = await watchSession();
  return async (fields) => {
    if (!(await isSignedIn())) throw new Error('The session has ended.');
    demand(await setUser(fields));
  };
}

function demand<Value>([value, error]: ResultPair<Value>): Value | null {
  if (error) throw error;
  return value;
}

/** The backend also refuses under status 200. */
function demandAcceptance(answer: ResultPair<BackendAnswer>): void {
  if (demand(answer)?.result?.code !== 0) throw new Error('The backend did not accept the vault.');
}

function userOf(answer: ResultPair<{ user?: UserRecord }>): UserRecord {
  const user = demand(answer)?.user;
  if (!user) throw new Error('The answer holds no user.');
  return user;
}

/** Goes out as a boolean; the backend keeps it as a text, as every such entry. */
function everLogged(config: AppConfig | null): UserExtra {
  const isDated = isSupportedService('WEBVIEW_SIGNUP', config?.tenant);
  return {
    key: 'DOZIZU_EVER_LOGGED',
    value: true as unknown as string,
    ...(isDated && { createdAt: new Date().toISOString() }),
  };
}

const enrichmentsOf = (user: UserRecord) =>
  Object.entries({
    [CRMEnrichmentKeys.APP_OS]: 'Android',
    [CRMEnrichmentKeys.DOZIZU_PRIVACY_POLICY_ACCEPTED]: true,
    [CRMEnrichmentKeys.COOKIE_NOTICE]: true,
    [CRMEnrichmentKeys.TERMS_AND_CONDITIONS]: true,
    [CRMEnrichmentKeys.CRM_ENRICHMENT_LAST_SESSION]: getTimestampCRM(),
    [CRMEnrichmentKeys.MARKETING_EMAIL_OPT_IN]: user.userOptedInForEmails,
    [CRMEnrichmentKeys.MARKETING_NOTIFICATIONS_OPT_IN]: user.userOptedInForPushNotifications,
    [CRMEnrichmentKeys.DOZIZU_LOGIN]: true,
    ...(user.country === 'ZA' && {
      [CRMEnrichmentKeys.MARKETING_SMS_OPT_IN]: user.userOptedInForSMS ?? false,
    }),
  }).map(([crmEnrichmentName, value]) => ({ crmEnrichmentName, value }));
