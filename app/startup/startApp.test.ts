/*
 * Runs the whole start over prepared records and replaces its edges: the HTTP client, the content
 * request, the listeners, the navigation calls and the permission question. A test writes its
 * records, calls start, and judges the roots that were set, the state and what is stored
 * afterwards. Each call of start resets the modules, so two calls in one test act like two
 * processes that share nothing but the storage.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { APP_PACKAGE_NAME } from '#app/foundation/appPackage';
import { SECURE_STORE_OPTIONS } from '#app/foundation/secureRecord';
import { plainStore } from '#platform/plainStore';
import { secureStore } from '#platform/secureStore';
import { storeControl } from '#platform/storeControl';

/**
 * vi.mock is moved above the imports, so an ordinary constant would not be set yet when the
 * factory below needs it.
 */
const requestContent = vi.hoisted(() => vi.fn());
vi.mock('#app/content/contentRequest', async (load) => ({ ...(await load<object>()), requestContent }));
vi.mock('./listeners', () => ({ startListeners: async () => {} }));

/** One that comes later is silence until then. */
type Answers = Record<string, { status?: number; data?: unknown; later?: Promise<void> }>;

/**
 * Without urls this market promises no texts, so a start that has none does not end on the offline
 * screen.
 */
const tenant = { tenantId: 'de', country_iso: 'DE', supported_services: [] as string[] };
/**
 * The vault test stores a session without the PIN and userExtra and lets the backend deliver this
 * user instead.
 */
const session = {
  token: 't',
  plainPin: '1234',
  tenantUserId: 'x',
  user: { id: '1', userExtra: [{ key: 'DOZIZU_EVER_LOGGED', value: 'true' }] },
};

/**
 * A string is stored as it is, which lets a test write cut-off JSON such as '{"token":';
 * everything else is serialized.
 */
const write = (key: string, value: unknown) =>
  secureStore.setItem(key, typeof value === 'string' ? value : JSON.stringify(value), SECURE_STORE_OPTIONS);
const read = async (key: string) =>
  JSON.parse((await secureStore.getItem(key, SECURE_STORE_OPTIONS)) ?? 'null');

/**
 * Holds the flush of the process started last. The test of the texts also calls it between its two
 * starts, so that the second one finds the state of the first.
 */
let endProcess = async () => {};

/** Starts the app as a new process would, over what is stored; what has no answer cannot be reached. */
async function start(answers: Answers = {}, before = async () => {}) {
  // The imports below must stay inside this function: they give new instances, whose holders,
  // flags and store are back at their initial values.
  vi.resetModules();
  const { HttpClientHolder } = await import('#app/services/http/HttpClientHolder');
  const { configureNetworkInterceptors } = await import('#app/services/http/configureNetworkInterceptors');
  const { HttpFailure } = await import('#app/services/http/sendRequest');
  HttpClientHolder.get().send = async ({ url }) => {
    // The first key that the address ends with wins. Without a match the failure carries no
    // response, just as when the phone is offline.
    const path = Object.keys(answers).find((known) => url.endsWith(known));
    if (!path) throw new HttpFailure('Network Error', url);
    await answers[path]?.later;
    // An entry without a status counts as 200, so { data } succeeds, while { status: 503 } is
    // thrown with its response attached.
    const response = { status: 200, data: undefined, ...answers[path] };
    if (response.status < 300) return response;
    throw new HttpFailure('refused', url, response);
  };
  configureNetworkInterceptors();
  const { Navigation } = await import('#platform/navigation');
  const setRoot = vi.spyOn(Navigation, 'setRoot').mockResolvedValue('');
  const showOverlay = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('');
  const { permissions } = await import('#platform/permissions');
  const request = vi.spyOn(permissions, 'request').mockResolvedValue('denied');
  const { store, persistor } = await import('#app/foundation/store/store');
  endProcess = persistor.flush;
  const { getAppConfig } = await import('#app/foundation/appConfig');
  const { startApp } = await import('./startApp');
  // Runs after the reset and the imports, so what it changes in a module is what startApp will
  // see.
  await before();
  await startApp();
  // Asked over the first screen; the last thing that a start writes down.
  await vi.waitFor(async () =>
    expect((await getAppConfig())[0]?.alreadyAskedForNotificationPermissions).toBe(true),
  );
  // A root is either a stack, of which the children are taken, or a single component. The screens
  // of all setRoot calls end up in one list, in the order of the calls.
  const roots = setRoot.mock.calls.flatMap(([{ root }]) => ('stack' in root ? root.stack.children : [root]));
  return {
    roots: roots.map(({ component }) => component.name.replace(`${APP_PACKAGE_NAME}.`, '')),
    props: roots.at(-1)?.component.passProps,
    state: store.getState(),
    config: (await getAppConfig())[0],
    overlays: showOverlay.mock.calls.length,
    questions: request.mock.calls.length,
  };
}

