/*
 * Turns a batch of puff records into daily and hourly totals per device and stores them. Records
 * are filtered and gathered into local calendar days, then each day is added to two in-memory
 * ledgers, one of daily and one of hourly records, and the changed records are written at the end.
 * Each ledger also tracks a device's latest record, so a puff soon after the previous one
 * continues its session even across midnight or a full hour. That makes the order matter: a record
 * has to be added before the next one looks up its predecessor.
 */
import type { Moment } from 'moment';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import { store } from '#app/foundation/store/store';
import { getCloudConfigByTenant } from '../cloudPresets';
import { Counted } from './countedPuffs';
import { isUnsetClock, parseDeviceTime } from './deviceTime';
import { groupBy, visitAll } from './lists';
import type { PuffRecord } from './puffRecord';
import { takeTurns } from './turns';
import { type DailyRecord, type HourlyRecord, hourIdsOf } from './usageCollections';
import { changeUsage, type UsageDatabase } from './usageDump';
import { firstDayOfWeek } from './weeks';

/**
 * A pause of exactly two minutes still belongs to the same session; only a longer one starts a new
 * session.
 */
const SESSION_GAP_MS = 2 * 60_000;

type Puff = { time: number; powerLevel: number };

/** Puffs of one device between two midnights, in the order of their delivery. `id` is that of the day's record. */
type Day = { id: string; serial: string; start: number; end: number; puffs: Puff[] };

type Counts = Pick<DailyRecord, 'low' | 'med' | 'high' | 'total' | 'sessions'>;

/** Adds a delivery to the daily and hourly records. Completes when they are written. */
export async function calculateDailyData(
  records: readonly PuffRecord[],
  optInTime: Moment | Date,
  database: UsageDatabase,
  locale: string,
): Promise<void> {
  // Both Moment and Date give epoch milliseconds here, the unit in which the puff times are
  // compared.
  const optedIn = optInTime.valueOf();
  await changeUsage(database, async (counted) => {
    const delivered = new Map<string, Day>();
    let current: Day | undefined;
    await visitAll(records, (record) => {
      const { deviceAddress: serial, powerLevel } = record;
      const time = parseDeviceTime(record.timestamp);
      // The count comes last, so a record without a readable time, or from the moment of opt-in or
      // earlier, never reaches it.
      if (time === null || time <= optedIn || !counted.count(record, time, Counted.usage)) return;
      // Most puffs are from the same day as the one before.
      if (!current || serial !== current.serial || time < current.start || time >= current.end) {
        current = dayOf(serial, time);
        // A delivery can switch between devices or return to an earlier day. The day already
        // gathered is then taken up again, as the fresh one would replace its puffs with an empty
        // list.
        current = delivered.get(current.id) ?? current;
        delivered.set(current.id, current);
      }
      current.puffs.push({ time, powerLevel });
    });
    // A history that was sent again holds nothing new.
    if (delivered.size === 0) return;
    const days = openLedger(database.daily.all());
    // Needs the daily ledger as it was stored, before addDay moves its latest records on.
    const hours = openLedger(hoursAround(database, delivered.keys(), days));
    const pause = takeTurns();
    for (const day of delivered.values()) {
      addDay(days, day, locale);
      calculateHourlyData(hours, day);
      await pause();
    }
    await database.daily.put([...days.changed.values()]);
    await database.hourly.put([...hours.changed.values()]);
  });
}

/** Those of the days that are to be changed and of each device's latest day: years of others are none of its business. */
function hoursAround(
  { hourly }: UsageDatabase,
  delivered: Iterable<string>,
  { latest }: Ledger<DailyRecord>,
): Readonly<HourlyRecord>[] {
  const days = new Set([...delivered, ...[...latest.values()].map(({ id }) => id)]);
  // An hour without a stored record yields an empty list and so drops out.
  return [...days].flatMap(hourIdsOf).flatMap((id) => hourly.get(id) ?? []);
}

/**
 * Days follow the phone's local time zone. A puff on 5 March 2024 gets an id starting with 5|3|24,
 * and setting hour 24 gives the next midnight even when a clock change makes the day 23 or 25
 * hours long.
 */
function dayOf(serial: string, time: number): Day {
  const date = new Date(time);
  const { day, month, year } = dayFields(date);
  return {
    id: `${day}|${month}|${year}|${serial}`,
    serial,
    start: new Date(date).setHours(0, 0, 0, 0),
    end: new Date(date).setHours(24, 0, 0, 0),
    puffs: [],
  };
}

const dayFields = (date: Date) => ({
  day: date.getDate(),
  month: date.getMonth() + 1,
  year: date.getFullYear() % 100,
});

/** The stored records of one collection, with what this delivery adds to them. */
type Ledger<Entry extends DailyRecord | HourlyRecord> = {
  /**
   * Holds stored and updated records alike, so a second addition to the same id builds on the
   * first.
   */
  records: Map<string, Readonly<Entry>>;
  changed: Map<string, Entry>;
  /** Each device's record with its latest puff. */
  latest: Map<string, Readonly<Entry>>;
};

