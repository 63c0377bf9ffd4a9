/*
 * Answers the requests that list, add, remove, reset and change the things of a signed-in account.
 * A handler gets the account from `signedIn` first and then searches only that account's things,
 * so a uuid of another account counts as unknown. Values are written through `setProperty`, which
 * changes the stored thing in place. Failed checks throw a `Refusal`, so the helpers need no error
 * results.
 */
import { randomUUID } from 'node:crypto';
import { type CustomerProperty, MandatoryCustomerProperties } from '#app/foundation/customerProperties';
import { DeviceTypes } from '#app/foundation/devices';
import {
  asText,
  type Fields,
  isFields,
  jsonFields,
  now,
  ok,
  Refusal,
  type Route,
  signedIn,
  textOf,
} from './call';
import { firmwareFor } from './firmware';
import type { Account, StoredThing } from './state';

const PROPERTY = /^\w{1,100}$/;

// Their tutorials are shown until the first use.
const unusedFeatures: CustomerProperty[] = [
  'ROZADEVAZA',
  'CLOUDCONTROL',
  'BATTERYSAVE',
  'DEVICEPAIR',
  'USAGE_TRACKER',
  'POD_TRACKER',
];

/**
 * Keeps one entry for each type: a known type is overwritten where it stands, a new one is
 * appended. All checks come before the change, so a refused value leaves the thing as it was.
 */
export function setProperty(thing: StoredThing, type: string, value: unknown) {
  if (!PROPERTY.test(type)) throw new Refusal(400, 'That is no property type.');
  const data = asText(value);
  // The limit applies to the text form and counts UTF-16 units, not bytes; exactly 100,000 still
  // pass. Values such as 0 and false are not taken for missing.
  if (value === undefined || value === null || data.length > 100_000) {
    throw new Refusal(400, 'The value is missing or too long.');
  }
  // UTC without a zone, as the readers expect it.
  const last_update = now().slice(0, -1);
  const stored = thing.properties.find((property) => property.type === type);
  if (stored) Object.assign(stored, { data, last_update });
  else thing.properties.push({ type, data, last_update });
  return { uuid: thing.uuid, property_type: type, property_data: data, last_update };
}

/**
 * The thing belongs to no account yet; the caller has to add it. Should a type occur in both
 * lists, "unchecked" wins, because that loop runs last.
 */
export function newCustomerThing() {
  const thing: StoredThing = { uuid: randomUUID(), vendor: 'CUSTOMER', type: 'CUSTOMER', properties: [] };
  for (const { type, data } of MandatoryCustomerProperties) setProperty(thing, type, data);
  for (const type of unusedFeatures) setProperty(thing, type, 'unchecked');
  return thing;
}

/**
 * Gives undefined for a property that was never set, so callers compare it or supply a default.
 */
const propertyOf = (thing: StoredThing, type: string) =>
  thing.properties.find((property) => property.type === type)?.data;

function createDeviceThing(account: Account, description: Fields) {
  const type = textOf(description, 'code');
  if (!Object.values<string>(DeviceTypes).includes(type)) throw new Refusal(400, 'Unknown device type.');
  const details = isFields(description.details) ? description.details : {};
  const serialNumber = textOf(details, 'SERIAL_NUMBER');
  // A device that is registered again, after a lost answer for example, keeps its thing.
  let thing = account.things.find((each) => propertyOf(each, 'SERIAL_NUMBER') === serialNumber);
  // If the same serial number is sent twice, the second call finds the first thing: its uuid and
  // type stay, and only the properties are set anew.
  if (!thing) {
    thing = { uuid: randomUUID(), vendor: 'QELO_DEVICE', type, properties: [] };
    account.things.push(thing);
  }
  // The serial number is itself one of the details and gets stored here, which is what lets the
  // search above find the device next time.
  for (const [name, value] of Object.entries(details)) setProperty(thing, name, value);
  return thing;
}

