import moment from 'moment';
import type { ThingProperty } from '#app/foundation/thing';
import { ThingValues } from '#app/foundation/thingValues';
import { ThingsHelper } from './ThingsHelper';

export type CustomerPropertyInfo = {
  isAccepted: boolean;
  /** Local time of the choice. */
  lastUpdate: moment.Moment | null;
};

/** Whether the customer has accepted something, and since when. */
export async function getCustomerPropertyThingInfo(type: string): Promise<CustomerPropertyInfo> {
  const helper = new ThingsHelper('CUSTOMER');
  const findProperty = async () => (await helper.getProperty(type))[0]?.property;
  const property = await findProperty();
  if (!property) return { isAccepted: false, lastUpdate: null };
  const isAccepted = property.data === ThingValues.Accepted;
  if (isAccepted && !property.last_update) {
    // The choice was just made here; only the backend knows its time.
    await helper.get();
    return { isAccepted, lastUpdate: timeOf(await findProperty()) };
  }
  return { isAccepted, lastUpdate: timeOf(property) };
}

function timeOf(property?: ThingProperty | null): moment.Moment | null {
  if (!property?.last_update) return null;
  const time = moment.utc(property.last_update).local();
  return time.isValid() ? time : null;
}
