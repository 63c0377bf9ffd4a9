/*
 * Makes up a random usage history and stores it for the usage tracker and the pod tracker. Each
 * exported function looks up the current database, empties its collections, builds the records in
 * memory and writes them within changeUsage; without a database it does nothing. A day's totals
 * are drawn first and then split into hours, so that both views agree. Pods draw from one list of
 * five flavours chosen beforehand, the first of which is the favourite.
 */
import moment from 'moment';
import { FlavorHelper } from '#app/content/flavours';
import { getAppConfig } from '#app/foundation/appConfig';
import { getLocaleForDateLocalizationForPuffs } from '#app/foundation/dates';
import type { PodFlavourInfo } from '#app/foundation/store/records';
import type { DailyRecord, HourlyRecord, PodTrackerRecord } from './usageCollections';
import { CurrentDbHolder, clearDbCollectionData } from './usageDatabase';
import { changeUsage } from './usageDump';
import { firstDayOfWeek } from './weeks';

const DAY_MS = 86_400_000;
const HOUR_MS = 3_600_000;
/**
 * Written in lower case, since chooseFlavours lowercases the catalogue's names before comparing.
 * The order matters: the first group with a match supplies the favourite flavour.
 */
const PREFERRED_GROUPS = ['fruits', 'fruit', 'tobacco', 'mint', 'mint-green'];
const FLAVOUR_COUNT = 5;

type DemoFlavour = { id: string | number; sku: string; nicotine: number };

/** For markets whose flavour catalogue has not arrived. */
const FALLBACK_FLAVOURS: readonly (DemoFlavour & { name: string; groupName: string })[] = [
  {
    id: '6f1d2a34-9c0b-4e57-8a61-2b7f30c4d511',
    sku: '10000001',
    nicotine: 10,
    name: 'Red Berries',
    groupName: 'fruits',
  },
  {
    id: 'a27be8f0-53d4-4c19-b6fe-08e1947c3a62',
    sku: '10000002',
    nicotine: 20,
    name: 'Golden Tobacco',
    groupName: 'tobacco',
  },
  {
    id: '0c94f6d7-1eb8-4a2f-9d35-7f62a8b0e473',
    sku: '10000003',
    nicotine: 0,
    name: 'Cool Mint',
    groupName: 'mint',
  },
  {
    id: 'd85a30ce-6f72-47b1-a0c8-e49b15d72f84',
    sku: '10000004',
    nicotine: 10,
    name: 'Ripe Mango',
    groupName: 'fruits',
  },
  {
    id: '39e7c1b2-84a5-4fd6-8e07-5d0c6fb39a95',
    sku: '10000005',
    nicotine: 20,
    name: 'Green Mint',
    groupName: 'mint-green',
  },
];

/**
 * Both ends are included: random(70, 130) is 70 plus 0 to 60.
 */
const random = (from: number, to: number) => from + Math.floor(Math.random() * (to - from + 1));

/**
 * The list must not be empty, as the cast would pass undefined off as an item.
 */
function randomOf<Item>(items: readonly [Item, ...Item[]] | readonly Item[]): Item {
  return items[random(0, items.length - 1)] as Item;
}

/** Takes one out of the list. */
const drawOne = <Item>(items: Item[]) => items.splice(random(0, items.length - 1), 1)[0];

/**
 * What rounding down leaves over goes to high, so the three always add up to the total: 10 gives
 * 2, 3 and 5, while 1 gives 0, 0 and 1.
 */
const powerShares = (total: number) => {
  const [low, med] = [Math.floor(total * 0.22), Math.floor(total * 0.33)];
  return { low, med, high: total - low - med };
};

/** Fills the usage tracker of a market that simulates devices. */
export async function injectFakeUsageTrackerData(
  deviceAddress: string | null | undefined,
  days = 30,
): Promise<void> {
  const database = deviceAddress ? await CurrentDbHolder.get() : null;
  if (!deviceAddress || !database) return;
  try {
    for (const name of ['daily', 'hourly', 'stats'] as const) await clearDbCollectionData(name);
    // Read once for all days, so that passing midnight meanwhile can neither repeat nor skip a
    // date.
    const now = Date.now();
    const [config] = await getAppConfig();
    const locale = getLocaleForDateLocalizationForPuffs(config ?? {});
    const usage = Array.from({ length: days }, (_, ago) => demoDay(deviceAddress, now, ago, locale));
    await changeUsage(database, async () => {
      await database.stats.put([
        {
          serial: deviceAddress,
          dailyAvg: 100,
          dailySessAvg: random(3, 8),
          lastUpdated: moment(now).format('L'),
        },
      ]);
      await database.daily.put(usage.map(({ day }) => day));
      await database.hourly.put(usage.flatMap(({ hours }) => hours));
    });
  } catch {
    // The trackers then start empty, as they do everywhere else.
  }
}

