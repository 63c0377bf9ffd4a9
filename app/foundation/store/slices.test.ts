/*
 * Tests the slices through the whole rootReducer: stateAfter plays a row of actions over one
 * shared initial state, and each test looks at the slice it is about. This holds only while
 * reducers leave their input unchanged, since the tests share that state. Where toBe is used,
 * identity matters: an action without effect has to return the very same object.
 */
import { describe, expect, it } from 'vitest';
import {
  appActions,
  devicesActions,
  mssActions,
  notificationsActions,
  qeloWorldActions,
  type RootAction,
  rulesActions,
  themeActions,
  thingsActions,
  userActions,
} from './actions';
import { REQUEST, rulesConstants, SUCCESS, thingsConstants } from './actionTypes';
import { getStoreDeviceByAddress, selectCurrentDevice } from './devices';
import type { InAppNotification } from './records';
import { type RootState, rootReducer } from './store';
import { selectPropertyValueByType } from './things';

/**
 * The undefined state makes each slice start from its initial value; the action only has to be one
 * that changes nothing, and uiBusy is false already.
 */
const initial = rootReducer(undefined, appActions.setUIBusy(false));

/**
 * Each action gets the state that the one before left, so the order of the arguments counts.
 */
const stateAfter = (...actions: RootAction[]): RootState => actions.reduce<RootState>(rootReducer, initial);

describe('actions', () => {
  it('build the texts and fields that the slices know', () => {
    // setLoading is the odd one: its value travels as `status`, the field that the app slice
    // reads.
    expect(appActions.setLoading(true)).toEqual({ type: '(APP) SET_LOADING', status: true });
    expect(devicesActions.clearDevices()).toEqual({ type: '(DEVICES) CLEAR_DEVICES' });
    expect(themeActions.setCurrentTheme(initial.theme.currentTheme).type).toBe('(THEME) SET_THEME');
    expect(SUCCESS(rulesConstants.CREATE_RULE)).toBe('(RULES) CREATE_RULE_SUCCESS');
  });

  it('leave the slices as they are when nobody handles them', () => {
    // toBe asks for the same root object, so no slice may build a new one for an action it does
    // not know.
    expect(stateAfter({ type: REQUEST(thingsConstants.DELETE_THING) })).toBe(initial);
  });
});

describe('things', () => {
  // Builds the answer to a GET_THING request with one thing; the pairs become its properties, each
  // with a type and its data as text.
  const answered = (uuid: string, ...properties: [string, string][]): RootAction => ({
    type: SUCCESS(thingsConstants.GET_THING),
    payload: {
      data: [
        {
          uuid,
          vendor: 'CUSTOMER',
          type: 'CUSTOMER',
          properties: properties.map(([type, data]) => ({ type, data })),
        },
      ],
    },
  });

  it('moves a thing that comes again to the end', () => {
    // The second 'a' takes the place of the first instead of joining it: two things remain, and
    // the one at the end has the new property.
    const { things } = stateAfter(answered('a'), answered('b'), answered('a', ['X', '1']));
    expect(things.things.map(({ uuid }) => uuid)).toEqual(['b', 'a']);
    expect(things.things[1]?.properties).toHaveLength(1);
  });

  // No payload, a payload without data and an empty list: none may touch the slice, not even by an
  // equal copy.
  it.each([null, {}, { data: [] }])('ignores the answer %j', (payload) => {
    expect(stateAfter({ type: SUCCESS(thingsConstants.GET_THING), payload }).things).toBe(initial.things);
  });

  it('keeps property values as texts, changed or new', () => {
    // LEVEL exists and is changed, ON does not and is added. The value for the unknown thing must
    // go nowhere, or LEVEL could read '9'.
    const { things } = stateAfter(
      answered('a', ['LEVEL', '1']),
      thingsActions.setProperty('a', 'LEVEL', 25),
      thingsActions.setProperty('a', 'ON', true),
      thingsActions.setProperty('unknown', 'LEVEL', 9),
    );
    // The number 25 and the boolean true come back as texts, and a type that no property has gives
    // null.
    expect(selectPropertyValueByType(things, 'LEVEL')).toBe('25');
    expect(selectPropertyValueByType(things, 'ON')).toBe('true');
    expect(selectPropertyValueByType(things, 'OTHER')).toBeNull();
  });
});

describe('devices', () => {
  const A = { deviceAddress: 'A', isSyncingHistory: true };

  it('ends the history sync of a device that disconnects, and gives a device its profile', () => {
    const connected = stateAfter(
      devicesActions.addDevice(A),
      devicesActions.updateDevice('A', { connected: true }),
    );
    // The record was added without a type, so the first update fills it in. Being connected does
    // not end the sync.
    expect(connected.devices.devices[0]).toMatchObject({ type: 'ZarqDornel2', isSyncingHistory: true });
    // The action says nothing of the sync; the reducer adds that change because `connected` is
    // false.
    const gone = rootReducer(connected, devicesActions.updateDevice('A', { connected: false }));
    expect(gone.devices.devices[0]).toMatchObject({ connected: false, isSyncingHistory: false });
  });

  it('changes only the first record of an address', () => {
    // Both records have the same address. The later one stands in front and takes level 5, while
    // the update for 'B' finds no record and adds none.
    const { devices } = stateAfter(
      devicesActions.addDevice(A),
      devicesActions.addDevice(A),
      devicesActions.updateDevice('A', { level: 5 }),
      devicesActions.updateDevice('B', { level: 9 }),
    );
    expect(devices.devices.map(({ level }) => level)).toEqual([5, undefined]);
  });

  it('finds the selected device, and none for a blank address', () => {
    // A device with a blank address is really in the list, so the null below comes from the check
    // of the address and not from a failed search.
    const state = stateAfter(
      devicesActions.addDevice({ deviceAddress: ' ' }),
      devicesActions.addDevice(A),
      devicesActions.setDeviceSelected('A'),
    );
    // A was added last and therefore stands first.
    expect(selectCurrentDevice(state)).toBe(state.devices.devices[0]);
    expect(getStoreDeviceByAddress(state, ' ')).toBeNull();
    expect(selectCurrentDevice(initial)).toBeNull();
  });
});