beforeEach(() => storeControl.clearAll());
afterEach(async () => {
  // State still waiting to be written goes down now, before the next test clears the storage;
  // later it could turn up in that test.
  await endProcess();
  vi.restoreAllMocks();
});

describe('the start', () => {
  it('leads to the choice of a market on a new phone, and asks for notifications once', async () => {
    const first = await start();
    const second = await start();
    expect(first.roots).toEqual(['Onboarding_SelectCountry']);
    expect([first.questions, second.questions]).toEqual([1, 0]);
    expect(first.config?.sfmcUUID).toMatch(/^my-qelo-sfmc-[0-9a-f-]{36}$/);
    // A second start that made a new sfmcUUID would differ here.
    expect(second.config).toEqual(first.config);
  });

  it.each([
    ['a broken configuration', '{"tenant":', session, 'Onboarding_SelectCountry'],
    ['a broken session', { tenant }, '{"token":', 'Landing'],
    ['whole records, offline', { tenant }, session, 'Home'],
    [
      'a market that verifies, offline',
      { tenant: { ...tenant, supported_services: ['ONBOARDING_AV_YOTI'] } },
      session,
      'AgeVerificationIntro',
    ],
  ])('goes on with %s', async (_, config, user, root) => {
    await write('@AppConfig', config);
    await write('@User', user);
    // The saved store state is cut off in each row too, so every case also shows that the start
    // survives that.
    await plainStore.setItem('root', '{"app":');
    expect((await start()).roots).toEqual([root]);
  });

  it('brings the two lists of devices together after a removal or a pairing that was cut off', async () => {
    const shown = [
      { deviceAddress: 'removed by half', userId: '1', serialNumber: 'S' },
      { deviceAddress: 'b' },
    ];
    await plainStore.setItem('root', JSON.stringify({ devices: { devices: shown } }));
    await write('@AppConfig', {
      devices: [{ deviceAddress: 'paired by half' }, { deviceAddress: 'b', id: 7 }],
    });
    // The shown list decides which devices remain: "paired by half" is missing there and goes,
    // "removed by half" comes back without its serial number. For "b", which both lists hold, the
    // configuration's record with id 7 stays.
    expect((await start()).config?.devices).toEqual([
      { deviceAddress: 'removed by half', userId: '1' },
      { deviceAddress: 'b', id: 7 },
    ]);
  });

  it('clears what the last run left over, after its state is back', async () => {
    await plainStore.setItem(
      'root',
      JSON.stringify({
        app: { uiBusy: true },
        notifications: { notifications: [{ id: 'n' }] },
        tabs: { homeTabsIndex: 'tab-device' },
      }),
    );
    const { state } = await start();
    // The tab is kept, which proves that the old state was restored; the busy flag and the
    // notification are gone, so the reset came after that.
    expect(state).toMatchObject({
      app: { uiBusy: false, isAndroid12orLess: false },
      notifications: { notifications: [] },
      tabs: { homeTabsIndex: 'tab-device' },
    });
  });

  it('keeps the fresh market and user, but decides by the stored ones', async () => {
    await write('@AppConfig', { tenant });
    await write('@User', session);
    const { roots } = await start({
      '/tenants/configurations/de': { data: { data: { ...tenant, light: false } } },
      '/endmarket/users/1': { data: { data: { user: { id: '1', email: 'new@b.example' } } } },
    });
    // The fetched user has no userExtra. The stored one has it and still decides, so the root is
    // Home.
    expect(roots).toEqual(['Home']);
    expect((await read('@AppConfig')).tenant.light).toBe(false);
    expect(await read('@User')).toMatchObject({ token: 't', user: { email: 'new@b.example' } });
  });

  it('leads somebody who has made a vault on another phone to that one', async () => {
    await write('@AppConfig', { tenant });
    // Without the mark of an earlier login in the stored user, the fetched one takes its place in
    // the decision.
    await write('@User', { token: 't', user: { id: '1' } });
    const { roots } = await start({ '/endmarket/users/1': { data: { data: { user: session.user } } } });
    expect(roots).toEqual(['Vault_Restore_ValidatePIN']);
  });

  it('waits for the texts when the phone holds none, and only then', async () => {
    const urls = { de_DE: { AEM: 'https://content.example/de.json' } };
    await write('@AppConfig', { tenant: { ...tenant, urls }, locale: 'de_DE' });
    const languages = [{ language: 'de', pages: [{ pageName: 'landing' }] }];
    requestContent.mockImplementation(async () => {
      // The delay gives a start that does not wait the chance to go on without the texts, which
      // the check below would notice.
      await new Promise((resolve) => setTimeout(resolve, 50));
      return { siteName: 'de', languages };
    });
    expect((await start()).state.aem.languages).toMatchObject(languages);

    await endProcess();
    // This request never settles. A second start that waited for it would be held up for the full
    // limit of 5000 ms.
    requestContent.mockReturnValue(new Promise(() => {}));
    expect((await start()).roots).toEqual(['Landing']);
  });

  it('goes on without a backend that is silent, and still keeps what it says later', async () => {
    await write('@AppConfig', { tenant, alreadyAskedForNotificationPermissions: true });
    await write('@User', session);
    let speak = () => {};
    const later = new Promise<void>((resolve) => {
      speak = resolve;
    });
    // setInterval stays real and drives the faked clock: each 20 ms it moves on by 500 ms, so the
    // limit of 5000 ms is over after ten ticks, about 200 ms of real time.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const clock = setInterval(() => vi.advanceTimersByTime(500), 20);
    const { roots } = await start({
      '/tenants/configurations/de': { data: { data: { ...tenant, light: false } }, later },
      '/endmarket/users/1': { data: { data: { user: { id: '1', email: 'new@b.example' } } }, later },
    });
    expect(roots).toEqual(['Home']);
    // Both answers are let go only now that the first screen is set; what they bring must still
    // reach the storage.
    speak();
    await vi.waitFor(async () => {
      expect((await read('@AppConfig')).tenant.light).toBe(false);
      expect((await read('@User')).user.email).toBe('new@b.example');
    });
    clearInterval(clock);
    vi.useRealTimers();
  });

  it('waits for a logout that is under way', async () => {
    await write('@AppConfig', { tenant });
    await write('@User', session);
    const logOut = async () => {
      const { UserHelper } = await import('#app/services/session/UserHelper');
      // Not awaited, so the logout is still running when startApp begins. A start that did not
      // wait for it could still find the stored session and lead to Home.
      void new UserHelper().logout(true);
    };
    expect((await start({}, logOut)).roots).toEqual(['Landing']);
  });

  it('hands over the notification that opened it, also where it does not lead to Home', async () => {
    // A market without a session leads to Landing, and there the start itself has to open the
    // notification.
    await write('@AppConfig', { tenant });
    let opened: unknown;
    await start({}, async () => {
      const { launchControl } = await import('#platform/launch');
      launchControl.setInitial({ notification: { cta: 'CTA:GO_TO_FAQ_DOZIZU' } });
      const { notificationHooks } = await import('#app/services/notifications/notificationHooks');
      notificationHooks.runAction = async ({ source }) => {
        opened = source;
      };
    });
    expect(opened).toEqual({ cta: 'CTA:GO_TO_FAQ_DOZIZU' });
  });

  it('goes on below the page that tells of maintenance', async () => {
    await write('@AppConfig', { tenant });
    const { roots, overlays } = await start({ '/tenants/configurations/de': { status: 503 } });
    expect(roots).toEqual(['Landing']);
    expect(overlays).toBe(1);
  });

  it('goes on with what is stored when a part of the app does not load, and tells only the monitoring', async () => {
    await write('@AppConfig', { tenant });
    // Unlike vi.mock, doMock is not moved to the top, so it applies to imports from here on and
    // has to be undone for the tests that follow.
    vi.doMock('./prepareMarket', () => {
      throw new Error('not loaded');
    });
    expect((await start()).roots).toEqual(['Landing']);
    vi.doUnmock('./prepareMarket');
    // No reset has happened since the start, so this is the same module instance that received the
    // report.
    const { sdkRecords } = await import('#platform/sdks');
    const reports = sdkRecords.entries('monitoring').filter(({ call }) => call === 'noticeError');
    expect(reports).toHaveLength(1);
  });

  it('ends on the landing screen when the backend refuses the session', async () => {
    await write('@AppConfig', { tenant });
    await write('@User', session);
    const { roots, props } = await start({ '/endmarket/users/1': { status: 401, data: {} } });
    // Compared as sets: the landing screen may have been set more than once, but no other screen
    // may be among the roots.
    expect(new Set(roots)).toEqual(new Set(['Landing']));
    expect(props).toEqual({ fromLogout: true });
    expect(await read('@User')).toBeNull();
  });
});
