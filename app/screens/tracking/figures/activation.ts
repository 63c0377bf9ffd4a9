import moment, { type Moment } from 'moment';
import type { DailyRecord } from '#app/device/usage/usageCollections';
import { CustomerProperties } from '#app/foundation/customerProperties';
import type { ThingsState } from '#app/foundation/store/things';
import type { ThingProperty } from '#app/foundation/thing';

export const selectStatsOptIn = ({ things }: { things: ThingsState }): ThingProperty | undefined =>
  things.things
    .find(({ vendor }) => vendor === 'CUSTOMER')
    ?.properties?.find(({ type }) => type === CustomerProperties.OPT_IN_STATS);

/** When the user agreed, in local time; null when the backend has not said so. */
export function optInTime(optIn: ThingProperty | undefined): Moment | null {
  if (!optIn?.last_update) return null;
  const time = moment.utc(optIn.last_update).local();
  return time.isValid() ? time : null;
}

export function getOldestPuffTime(records: readonly DailyRecord[], now: Moment): Moment {
  let oldest = Number.POSITIVE_INFINITY;
  for (const { lastUpdate } of records) if (lastUpdate < oldest) oldest = lastUpdate;
  return Number.isFinite(oldest) ? moment(oldest) : now;
}

/** The earliest day with anything to show, whichever device is looked at. */
export const getFirstDayOfActivation = (
  optIn: ThingProperty | undefined,
  records: readonly DailyRecord[],
  now: Moment,
): Moment => moment.min(optInTime(optIn) ?? now, getOldestPuffTime(records, now));
