/*
 * Reads and changes the things of the backend, which hold the settings of the user and of the
 * devices. Reads are served from the store, which the thunks fill; a missing uuid is looked up in
 * the stored index, which `getAll` rewrites before it fetches the things one by one. A change goes
 * to the backend, directly or through the queue, and then into the store, the choice times and the
 * CRM report. A helper has state: a look-up leaves its result in `property`, where `valueOf` reads
 * it, so look-ups on one helper have to follow one another.
 */
import { MandatoryCustomerProperties } from '#app/foundation/customerProperties';
import { MandatoryDeviceProperties } from '#app/foundation/deviceProperties';
import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { thingsActions } from '#app/foundation/store/actions';
import { type AppThunk, store } from '#app/foundation/store/store';
import type { Thing, ThingProperty, ThingVendor } from '#app/foundation/thing';
import { getUser, setUser } from '#app/foundation/userSession';
import {
  doCommand,
  doCommandEnqueued,
  getGroups,
  getGroupsDetails,
  type ThingCode,
} from '#app/services/backend/iot';
import { thingsThunks } from '#app/services/thunks';
import { type Cast, casts } from './casts';
import { noteChoice } from './choiceTimes';
import { reportToCRM } from './crmMirror';
import { waitForThings } from './thingsArrival';
import { getThings, setThings } from './thingsIndex';

type PropertyData = string | number | boolean;
type PropertyRequest = { name: string; cast?: Cast };
type PropertyMessage = {
  data?: { element_id?: string | null; property_type?: string | null; property_data?: PropertyData | null };
};
type ThingsAnswer = { data?: Thing[] };

/** Consents: shown as given or taken back only once the backend has accepted them, whose time stamp counts. */
const DIRECT_PROPERTIES = ['OPT_IN_ROZADEVAZA', 'OPT_IN_STATS', 'OPT_IN_POD_TRACKER'];

/** An app closed right after the PIN was accepted has not stored the group yet. */
async function keepGroup(groupId: string): Promise<void> {
  const [session] = await getUser();
  // No token means that the user has logged out while the groups were being fetched, and nothing
  // may be written into an ended session. A group that is already there is kept.
  if (session?.token && !session.groupId) await setUser({ groupId });
}

/** Reads and writes the settings that the backend keeps for the user or for one device. */
export class ThingsHelper {
  static readonly CAST_NONE = 'CAST_NONE';
  static readonly CAST_BOOLEAN = 'CAST_BOOLEAN';
  static readonly CAST_FLOAT = 'CAST_FLOAT';
  static readonly CAST_INT = 'CAST_INT';
  static readonly CAST_OBJECT = 'CAST_OBJECT';
  static readonly CAST_ARRAY = 'CAST_ARRAY';

  vendor?: ThingVendor;
  uuid?: string;
  /**
   * The result of the latest look-up; null before the first and after one that found nothing.
   */
  property: ThingProperty | null = null;

  /**
   * Without a vendor the uuid is dropped as well. Such a helper serves the methods that need
   * neither, such as `getAll`, `create` and `delete`.
   */
  constructor(vendor?: ThingVendor | null, uuid?: string | null) {
    if (!vendor) return;
    this.vendor = vendor;
    this.uuid = uuid ?? undefined;
  }

  /** Finds the uuid of the vendor's first thing. */
  async _init(): Promise<this> {
    const { vendor } = this;
    await waitForThings();
    const [index, error] = await getThings();
    if (error) throw error;
    // An empty index also clears the vendor, so this helper stays unusable and a later attempt
    // needs a new one.
    if (!index?.uuids?.length) {
      this.vendor = undefined;
      this.uuid = undefined;
      throw new Error(`[ThingsHelper] UUID not found for vendor ${vendor}`);
    }
    const entry = index.uuids.find((candidate) => candidate.vendor === vendor);
    // With no entry for the vendor the uuid stays as it was, perhaps undefined, and nothing is
    // thrown. Callers therefore check it themselves.
    if (entry) this.uuid = entry.uuids[0];
    return this;
  }

  async create(vendor: ThingVendor, codes: ThingCode[]): Promise<Thing> {
    const [session, error] = await getUser();
    if (error) throw error;
    return firstThing((onSuccess, onError) =>
      thingsThunks.createThing(vendor, session?.groupId, codes, onSuccess, onError),
    );
  }

  async get(): Promise<Thing> {
    if (!this.uuid) await this._init();
    // Read only after `_init`, which may have set the uuid.
    const { vendor, uuid } = this;
    if (!uuid) throw new Error('[ThingsHelper|get] invalid uuid!');
    if (!vendor) throw new Error('[ThingsHelper|get] invalid vendor/uuid!');
    return firstThing((onSuccess, onError) => thingsThunks.getThing(vendor, uuid, onSuccess, onError));
  }