function openLedger<Entry extends DailyRecord | HourlyRecord>(
  documents: readonly Readonly<Entry>[],
): Ledger<Entry> {
  const ledger: Ledger<Entry> = { records: new Map(), changed: new Map(), latest: new Map() };
  for (const document of documents) {
    ledger.records.set(document.id, document);
    noteLatest(ledger, document);
  }
  return ledger;
}

/** Times from before a device's clock was set say nothing about those after it. */
const clockOf = (serial: string, time: number) => `${serial}|${isUnsetClock(time)}`;

function noteLatest<Entry extends DailyRecord | HourlyRecord>(
  { latest }: Ledger<Entry>,
  record: Readonly<Entry>,
): void {
  // A record without a puff time, or with zero, cannot serve as a predecessor.
  if (!record.lastPuffTimestamp) return;
  const clock = clockOf(record.serial, record.lastPuffTimestamp);
  const known = latest.get(clock);
  // On equal times the newcomer wins, so an updated record replaces its own older state.
  if (!known || record.lastPuffTimestamp >= known.lastPuffTimestamp) latest.set(clock, record);
}

function addDay(ledger: Ledger<DailyRecord>, { id, serial, start, puffs }: Day, locale: string): void {
  const date = new Date(start);
  const known = ledger.records.get(id);
  // A stored weekday is kept even if the locale has changed since. Otherwise it is the distance
  // from the first day of the week: with 1 as the first day, Sunday gives (0 - 1 + 7) % 7 = 6.
  const dayOfWeek = known?.dayOfWeek ?? (date.getDay() - firstDayOfWeek(locale) + 7) % 7;
  // Read before add, which may make this very day the latest record.
  const previous = ledger.latest.get(clockOf(serial, start))?.lastPuffTimestamp;
  add(ledger, { id, ...dayFields(date), dayOfWeek, serial }, puffs, previous);
}

function calculateHourlyData(ledger: Ledger<HourlyRecord>, { id, serial, start, puffs }: Day): void {
  const date = dayFields(new Date(start));
  // Slots run from 1 to 24: a puff at 00:30 falls into slot 1, one at 23:10 into slot 24.
  const slots = groupBy(puffs, ({ time }) => new Date(time).getHours() + 1);
  // Hours go in ascending order because each add updates the latest record that the next hour
  // reads. With puffs at 10:59 and 11:00, the second continues the session and adds none to its
  // own hour.
  for (const [hour, inSlot] of [...slots].sort(([one], [other]) => one - other)) {
    const latest = ledger.latest.get(clockOf(serial, start));
    let count = latest?.total ?? 0;
    let averagePowerLevel = latest?.averagePowerLevel ?? 0;
    for (const { powerLevel } of inSlot) {
      // Running mean without the earlier values: an average of 30 over 2 puffs and a new level of
      // 60 give (30 * 2 + 60) / 3 = 40.
      averagePowerLevel = (averagePowerLevel * count + powerLevel) / (count + 1);
      count += 1;
    }
    const fields = { id: `${hour}|${id}`, hour, ...date, serial, averagePowerLevel };
    add(ledger, fields, inSlot, latest?.lastPuffTimestamp);
  }
}

function add<Entry extends DailyRecord | HourlyRecord>(
  ledger: Ledger<Entry>,
  fields: Omit<Entry, keyof Counts | 'lastUpdate' | 'lastPuffTimestamp'> & { id: string; serial: string },
  puffs: readonly Puff[],
  previous: number | undefined,
): void {
  const known = ledger.records.get(fields.id);
  const { low, med, high, total, sessions } = countPuffs(fields.serial, puffs, previous);
  // Counts are added to what is known, while the last puff time only moves forward, even if older
  // puffs arrive late.
  const record = {
    ...fields,
    low: (known?.low ?? 0) + low,
    med: (known?.med ?? 0) + med,
    high: (known?.high ?? 0) + high,
    total: (known?.total ?? 0) + total,
    sessions: (known?.sessions ?? 0) + sessions,
    lastUpdate: Date.now(),
    lastPuffTimestamp: puffs.reduce(
      (latest, { time }) => Math.max(latest, time),
      known?.lastPuffTimestamp ?? 0,
    ),
  } as unknown as Entry;
  ledger.records.set(fields.id, record);
  ledger.changed.set(fields.id, record);
  noteLatest(ledger, record);
}

/**
 * Levels equal to a limit fall into the lower class. For sessions, with the previous puff at
 * minute 0 and new ones at 1:30, 3:30 and 5:31, only the last gap exceeds two minutes, so one
 * session is added. Without a previous puff the first one opens a session.
 */
function countPuffs(serial: string, puffs: readonly Puff[], previous: number | undefined): Counts {
  const { SMOOTH, BALANCED } = getCloudConfigByTenant(
    getStoreDeviceByAddress(store.getState(), serial)?.type,
  );
  const counts: Counts = { low: 0, med: 0, high: 0, total: puffs.length, sessions: 0 };
  let before = previous;
  for (const { time, powerLevel } of puffs) {
    if (powerLevel <= SMOOTH.value) counts.low += 1;
    else if (powerLevel <= BALANCED.value) counts.med += 1;
    else counts.high += 1;
    // A history can hold puffs from before the latest one that is stored.
    if (before === undefined || Math.abs(time - before) > SESSION_GAP_MS) counts.sessions += 1;
    before = time;
  }
  return counts;
}