/**
 * The vendor must match as well as the uuid. That keeps the DELETE route, which asks for
 * "QELO_DEVICE", from removing the customer thing.
 */
function findThing(account: Account, vendor: string | null, uuid: string) {
  const thing = account.things.find((each) => each.uuid === uuid && each.vendor === vendor);
  if (!thing) throw new Refusal(404, 'Unknown thing.');
  return thing;
}

/**
 * Keeps the order of the uuids asked for. One unknown uuid refuses the whole request, so a factory
 * reset has changed nothing by then.
 */
const askedThings = (account: Account, query: URLSearchParams) =>
  (query.get('uuids') ?? '').split(',').map((uuid) => findThing(account, query.get('vendor'), uuid));

const uuidsOf = (account: Account, vendor: string) =>
  account.things.filter((thing) => thing.vendor === vendor).map(({ uuid }) => uuid);

function requireGroup(account: Account, id: unknown) {
  if (id !== account.groupId) throw new Refusal(404, 'Unknown group.');
}

export const thingRoutes: Route[] = [
  {
    method: 'GET',
    path: '/v1.0/groups',
    handle: (call) => ok([{ id: signedIn(call).groupId }]),
  },
  {
    method: 'GET',
    path: '/v1.0/groups/:groupId',
    handle: (call) => {
      const account = signedIn(call);
      requireGroup(account, call.params.groupId);
      return ok(['CUSTOMER', 'QELO_DEVICE'].map((vendor) => ({ vendor, uuids: uuidsOf(account, vendor) })));
    },
  },
  {
    method: 'GET',
    path: '/v1.0/things',
    handle: (call) => ok(askedThings(signedIn(call), call.query)),
  },
  {
    method: 'POST',
    path: '/v1.0/things',
    handle: (call) => {
      const account = signedIn(call);
      const { vendor, group_id, codes } = jsonFields(call);
      requireGroup(account, group_id);
      if (vendor !== 'QELO_DEVICE') throw new Refusal(400, 'Only devices can be added.');
      if (!Array.isArray(codes) || codes.length === 0 || !codes.every(isFields)) {
        throw new Refusal(400, '"codes" must list the devices.');
      }
      return ok(codes.map((description) => createDeviceThing(account, description)));
    },
  },
  {
    method: 'DELETE',
    path: '/v1.0/things/:uuid',
    handle: (call) => {
      const account = signedIn(call);
      const thing = findThing(account, 'QELO_DEVICE', call.params.uuid ?? '');
      account.things = account.things.filter((each) => each !== thing);
      return ok();
    },
  },
  {
    method: 'POST',
    path: '/v1.0/things/factoryReset',
    handle: (call) => {
      const things = askedThings(signedIn(call), call.query);
      // The serial number has to survive the reset, or registering the device again would create a
      // second thing.
      const kept = ['SERIAL_NUMBER', 'DEVICE_TYPE', 'FIRMWARE_VERSION'];
      for (const thing of things) {
        thing.properties = thing.properties.filter(({ type }) => kept.includes(type));
      }
      return ok(things);
    },
  },
  {
    method: 'GET',
    path: '/v1.0/things/firmware',
    handle: (call) =>
      ok(
        askedThings(signedIn(call), call.query).map((thing) =>
          firmwareFor(thing.type, propertyOf(thing, 'FIRMWARE_VERSION') ?? '', call.origin),
        ),
      ),
  },
  {
    method: 'POST',
    path: '/v1.0/commands',
    handle: (call) => {
      const account = signedIn(call);
      const command = jsonFields(call);
      const thing = findThing(account, textOf(command, 'vendor'), textOf(command, 'uuid'));
      // Noted before the value is set, so that the type is on record even when `setProperty`
      // refuses it.
      call.logged.property = textOf(command, 'property_type');
      return ok(setProperty(thing, call.logged.property, command.property_data));
    },
  },
];
