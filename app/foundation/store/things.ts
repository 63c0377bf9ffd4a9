import type { Thing } from '../thing';
import type { RootAction } from './actions';
import { SUCCESS, thingsConstants } from './actionTypes';

export type ThingsState = { things: Thing[] };

const initialState: ThingsState = { things: [] };

function withProperty(thing: Thing, type: string, data: string): Thing {
  const properties = thing.properties ?? [];
  return {
    ...thing,
    properties: properties.some((property) => property.type === type)
      ? properties.map((property) => (property.type === type ? { ...property, data } : property))
      : [...properties, { type, data }],
  };
}

export function things(state = initialState, action: RootAction): ThingsState {
  switch (action.type) {
    case SUCCESS(thingsConstants.GET_THING):
    case SUCCESS(thingsConstants.CREATE_THING):
    case SUCCESS(thingsConstants.FACTORY_RESET): {
      const answered = action.payload?.data?.[0];
      if (!answered?.uuid) return state;
      return { things: [...state.things.filter(({ uuid }) => uuid !== answered.uuid), answered] };
    }
    case thingsConstants.SET_PROPERTY: {
      const { uuid, propertyName, propertyValue } = action;
      if (!state.things.some((thing) => thing.uuid === uuid)) return state;
      return {
        things: state.things.map((thing) =>
          thing.uuid === uuid ? withProperty(thing, propertyName, String(propertyValue)) : thing,
        ),
      };
    }
    case thingsConstants.CLEAR_THINGS:
      return { things: [] };
    case thingsConstants.REMOVE_THING_BY_UUID:
      return { things: state.things.filter(({ uuid }) => uuid !== action.payload) };
    default:
      return state;
  }
}

/** The backend's record of a device, which has its own idea of upper and lower case. */
export function selectDeviceThing({ things }: ThingsState, serialNumber: string | undefined) {
  const wanted = serialNumber?.toLowerCase();
  if (!wanted) return null;
  const isMeant = ({ vendor, properties }: Thing) =>
    vendor === 'QELO_DEVICE' &&
    properties?.some(({ type, data }) => type === 'SERIAL_NUMBER' && data?.toLowerCase() === wanted);
  return things.find(isMeant) ?? null;
}

export function selectPropertyValueByType({ things }: ThingsState, type: string) {
  for (const { properties } of things) {
    const property = properties?.find((candidate) => candidate.type === type);
    if (property) return property.data;
  }
  return null;
}
