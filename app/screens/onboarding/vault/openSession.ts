import { CustomerProperties, type CustomerProperty } from '#app/foundation/customerProperties';
import { getTimezoneOffset } from '#app/foundation/dates';
import { thingsActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { ThingValues } from '#app/foundation/thingValues';
import { getUser } from '#app/foundation/userSession';
import type { ThingsIndexEntry } from '#app/services/backend/iot';
import { SalesForceMarketingCloudHelper } from '#app/services/crm/SalesForceMarketingCloudHelper';
import { UserHelper } from '#app/services/session/UserHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { phoneInfo } from '#platform/deviceInfo';

/** Answers whether the session of this moment is still the phone's: work that outlives it must leave no trace. */
export async function watchSession(): Promise<() => Promise<boolean>> {
  const [before] = await getUser();
  return async () => {
    const [session] = await getUser();
    return session?.token !== undefined && session.token === before?.token;
  };
}

/** One helper for each thing of the index; things that are not in it belonged to somebody else. */
export function thingsOf(index: readonly ThingsIndexEntry[]): ThingsHelper[] {
  const known = index.flatMap(({ uuids }) => uuids);
  for (const { uuid } of store.getState().things.things) {
    if (!known.includes(uuid)) store.dispatch(thingsActions.removeThingByUUID(uuid));
  }
  return index.flatMap(({ vendor, uuids }) => uuids.map((uuid) => new ThingsHelper(vendor, uuid)));
}

export const registerForMessages = (): Promise<void> =>
  new UserHelper()
    .onReady(async (helper) => {
      await helper.saveFirebaseToken();
      await helper.refreshNotificationIndicator();
    })
    // Without it the user merely gets no messages until the next start.
    .catch(() => undefined);

/** Tells the marketing service and the customer's thing which phone the user has now. */
export function reportPhone(): void {
  void new SalesForceMarketingCloudHelper().saveSFMCToken();
  const facts: Partial<Record<CustomerProperty, string | number | null>> = {
    OS: phoneInfo.os,
    LOCALE: store.getState().aem.locale,
    MKT_LASTACTIVE: Math.floor(Date.now() / 1000) * 1000,
    APPVERSION: phoneInfo.appVersion,
    TIMEZONE: String(getTimezoneOffset()),
  };
  for (const [type, data] of Object.entries(facts))
    void new ThingsHelper('CUSTOMER').updateProperty(type, data);
}

export async function isFinderAccepted(): Promise<boolean> {
  const [optIn] = await new ThingsHelper('CUSTOMER').getProperties([
    { name: CustomerProperties.OPT_IN_ROZADEVAZA },
  ]);
  return optIn === ThingValues.Accepted;
}
