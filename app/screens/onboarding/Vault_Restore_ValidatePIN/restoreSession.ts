import { loadThemes } from '#app/content/skins/loadThemes';
import type { ResultPair } from '#app/foundation/resultPair';
import { setUser } from '#app/foundation/userSession';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { getGroups, getGroupsDetails, setUserSettings } from '#app/services/backend/iot';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { getTimestampCRM } from '#app/services/crm/getTimestampCRM';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { RulesHelper } from '#app/services/rules/RulesHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { expectThings } from '#app/services/things/thingsArrival';
import { setThings } from '#app/services/things/thingsIndex';
import {
  isFinderAccepted,
  registerForMessages,
  reportPhone,
  thingsOf,
  watchSession,
} from '../vault/openSession';
import type { UsageSide } from '../vault/usageSide';

const PAUSES_MS = [500, 2000];

/** Home has nothing to show without these answers, so one that fails is asked for again. */
async function insist<Answer>(request: () => Promise<ResultPair<Answer>>): Promise<Answer | null> {
  for (const pause of PAUSES_MS) {
    const [answer, error] = await request();
    if (!error) return answer;
    await new Promise((resolve) => setTimeout(resolve, pause));
  }
  return (await request())[0];
}

async function fetchThings(things: readonly ThingsHelper[]): Promise<void> {
  const missed: ThingsHelper[] = [];
  for (const thing of things) await thing.get().catch(() => missed.push(thing));
  // The later steps read the opt-ins from them.
  for (const thing of missed) await thing.get().catch(() => undefined);
}

/**
 * Brings back what Home relies on. It runs behind the user's back: a step that fails holds up no other,
 * and once the session has ended the rest is left undone.
 */
export async function restoreSession(usage: UsageSide): Promise<void> {
  const thingsArrived = expectThings();
  const isSignedIn = await watchSession();
  let groupId: string | undefined;
  let things: ThingsHelper[] = [];

  const steps: (() => unknown)[] = [
    // First, since Home shows the phone's devices at once.
    () => new DeviceHelper().prune(),
    async () => {
      groupId = (await insist(getGroups))?.data?.[0]?.id;
    },
    () => setUser({ groupId: groupId ?? null }),
    async () => {
      const id = groupId;
      const answer = id ? await insist(() => getGroupsDetails(id)) : null;
      const uuids = answer?.data;
      if (!uuids || !(await isSignedIn())) return;
      await setThings({ uuids });
      things = thingsOf(uuids);
    },
    () => fetchThings(things),
    thingsArrived,
    () => new ThingsHelper().checkMissingProperties(),
    () => loadThemes(),
    registerForMessages,
    () => {
      reportPhone();
      new RulesHelper().getAll().catch(() => undefined);
      void setUserSettings({
        settingName: CRMEnrichmentKeys.CRM_ENRICHMENT_LAST_SESSION,
        value: getTimestampCRM(),
      });
    },
    usage.connectDevices,
    async () => {
      if (await isFinderAccepted()) await usage.startPositionJob();
    },
    () => new AnalyticsHelper().logFirebaseEventScreenView('open_vault_success'),
    // Last, since the archive may be long in coming; what devices deliver waits for it.
    usage.restoreUsageData,
  ];

  for (const step of steps) {
    if (!(await isSignedIn())) return thingsArrived();
    try {
      await step();
    } catch {
      // The next start makes up for it.
    }
  }
}