  /** Refreshes the stored index and every thing in it, also when the app was closed before the first was stored. */
  getAll(): Promise<ResultPair<boolean>> {
    return settle(async () => {
      // The value is not used: a failed read ends the refresh here, before anything is fetched.
      valueOrThrow(await getThings());
      const groups = valueOrThrow(await getGroups());
      const groupId = groups?.data?.[0]?.id;
      if (!groupId) throw new Error('[ThingsHelper|getAll] the user has no group');
      await keepGroup(groupId);
      const uuids = valueOrThrow(await getGroupsDetails(groupId))?.data ?? [];
      // Stored only once both answers are in, so a refused request leaves the old index in place.
      // If one of the things below then fails, the new index stays although the result is an
      // error.
      valueOrThrow(await setThings({ uuids }));
      for (const entry of uuids) {
        for (const uuid of entry.uuids) await new ThingsHelper(entry.vendor, uuid).get();
      }
      return true;
    });
  }

  /** The thing stays, without the data that it had gathered. */
  async reset(): Promise<void> {
    const { vendor, uuid } = this;
    if (!vendor || !uuid) throw new Error('[ThingsHelper|reset] invalid vendor/uuid!');
    await firstThing((onSuccess, onError) => thingsThunks.factoryReset(vendor, uuid, onSuccess, onError));
  }

  async delete(uuid: string): Promise<void> {
    // The backend comes first: if this rejects, the thing remains in the store.
    await store.dispatch(thingsThunks.deleteThing(uuid));
    store.dispatch(thingsActions.removeThingByUUID(uuid));
  }

  /** Reads the vendor's first thing whatever the helper's uuid is; for devices see `getOwnProperty`. */
  getProperty(type: string): Promise<ResultPair<this>> {
    return settle(async () => {
      await this._init();
      if (!this.vendor || !this.uuid) throw new Error('[ThingsHelper|getProperty] invalid vendor/uuid!');
      const thing = storedThings('getProperty').find(({ uuid }) => uuid === this.uuid);
      if (!thing) throw new Error(`[ThingsHelper|getProperty] Could not find thing ${this.uuid}`);
      return this.pickProperty(thing, type, 'getProperty');
    });
  }

  /**
   * A device is matched by vendor and uuid, any other thing by its vendor alone. Unlike
   * `getProperty`, this never replaces the helper's uuid.
   */
  getOwnProperty(type: string): Promise<ResultPair<this>> {
    return settle(async () => {
      const { vendor, uuid } = this;
      const isDevice = vendor === 'QELO_DEVICE';
      if (!vendor) throw new Error('[ThingsHelper|getOwnProperty] invalid vendor');
      if (isDevice && !uuid) throw new Error('[ThingsHelper|getOwnProperty] invalid uuid');
      await waitForThings();
      const thing = storedThings('getOwnProperty').find(
        (candidate) => candidate.vendor === vendor && (!isDevice || candidate.uuid === uuid),
      );
      if (!thing) {
        const searched = `vendor=[${vendor}]${uuid ? `, uuid=[${uuid}]` : ''}`;
        throw new Error(`[ThingsHelper|getOwnProperty] Could not find thing for ${searched}`);
      }
      // A thing without any properties is not an error. `property` is left untouched, which on a
      // new helper makes `valueOf` return null.
      return thing.properties?.length ? this.pickProperty(thing, type, 'getOwnProperty') : this;
    });
  }

  /** One element for each request: the value, or the error of its look-up. */
  getProperties(requests: readonly PropertyRequest[]): Promise<unknown[]> {
    return this.readEach(requests, (name) => this.getProperty(name));
  }

  getOwnProperties(requests: readonly PropertyRequest[]): Promise<unknown[]> {
    return this.readEach(requests, (name) => this.getOwnProperty(name));
  }

  valueOf(cast: Cast = ThingsHelper.CAST_NONE): unknown {
    // Only null and undefined skip the cast; 0, false and an empty text are values and go through
    // it.
    const data = this.property?.data ?? null;
    return data === null ? null : casts[cast](data);
  }

  /** Sends a change and shows it at once. */
  async updateProperty(
    property_type: string,
    property_data: PropertyData | null | undefined,
  ): Promise<ResultPair<unknown>> {
    // 0 and false may be sent, so the value is compared with null and undefined instead of being
    // tested for truth.
    if (!property_type || property_data === null || property_data === undefined) {
      return fail('propertyName or propertyValue missing');
    }
    return settle(async () => {
      // Looking up the uuid of a device would find the first one, which may be another.
      if (!this.uuid && this.vendor !== 'QELO_DEVICE') await this._init();
      const { vendor, uuid } = this;
      if (!vendor || !uuid) throw new Error('[ThingsHelper|updateProperty] invalid vendor/uuid!');
      // A consent waits for the backend's answer, and a refusal throws, which skips the three
      // steps below. Other changes only have to be accepted by the queue, so they show up even
      // without a network.
      const answered = DIRECT_PROPERTIES.includes(property_type)
        ? await sendDirectly({ vendor, uuid, property_type, property_data })
        : await this.doCommand(vendor, uuid, property_type, property_data);
      this.onPropertyChange({ data: { element_id: uuid, property_type, property_data } });
      noteChoice(uuid, property_type);
      // Not awaited, so the caller's result does not depend on the CRM.
      void reportToCRM(property_type, property_data);
      return answered;
    });
  }

