/*
 * Runs the real store and persistor against the platform's storage and plays restarts by loading
 * the modules anew. Each test seeds or writes the 'root' entry, starts a process and compares the
 * store with what is stored. Reads and writes can be made to fail through storeControl. Flushing
 * before a look at the storage matters, since changes are otherwise written only after a delay.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { plainStore } from '#platform/plainStore';
import { storeControl } from '#platform/storeControl';
import { appActions, devicesActions, notificationsActions, qeloWorldActions, userActions } from './actions';
import { FAILURE, qeloWorldConstants } from './actionTypes';

/**
 * Flushes of the processes a test has started, run when it ends.
 */
const endProcesses: (() => Promise<void>)[] = [];

/** The modules as a new process loads them, over the same storage. */
async function startProcess({ failingReads = false } = {}) {
  // Without the reset the imports below would return the modules already loaded, with their old
  // state.
  vi.resetModules();
  // Imported after the reset, so it is the same instance that the new store gets. The switch has
  // to be set before './store' loads, because creating the persistor starts the first read at
  // once.
  const { storeControl: control } = await import('#platform/storeControl');
  control.failReads(failingReads);
  const { store, persistor } = await import('./store');
  endProcesses.push(persistor.flush);
  await persistor.whenRestored();
  return { store, persistor, control };
}

/**
 * A missing entry gives null instead of a parse error.
 */
const storedState = async () => JSON.parse((await plainStore.getItem('root')) ?? 'null');

beforeEach(() => storeControl.clearAll());
afterEach(async () => {
  // Emptying the list and waiting for the last writes keeps a delayed write of this test from
  // landing in the storage of the next one.
  await Promise.all(endProcesses.splice(0).map((end) => end()));
  vi.restoreAllMocks();
});