describe('notifications', () => {
  // An id is sticky when it equals its own upper-case form, so the tables below can show
  // stickiness by the letter alone.
  const entry = (id: string): InAppNotification => ({
    id,
    title: id,
    message: '',
    userInfo: { isSticky: id === id.toUpperCase() },
  });

  // Capitals stand for sticky entries; the last one is in front.
  it.each([
    ['a b', 'a b'],
    ['a b c d', 'a b d'],
    ['a b S', 'a b S'],
    ['a b S c', 'a S c'],
    ['a b c S', 'a b S'],
    ['X Y c Z', 'X Y Z'],
    ['X Y Z d', 'X Y Z'],
    ['W X Y Z', 'X Y Z'],
  ])('adding %s shows %s', (added, shown) => {
    // The entries are added one after the other, so only a fourth one can push something out. For
    // 'a b S c' the held ones are a, b and S: S is sticky, b is the latest passing one, and a, S
    // and c remain.
    const { notifications } = stateAfter(
      ...added.split(' ').map((id) => notificationsActions.add(entry(id))),
    );
    expect(notifications.notifications.map(({ id }) => id).join(' ')).toBe(shown);
  });

  it('deletes by type also those without a type', () => {
    const typed = (id: string, type?: string) =>
      notificationsActions.add({ id, title: id, message: '', userInfo: { type, category: 'BATTERY' } });
    // The entries share one category, so only the type can decide: 'a' matches, 'c' has none, and
    // 'b' is left.
    const { notifications } = stateAfter(
      typed('a', 'X'),
      typed('b', 'Y'),
      typed('c'),
      notificationsActions.deleteByType('X'),
    );
    expect(notifications.notifications.map(({ id }) => id)).toEqual(['b']);
  });
});

describe('the other slices', () => {
  it('replaces a rule in place and ignores the answer of a queued one', () => {
    const rule = (id: number, name: string) => ({
      id,
      name,
      is_enabled: true,
      calendars: [],
      commands: [],
      conditions: [],
      description: '{}',
    });
    const created = (data: ReturnType<typeof rule>): RootAction => ({
      type: SUCCESS(rulesConstants.CREATE_RULE),
      payload: { data },
    });
    // Rule 1 is known and replaced where it stands, rule 3 is unknown and appended, and the null
    // payload changes nothing: c, b, d.
    const { rules } = stateAfter(
      rulesActions.setRules([rule(1, 'a'), rule(2, 'b')]),
      created(rule(1, 'c')),
      created(rule(3, 'd')),
      { type: SUCCESS(rulesConstants.CREATE_RULE), payload: null },
    );
    expect(rules.rules.map(({ name }) => name)).toEqual(['c', 'b', 'd']);
  });

  it('replaces the sign-up data whole', () => {
    // The second call lacks the email. A merge would keep it; it has to be gone.
    const { user } = stateAfter(
      userActions.setSignupData({ country: 'CA', email: 'a@b.example' }),
      userActions.setSignupData({ country: 'CA' }),
    );
    expect(user.signupData).toEqual({ country: 'CA' });
  });

  it('keeps seen stories and payload results without repeats', () => {
    // The two lists grow at opposite ends: a new story goes to the back, a new address to the
    // front. A repeat moves nothing in either, and undefined stories are accepted.
    const { qeloWorld, mss } = stateAfter(
      qeloWorldActions.setSeenStories(['a']),
      qeloWorldActions.setSeenStories(['b', 'a']),
      qeloWorldActions.setSeenStories(undefined),
      mssActions.addErrorDevice('A'),
      mssActions.addErrorDevice('B'),
      mssActions.addErrorDevice('A'),
    );
    expect(qeloWorld.seenStories).toEqual(['a', 'b']);
    expect(mss.errorsDevices).toEqual(['B', 'A']);
  });

  it('updates a skin in the list and in use', () => {
    const { theme } = stateAfter(themeActions.updateTheme('default', { lastAssetUpdate: 'now' }));
    // The skin in use has to be the very object in the list, not an equal copy, after the update
    // too.
    expect(theme.currentTheme).toBe(theme.themeList[0]);
    // The update names one field; the others, nested ones included, have to be there still.
    expect(theme.currentTheme).toMatchObject({
      default: true,
      lastAssetUpdate: 'now',
      buttons: { primary: { gradientPercentage: [0.1, 0.85] } },
    });
  });
});