function demoDay(serial: string, now: number, ago: number, locale: string) {
  const date = moment(now).subtract(ago, 'days').toDate();
  // The month counts from 1 and the year keeps two digits, so 5 March 2024 gives an id starting
  // with "5|3|24".
  const [day, month, year] = [date.getDate(), date.getMonth() + 1, date.getFullYear() % 100];
  const total = random(70, 130);
  const sessions = random(1, 15);
  const lastUpdate = now - ago * DAY_MS;
  // dayOfWeek counts from the locale's first day: if that is 1, a Sunday (0) becomes (0 - 1 + 7) %
  // 7 = 6.
  const record: DailyRecord = {
    id: `${day}|${month}|${year}|${serial}`,
    day,
    dayOfWeek: (date.getDay() - firstDayOfWeek(locale) + 7) % 7,
    month,
    year,
    serial,
    total,
    sessions,
    ...powerShares(total),
    lastUpdate,
    lastPuffTimestamp: lastUpdate - random(0, HOUR_MS - 1),
  };
  return { day: record, hours: demoHours(record) };
}

/** Shares a day's puffs and sessions out among some of its hours. */
function demoHours({ day, month, year, serial, lastUpdate, ...record }: DailyRecord): HourlyRecord[] {
  const clockHours = Array.from({ length: 24 }, (_, hour) => hour);
  // Drawn without repetition, which keeps the hourly ids unique. At most 15 of 24 are taken, so
  // the list never runs out and the 0 is never used. The hours come in random order.
  const chosen = Array.from({ length: random(4, 15) }, () => drawOne(clockHours) ?? 0);
  let puffsLeft = record.total;
  let sessionsLeft = record.sessions;
  const hours: HourlyRecord[] = [];
  for (const [index, clockHour] of chosen.entries()) {
    const isLast = index === chosen.length - 1;
    // The last hour takes whatever is left, which makes the hours add up to the day. With 100
    // puffs, 60 in the first hour leave 1 to 40 for the second. An earlier hour may also use up
    // everything.
    const total = isLast || puffsLeft === 0 ? puffsLeft : random(1, puffsLeft);
    // Hours without puffs get no record; their average power level would divide by zero.
    if (total === 0) continue;
    puffsLeft -= total;
    // An hour with puffs has at least one session even when the day's are used up. Unlike the
    // puffs, sessions therefore need not add up to the day's number.
    const sessions = sessionsLeft === 0 ? 1 : isLast ? sessionsLeft : random(1, sessionsLeft);
    sessionsLeft = Math.max(0, sessionsLeft - sessions);
    // Stored hours run from 1 to 24, so midnight to one o'clock is hour 1.
    const hour = clockHour + 1;
    const shares = powerShares(total);
    // Clock hour 23 gets the day's own lastUpdate and hour 0 one 23 hours earlier, so the times
    // follow the order of the hours.
    const updated = lastUpdate - (23 - clockHour) * HOUR_MS;
    // averagePowerLevel weighs low, med and high as 1, 2 and 3: ten puffs split 2, 3 and 5 give 23
    // / 10 = 2.3.
    hours.push({
      id: `${hour}|${day}|${month}|${year}|${serial}`,
      hour,
      day,
      month,
      year,
      serial,
      total,
      sessions,
      ...shares,
      averagePowerLevel: (shares.low + shares.med * 2 + shares.high * 3) / total,
      lastUpdate: updated,
      lastPuffTimestamp: updated - random(0, HOUR_MS - 1),
    });
  }
  return hours;
}

