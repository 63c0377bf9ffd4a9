import { store } from '#app/foundation/store/store';
import { ThingsHelper } from '#app/services/things/ThingsHelper';

/** Fetches the user's choices anew. Right after a login the phone knows none of the user's things yet. */
export async function refreshCustomer(): Promise<ThingsHelper> {
  const customer = new ThingsHelper('CUSTOMER');
  if (store.getState().things.things.some(({ vendor }) => vendor === 'CUSTOMER')) {
    await customer.get();
    return customer;
  }
  const [, error] = await customer.getAll();
  if (error) throw error;
  return customer;
}
