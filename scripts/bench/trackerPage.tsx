/*
 * Measures in the browser how long the usage tracker takes to open after a month and after two
 * years of heavy use, and how long a step back to the previous day takes. Each block fills a fresh
 * database for one length of use, then opens and closes the tracker several times. A time runs
 * from the press until the expected numbers or date stand on the screen. The medians go back to
 * measurePage, which calls the measure function that is put on the global object at the end.
 */
import moment from 'moment';
import { Provider } from 'react-redux';
import { AEMComponent } from '#app/content/aem/AEMComponent';
import type { AemData } from '#app/content/aemData';
import type { DailyRecord, HourlyRecord } from '#app/device/usage/usageCollections';
import { CurrentDbHolder, clearCollections, removeUsageData } from '#app/device/usage/usageDatabase';
import { changeUsage, saveNow, type UsageDatabase } from '#app/device/usage/usageDump';
import { market, PELORA, signInWithDevices, ZARQ } from '#app/device/usage/usageFixture';
import { pushModalScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { SUCCESS, thingsConstants } from '#app/foundation/store/actionTypes';
import { store } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { UsageTracker } from '#app/screens/tracking/UsageTracker/UsageTracker.screen';
import { mountNavigation, Navigation } from '#platform/navigation';

const MONTH = 30;
const TWO_YEARS = 730;
const BLOCKS = 3;
/**
 * The first opening of a block is dropped, so 3 blocks of 8 openings give 21 times for each length
 * of use.
 */
const OPENINGS = 8;
const STEPS = 5;
/** Longer than the arrows stay deaf after a press. */
const REST_MS = 550;

/**
 * The hours 8 to 24, 17 in all; at 18 puffs an hour that makes 306 a day for each device.
 */
const HOURS = Array.from({ length: 17 }, (_, index) => index + 8);
const PUFFS_AN_HOUR = 18;
const PUFFS = HOURS.length * PUFFS_AN_HOUR;

const text = (words: string) => new AEMComponent({ text: words });
const aemData: AemData = { UT_ALL_TIME_DAILY_AVG_LABEL: text('Average'), UT_TODAY_LABEL: text('Today') };
const tenant = {
  ...market,
  supported_services: [...(market.supported_services ?? []), 'USAGE_TRACKER_HOURLY_GRAPH'],
  urls: {},
};

/** The averages are those of all days since. */
function agreeBefore(days: number) {
  // Today counts as a day too: for 30 days the consent dates from 29 days ago, like the oldest
  // record that addHeavyUse makes.
  const last_update = moment
    .utc()
    .subtract(days - 1, 'days')
    .format('YYYY-MM-DDTHH:mm:ss');
  const optIn = { type: 'OPT_IN_STATS', data: 'accepted', last_update };
  store.dispatch({
    type: SUCCESS(thingsConstants.GET_THING),
    payload: { data: [{ uuid: 'customer', vendor: 'CUSTOMER', type: 'CUSTOMER', properties: [optIn] }] },
  });
}

/** Every waking hour of every day, on two devices. */
async function addHeavyUse(database: UsageDatabase, days: number) {
  const daily: DailyRecord[] = [];
  const hourly: HourlyRecord[] = [];
  for (const serial of [PELORA, ZARQ]) {
    for (let ago = 0; ago < days; ago += 1) {
      const date = moment().subtract(ago, 'days');
      // Months count from 1 here while moment counts them from 0, and the year keeps two digits,
      // so 2031 becomes 31.
      const [day, month, year] = [date.date(), date.month() + 1, date.year() % 100];
      // Both totals divide evenly: 306 gives 102 for each level, and 18 gives 6.
      const counts = (total: number) => ({
        total,
        low: total / 3,
        med: total / 3,
        high: total / 3,
        sessions: 3,
      });
      const shared = {
        day,
        month,
        year,
        serial,
        lastUpdate: date.valueOf(),
        lastPuffTimestamp: date.valueOf(),
      };
      // One id for each day and device; the hourly records put their hour in front, so that no two
      // records share an id.
      const id = `${day}|${month}|${year}|${serial}`;
      daily.push({ id, ...shared, ...counts(PUFFS), dayOfWeek: 0 });
      for (const hour of HOURS) {
        hourly.push({
          id: `${hour}|${id}`,
          ...shared,
          ...counts(PUFFS_AN_HOUR),
          hour,
          averagePowerLevel: 45,
        });
      }
    }
  }
  await changeUsage(database, async () => {
    await database.daily.put(daily);
    await database.hourly.put(hourly);
  });
  // Awaited here, so that saving the made-up records does not fall into the openings timed
  // afterwards.
  await saveNow(database);
}

/**
 * Reads only the screen that is not inert, so that text on a screen beneath cannot pass for the
 * tracker's. Without such a screen the text is empty, and the waiting goes on.
 */
const screenText = () => document.querySelector('[data-screen]:not([inert])')?.textContent ?? '';

/** From the press to the picture that the user then sees. */
async function timePress(press: () => void, isDrawn: () => boolean): Promise<number> {
  const began = performance.now();
  press();
  // Looks once a frame. Frame callbacks run before the browser paints, so the message posted
  // afterwards, which arrives as a task of its own, lets that frame finish before the clock is
  // read.
  while (!isDrawn()) await new Promise(requestAnimationFrame);
  const { port1, port2 } = new MessageChannel();
  await new Promise((resolve) => {
    port1.onmessage = resolve;
    port2.postMessage(null);
  });
  return performance.now() - began;
}

const rest = () => new Promise((resolve) => setTimeout(resolve, REST_MS));

async function openAndClose(database: UsageDatabase): Promise<number> {
  // The day's first visit, which has the averages to work out.
  await clearCollections(database, ['stats']);
  await saveNow(database);
  const open = () => void pushModalScreen([{ screenName: Screens.UsageTracker }]);
  // Both devices count together: the average has to read 612 (2 x 306), and 36 (2 x 18) has to
  // appear for an hour.
  const isComplete = () =>
    screenText().includes(`Average ${2 * PUFFS}`) && screenText().includes(`${2 * PUFFS_AN_HOUR}`);
  const time = await timePress(open, isComplete);
  // Until the averages are stored.
  while (database.stats.all().length < 2) await rest();
  // Saves the new averages outside the measured time, before the screen is used further.
  await saveNow(database);
  return time;
}

async function timeSteps(): Promise<number[]> {
  const times: number[] = [];
  for (let ago = 1; ago <= STEPS; ago += 1) {
    // The tracker has to show its date in this form, such as 05 Mar 2031, or timePress waits
    // without end.
    const date = moment().subtract(ago, 'days').format('DD MMM YYYY');
    const arrow = document.querySelector<HTMLElement>('[data-screen]:not([inert]) [aria-label="Previous"]');
    times.push(
      await timePress(
        () => arrow?.click(),
        () => screenText().includes(date),
      ),
    );
    // A press that comes too early is ignored, and the next date would then never appear.
    await rest();
  }
  return times;
}

/**
 * Sorts the given array in place and takes the middle value: of 21 times the one at index 10. No
 * values give NaN.
 */
const median = (values: number[]) =>
  values.sort((one, other) => one - other)[values.length >> 1] ?? Number.NaN;

async function measure(): Promise<Record<string, number>> {
  // An empty home screen, for the tracker to open above.
  Navigation.registerComponent(Screens.Home, () => () => null);
  Navigation.registerComponent(Screens.UsageTracker, () => (props) => (
    <Provider store={store}>
      <UsageTracker {...(props as ScreenProps)} {...({ aemData, tenant } as unknown as ScreenProps)} />
    </Provider>
  ));
  mountNavigation(document.body.appendChild(document.createElement('div')));
  await Navigation.setRoot({ root: { stack: { children: [{ component: { name: Screens.Home } }] } } });

  const times = { short: [] as number[], long: [] as number[], steps: [] as number[] };
  // By turns, so that whatever slows the machine slows both.
  for (let block = 0; block < BLOCKS; block += 1) {
    for (const [kind, days] of [
      ['short', MONTH],
      ['long', TWO_YEARS],
    ] as const) {
      // The order matters: the devices and the date of consent are set first, then the old records
      // go, and the new ones are made in the database fetched after that.
      await signInWithDevices();
      agreeBefore(days);
      await removeUsageData();
      const database = await CurrentDbHolder.getSync();
      if (!database) throw new Error('The usage database cannot be opened');
      await addHeavyUse(database, days);
      for (let opening = 0; opening < OPENINGS; opening += 1) {
        const time = await openAndClose(database);
        // The first one of a block also warms the phone up.
        if (opening > 0) times[kind].push(time);
        // Steps are timed while the tracker is still open, after this opening's own time has been
        // kept. Once in each long block makes 15 steps in all.
        if (kind === 'long' && opening === 1) times.steps.push(...(await timeSteps()));
        await Navigation.dismissModal(Screens.UsageTracker);
      }
    }
  }
  // A growth of 1 means that two years open as quickly as a month; 300 ms against 200 ms would
  // give 1.5.
  return {
    'tracker-growth': median(times.long) / median(times.short),
    'tracker-step-ms': median(times.steps),
  };
}

// measurePage waits for this name to appear before it calls the function.
Object.assign(globalThis, { measure });