/** Fills the pod tracker of a market that simulates devices. */
export async function injectFakePodTrackerData(months = 6): Promise<void> {
  const database = await CurrentDbHolder.get();
  if (!database) return;
  try {
    await clearDbCollectionData('podstracker');
    // Chosen once for all months, so the favourite stays the same throughout the history.
    const flavours = chooseFlavours(new FlavorHelper().getFlavors());
    // One to three pods for each month, starting with the current one. Moment clamps the day when
    // subtracting months, so starting from the 31st skips no shorter month.
    const records = Array.from({ length: months }, (_, ago) => ago).flatMap((ago) =>
      Array.from({ length: random(1, 3) }, () => demoPod(moment().subtract(ago, 'months'), flavours)),
    );
    await changeUsage(database, () => database.podstracker.put(records));
  } catch {
    // The tracker then starts empty, as it does everywhere else.
  }
}

function chooseFlavours(catalogue: readonly PodFlavourInfo[]): DemoFlavour[] {
  // The filter also makes a copy, so that removing entries below leaves the catalogue as it is. An
  // id of 0 counts as present.
  const left = catalogue.filter(({ id }) => id !== undefined && id !== null);
  const chosen: PodFlavourInfo[] = [];
  // Expects a list other than left, holding entries of left. The draw removes the flavour from
  // that list, and indexOf must still find it in left: a -1 would make splice drop the last entry
  // instead.
  const take = (candidates: PodFlavourInfo[]) => {
    const flavour = drawOne(candidates);
    if (!flavour) return;
    chosen.push(flavour);
    left.splice(left.indexOf(flavour), 1);
  };
  for (const group of PREFERRED_GROUPS)
    take(left.filter(({ groupName }) => groupName?.toLowerCase() === group));
  // Fills up from whatever groups remain. Each round shortens left, so the loop ends even with a
  // small catalogue.
  while (chosen.length < FLAVOUR_COUNT && left.length > 0) take([...left]);
  const flavours = chosen.map(({ id = '', sku }) => ({
    id,
    sku: Array.isArray(sku) && sku.length > 0 ? randomOf(sku) : '10000000',
    nicotine: randomOf([0, 10, 20]),
  }));
  // Always gives five: two from the catalogue are followed by the third to fifth built-in ones.
  // demoPod counts on the first one being there.
  return [...flavours, ...FALLBACK_FLAVOURS.slice(flavours.length)];
}

function demoPod(month: moment.Moment, flavours: readonly DemoFlavour[]): PodTrackerRecord {
  // Three hexadecimal digits and six decimal ones, both padded: 26 and 7 give "01a000007".
  const uid = random(0, 4094).toString(16).padStart(3, '0') + random(0, 999).toString().padStart(6, '0');
  // The favourite can also come out of the second draw, so it gets about 76 of 100 pods.
  const flavour = Math.random() < 0.7 ? (flavours[0] as DemoFlavour) : randomOf(flavours);
  const [numberOfMonth, year] = [month.month() + 1, month.year()];
  const days = month.daysInMonth();
  // Days count from 0 here. In a month of 31 days the first is 0 to 20, and the last lies between
  // it and 30.
  const firstDay = random(0, Math.floor(days * 0.7) - 1);
  const lastDay = firstDay + random(0, days - firstDay - 1);
  // Clones the month because moment changes objects in place. Each call draws its own clock time,
  // so only the extra day given for updatedAt guarantees that it comes after createdAt.
  const timeAfter = (wholeDays: number) =>
    month
      .clone()
      .startOf('month')
      .add({ days: wholeDays, hours: random(0, 23), minutes: random(0, 59), seconds: random(0, 59) })
      .valueOf();
  // The one class that gets the 1. Its key stands after the four zeros in the record and so
  // overrides one of them.
  const powerClass = randomOf(['lowPower', 'low', 'med', 'high'] as const);
  return {
    id: `${numberOfMonth}|${year}|${uid}`,
    month: numberOfMonth,
    year,
    uid,
    flavourId: flavour.id,
    sku: flavour.sku,
    nicotine: flavour.nicotine,
    lowPower: 0,
    low: 0,
    med: 0,
    high: 0,
    [powerClass]: 1,
    capacity: 2,
    remainingCapacity: random(0, 99),
    createdAt: timeAfter(firstDay),
    updatedAt: timeAfter(lastDay + 1),
  };
}