describe('the state over a restart', () => {
  it('comes back, new fields keep their initial value, and what belongs to a run begins anew', async () => {
    // The entry lacks deviceType and selectedDeviceAddress, has a null among the devices, and
    // holds a busy flag and a notification that must not outlive their run.
    await plainStore.setItem(
      'root',
      JSON.stringify({
        devices: { devices: [{ deviceAddress: 'A' }, null] },
        app: { uiBusy: true, gpsEnabled: true },
        notifications: { notifications: [{ id: 'n' }] },
      }),
    );
    const { store } = await startProcess();
    expect(store.getState().devices).toEqual({
      devices: [{ deviceAddress: 'A' }],
      deviceType: null,
      selectedDeviceAddress: null,
    });
    expect(store.getState()).toMatchObject({
      app: { uiBusy: false, gpsEnabled: true },
      notifications: { notifications: [] },
    });
  });

  it('writes every change that was made, the last one included', async () => {
    const { store, persistor } = await startProcess();
    store.dispatch(devicesActions.addDevice({ deviceAddress: 'A' }));
    const writing = persistor.flush();
    // The quotes and the undefined field test the hand-built JSON: the first must be escaped, the
    // second left out. The change comes while a flush is pending, and the second flush covers it
    // in any case.
    store.dispatch(devicesActions.updateDevice('A', { deviceName: 'Blue "one"', seconds: undefined }));
    await Promise.all([writing, persistor.flush()]);
    expect(await storedState()).toEqual(JSON.parse(JSON.stringify(store.getState())));
    store.dispatch(devicesActions.clearDevices());
    // Nothing calls flush here, so the delayed write that the change itself schedules has to do
    // it.
    await vi.waitFor(async () => expect((await storedState()).devices.devices).toEqual([]), 10_000);
  });

  // In turn: text that does not parse, two values that are no record, and a record whose parts
  // have the wrong shape, such as a number for a slice or null for a list.
  it.each([
    '{"devices":',
    'null',
    '[]',
    '{"devices":7,"things":{"things":null},"theme":{"currentTheme":[]},"user":{"signupData":null}}',
  ])('starts from the initial state when the entry is %s', async (entry) => {
    const fresh = (await startProcess()).store.getState();
    await plainStore.setItem('root', entry);
    expect((await startProcess()).store.getState()).toEqual(fresh);
  });

  it('keeps what is stored when it could not be read at the start', async () => {
    const first = await startProcess();
    first.store.dispatch(devicesActions.addDevice({ deviceAddress: 'A' }));
    await first.persistor.flush();

    // The failed read still ends the restore, so the store is usable, but the persistor knows that
    // it has not seen the entry.
    const { store, persistor, control } = await startProcess({ failingReads: true });
    store.dispatch(appActions.setGPSEnabled(true));
    // The write first tries to read again, fails and gives up; flush completes all the same. The
    // entry therefore still has the null of the first process.
    await persistor.flush();
    control.failReads(false);
    expect((await storedState()).app.gpsEnabled).toBeNull();

    // Now the read succeeds. The device, untouched in this run, comes from the storage, while
    // gpsEnabled was changed since the start and keeps its live value; then both are written.
    await persistor.flush();
    expect(store.getState()).toMatchObject({
      devices: { devices: [{ deviceAddress: 'A' }] },
      app: { gpsEnabled: true },
    });
    expect(await storedState()).toEqual(JSON.parse(JSON.stringify(store.getState())));
  });

  it('is there in bounded time when the storage never answers', async () => {
    // Must come before createPersistor, whose time limit would otherwise run on the real clock.
    vi.useFakeTimers();
    const { plainStore: silent } = await import('#platform/plainStore');
    vi.spyOn(silent, 'getItem').mockReturnValue(new Promise(() => {}));
    const { createPersistor } = await import('./persistence');
    const state = { app: {} };
    // Not added to endProcesses: its write waits for the read that never answers, so a flush of it
    // would never complete.
    const persistor = createPersistor(
      { getState: () => state, dispatch: () => {}, subscribe: () => () => {} },
      (given) => given,
    );
    await vi.runAllTimersAsync();
    await persistor.whenRestored();
    vi.useRealTimers();
    expect(persistor.isRestored()).toBe(true);
  });

  it('writes again after a failed write', async () => {
    const { store, persistor, control } = await startProcess();
    await persistor.flush();
    control.failWrites(true);
    store.dispatch(appActions.setGPSEnabled(true));
    // Completes although the write failed. The state is not marked as saved, so the next write
    // carries this change too.
    await persistor.flush();
    control.failWrites(false);
    expect((await storedState()).app.gpsEnabled).toBeNull();
    store.dispatch(qeloWorldActions.setSeenStories(['a']));
    await persistor.flush();
    expect(await storedState()).toMatchObject({
      app: { gpsEnabled: true },
      qeloWorld: { seenStories: ['a'] },
    });
  });

  it('holds neither a password, nor what hangs on an error, nor an operation', async () => {
    const { store, persistor } = await startProcess();
    store.dispatch(userActions.setSignupData({ email: 'a@b.example', password: 'secret-1' }));
    // Stands for a failed request whose error carries its headers. Only name and message of an
    // Error are written.
    store.dispatch({
      type: FAILURE(qeloWorldConstants.GET_DATA),
      error: Object.assign(new Error('refused'), { config: { headers: { Authorization: 'secret-2' } } }),
    });
    store.dispatch(
      notificationsActions.add({ id: 'n', title: 't', message: 'm', userInfo: { onPress: () => {} } }),
    );
    await persistor.flush();
    // Searches the raw text, so a secret would be found in whatever field it stood.
    expect(await plainStore.getItem('root')).not.toContain('secret');
    // The function in userInfo is lost in JSON, which leaves an empty record. Notifications are
    // written although a restart does not take them back.
    expect(await storedState()).toMatchObject({
      user: { signupData: { email: 'a@b.example' } },
      qeloWorld: { error: { message: 'refused' } },
      notifications: { notifications: [{ id: 'n', userInfo: {} }] },
    });
  });
});