  async doCommand(vendor: ThingVendor, uuid: string, property_type: string, property_data: PropertyData) {
    return valueOrThrow(await doCommandEnqueued({ vendor, uuid, property_type, property_data }));
  }

  onPropertyChange({ data }: PropertyMessage): void {
    const { element_id, property_type, property_data } = data ?? {};
    // An incomplete message is ignored without an error, while 0 and false count as data.
    if (!element_id || !property_type || property_data === null || property_data === undefined) return;
    store.dispatch(thingsActions.setProperty(element_id, property_type, property_data));
  }

  getByProperty(type: string, data: string): Thing | null {
    if (!this.vendor) return null;
    const { things } = store.getState().things;
    // Compared strictly and as text: a stored number 1 does not match '1'.
    const isMeant = (property: ThingProperty) => property.type === type && property.data === data;
    return (
      things.find(({ vendor, properties }) => vendor === this.vendor && properties?.some(isMeant)) ?? null
    );
  }

  /** Writes the defaults that the user's things lack. */
  async checkMissingProperties(): Promise<void> {
    const { things } = store.getState().things;
    const customer = things.find(({ vendor }) => vendor === 'CUSTOMER');
    // A customer thing whose list is empty or absent gets no defaults at all.
    if (customer?.properties?.length) {
      await writeMissing(customer, MandatoryCustomerProperties, new ThingsHelper('CUSTOMER'));
    }
    for (const device of things.filter(({ vendor }) => vendor === 'QELO_DEVICE')) {
      // An entry without `onlyFor` applies to every type of device. A false from `includes` stays
      // false, since `??` replaces only a missing result.
      const missing = MandatoryDeviceProperties.filter(
        ({ onlyFor }) => onlyFor?.includes(device.type) ?? true,
      );
      await writeMissing(device, missing, new ThingsHelper('QELO_DEVICE', device.uuid));
    }
  }

  private pickProperty(thing: Thing, type: string, operation: string): this {
    // Overwritten on a miss too, so the value of an earlier look-up cannot be taken for this one.
    this.property = thing.properties?.find((property) => property.type === type) ?? null;
    if (!this.property) throw new Error(`[ThingsHelper|${operation}] Could not find property ${type}`);
    return this;
  }

  private async readEach(
    requests: readonly PropertyRequest[],
    find: (name: string) => Promise<ResultPair<this>>,
  ): Promise<unknown[]> {
    const values: unknown[] = [];
    // Strictly one after another, because every look-up writes to the same `property`; in
    // parallel, one request could read the value of another.
    for (const { name, cast } of requests) {
      const [, error] = await find(name);
      values.push(error ?? this.valueOf(cast));
    }
    return values;
  }
}

async function writeMissing(
  { uuid }: Thing,
  mandatory: readonly { type: string; data: string | number }[],
  helper: ThingsHelper,
): Promise<void> {
  for (const { type, data } of mandatory) {
    // Looked up each time: the user may have chosen meanwhile, or have logged out.
    const thing = store.getState().things.things.find((candidate) => candidate.uuid === uuid);
    // A logout empties the things, so a thing that is gone gets nothing more. The result of the
    // update is not examined, so one failed default does not stop the next.
    if (thing && !thing.properties?.some((property) => property.type === type))
      await helper.updateProperty(type, data);
  }
}

async function sendDirectly(command: Parameters<typeof doCommand>[0]): Promise<unknown> {
  const answer = valueOrThrow(await doCommand(command));
  // No error but no answer either also counts as a failure, so a consent is not shown without a
  // reply.
  if (!answer) throw new Error('[ThingsHelper|updateProperty|doCommand] Response error');
  return answer.data ?? null;
}

function storedThings(operation: string): Thing[] {
  const { things } = store.getState().things;
  // Tells a store that holds nothing yet from one that lacks the thing searched for.
  if (!things?.length) throw new Error(`[ThingsHelper|${operation}] state.things is empty`);
  return things;
}

/**
 * Turns a thunk with callbacks into a promise for the first thing of its answer; an empty answer
 * rejects. The request has to call one of the two callbacks, or the promise never settles.
 */
function firstThing(
  request: (
    onSuccess: (answer: ThingsAnswer) => void,
    onError: (error: unknown) => void,
  ) => AppThunk<Promise<void>>,
): Promise<Thing> {
  return new Promise((resolve, reject) => {
    const onSuccess = ({ data }: ThingsAnswer) => {
      const thing = data?.[0];
      if (thing) resolve(thing);
      else reject(new Error('[ThingsHelper] The answer holds no thing'));
    };
    store.dispatch(request(onSuccess, reject));
  });
}

/**
 * Lets a pair be used inside `settle` like a normal call. Null without an error is passed on,
 * which is why callers read the result with `?.`.
 */
function valueOrThrow<T>([value, error]: ResultPair<T>): T | null {
  if (error) throw error;
  return value;
}

async function settle<T>(operation: () => Promise<T>): Promise<ResultPair<T>> {
  try {
    // The `await` has to stay inside the `try`; without it, a rejection would not become a failed
    // pair.
    return ok(await operation());
  } catch (error) {
    return fail(error);
  }
}
