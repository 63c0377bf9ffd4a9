import moment from 'moment';
import type { ThingProperty } from '#app/foundation/thing';
import { ThingValues } from '#app/foundation/thingValues';
import { timeOfChoice } from './choiceTimes';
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
  let property = await findProperty();
  if (!property) return { isAccepted: false, lastUpdate: null };
  const isAccepted = property.data === ThingValues.Accepted;
  const chosenAt = timeOfChoice(helper.uuid, type);
  if (isAccepted && !property.last_update) {
    // The backend has the exact time of a choice that was just made here.
    await helper.get().catch((error) => {
      if (!chosenAt) throw error;
    });
    property = await findProperty();
  }
  const lastUpdate = timeOf(property);
  const isFromBefore = chosenAt !== undefined && !lastUpdate?.isAfter(chosenAt);
  return { isAccepted, lastUpdate: isFromBefore ? moment(chosenAt) : lastUpdate };
}

function timeOf(property?: ThingProperty | null): moment.Moment | null {
  if (!property?.last_update) return null;
  const time = moment.utc(property.last_update).local();
  return time.isValid() ? time : null;
}
