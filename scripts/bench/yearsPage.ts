/*
 * Measures how many bytes a live puff makes the page write after a month and after two years of
 * use, and how long archiving and restoring two years blocks the page. Writes are counted by
 * wrapping the put method of IndexedDB, and the functions compare that shared counter before and
 * after their work. The archive rounds need the two-year database that the last byte measurement
 * leaves behind, so the order in measure must stay.
 */
import { onLivePuffData } from '#app/device/usage/livePuffData';
import type { PuffRecord } from '#app/device/usage/puffRecord';
import { exportDbToIotPlatform } from '#app/device/usage/uploads';
import { CurrentDbHolder, removeUsageData } from '#app/device/usage/usageDatabase';
import { saveAnew } from '#app/device/usage/usageDump';
import { market, PELORA, podPuff, puff, signInWithDevices, ZARQ } from '#app/device/usage/usageFixture';
import { completeHistory } from '#app/device/usage/usageHistory';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { missingHistory } from '#app/foundation/markers';
import { buildSettings } from '#platform/settings';
import { longestBlock } from './longestBlock';

const DAY_MS = 86_400_000;
const MONTH = 30;
const TWO_YEARS = 730;
/** On two devices: 193,000 in two years. */
const PUFFS_A_DAY = 264;
const LIVE_PUFFS = 50;
const ROUNDS = 3;

let written = 0;

/** What the page has its files write, whatever the app believes that it writes. */
function countWrittenBytes(): void {
  // The browser's own put is kept and still does the storing. Wrap it only once for a page, since
  // a second wrapper would count the same bytes again.
  const { put } = IDBObjectStore.prototype;
  IDBObjectStore.prototype.put = function (this: IDBObjectStore, value: unknown, key?: IDBValidKey) {
    if (this.name === 'files') {
      if (value instanceof Blob) written += value.size;
      else written += value instanceof Uint8Array ? value.byteLength : JSON.stringify(value).length;
    }
    return put.call(this, value, key);
  };
}

async function openDatabase() {
  const database = await CurrentDbHolder.getSync();
  if (!database) throw new Error('The usage database cannot be opened');
  return database;
}

/** Waking hours of every day until this morning; what was uploaded long ago is no longer on the phone. */
async function spendDays(days: number): Promise<void> {
  await signInWithDevices();
  CurrentTenantHolder.set({ ...market, supported_services: ['USAGE_TRACKER', 'POD_TRACKER'] });
  await removeUsageData();
  const midnight = new Date().setHours(0, 0, 0, 0);
  const perDevice = PUFFS_A_DAY / 2;
  for (const device of [ZARQ, PELORA]) {
    const data: PuffRecord[] = [];
    // Each device gets 132 puffs a day, 400 seconds apart from 8:00, so the last falls at about
    // 22:33. Nothing is dated today.
    for (let day = midnight - days * DAY_MS; day < midnight; day += DAY_MS) {
      for (let index = 0; index < perDevice; index += 1) {
        const time = day + 8 * 3_600_000 + index * 400_000;
        const count = data.length + 1;
        data.push(
          device === ZARQ ? puff(count, time) : podPuff(count, time, `pod${Math.floor(count / 240)}`),
        );
      }
    }
    await onLivePuffData({ deviceAddress: device, data, isHistory: true });
  }
  const counted = await (await openDatabase()).daily.all();
  // Each device should have at least one record a day, so 30 days need 60. With fewer, the figures
  // would describe a smaller database than intended.
  if (counted.length < 2 * days) throw new Error('The history has not been counted');
}

/**
 * Far above the 96,360 puffs that two years give a device, so that no live puff repeats a number
 * from the history.
 */
let lastCount = 1_000_000;

async function takePuffs(times: number): Promise<number> {
  const before = written;
  const data = Array.from({ length: times }, () => puff(lastCount++, Date.now() - DAY_MS));
  await onLivePuffData({ deviceAddress: ZARQ, data });
  return written - before;
}

/** What live puffs have written at once, and what each of these bytes costs again when everything is written anew. */
async function bytesForOnePuff(days: number): Promise<number> {
  await spendDays(days);
  const database = await openDatabase();
  // The first call leaves everything freshly written; only the second is measured, as the cost of
  // a complete rewrite.
  await saveAnew(database);
  const before = written;
  await saveAnew(database);
  const everything = written - before;
  let live = 0;
  for (let count = 0; count < LIVE_PUFFS; count += 1) live += await takePuffs(1);

  let appended = live;
  for (;;) {
    const cost = await takePuffs(LIVE_PUFFS);
    // A batch that costs more than a complete rewrite must have set one off, and its cost is
    // spread over the bytes appended before. With 200 bytes a puff, 1,000,000 appended and a batch
    // of 500,000, the result is 200 x 1.5 = 300.
    if (cost > everything) return (live / LIVE_PUFFS) * ((appended + cost) / appended);
    appended += cost;
  }
}

/** What was made up for it is not to be cleared away at the expense of what follows. */
const clearUp = () => (globalThis as { gc?: () => void }).gc?.();

async function archiveAndRestore(): Promise<void> {
  const database = await openDatabase();
  // Each failure throws, as a round that stopped early would otherwise pass for a quick one.
  if (!(await exportDbToIotPlatform(database))) throw new Error('The archive has not been sent');
  await removeUsageData();
  await missingHistory.set('7');
  if (!(await completeHistory())) throw new Error('The archive has not come back');
}

async function measure(): Promise<Record<string, number>> {
  countWrittenBytes();
  // Requests to this address reach the server that delivered the page, which keeps what is PUT and
  // returns it on GET.
  buildSettings.BASE_URL = globalThis.location.origin;
  const month = await bytesForOnePuff(MONTH);
  const years = await bytesForOnePuff(TWO_YEARS);
  const blocks: number[] = [];
  // Each round restores the records that the next one archives, and the worst round counts.
  for (let round = 0; round < ROUNDS; round += 1) {
    clearUp();
    blocks.push(await longestBlock(archiveAndRestore));
  }
  return {
    'puff-bytes-growth': years / month,
    'puff-bytes': years,
    'archive-longest-block-ms': Math.max(...blocks),
  };
}

Object.assign(globalThis, { measure });
