import { onLivePuffData } from '#app/device/usage/livePuffData';
import type { PuffRecord } from '#app/device/usage/puffRecord';
import type { RawPuffRecord } from '#app/device/usage/usageCollections';
import { CurrentDbHolder, closeUsageData, removeUsageData } from '#app/device/usage/usageDatabase';
import { puff, signInWithDevices, ZARQ } from '#app/device/usage/usageFixture';
import { thingsActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { directories, files } from '#platform/files';
import { longestBlock } from './longestBlock';

const PUFFS = 50_000;
const ROUNDS = 5;
const MINUTES_BETWEEN_PUFFS = 6;

const history = (count: number): PuffRecord[] =>
  Array.from({ length: count }, (_, index) =>
    puff(index + 1, Date.UTC(2024, 0, 1) + index * MINUTES_BETWEEN_PUFFS * 60_000, {
      duration: 500 + ((index * 7919) % 3000),
      powerLevel: 20 + (index % 50),
    }),
  );

/** Somebody who takes part in everything but has set no daily limit, like most people. */
async function emptyDatabase() {
  await signInWithDevices();
  store.dispatch(thingsActions.setProperty('thing-zarq', 'USAGE_ALERTS_ENABLED', 'false'));
  await removeUsageData();
  const database = await CurrentDbHolder.getSync();
  if (!database) throw new Error('The usage database cannot be opened');
  // What earlier rounds have left behind is not to be cleared away at this one's expense.
  (globalThis as { gc?: () => void }).gc?.();
  return database;
}

async function timed(work: () => Promise<unknown>): Promise<number> {
  const began = performance.now();
  await work();
  return performance.now() - began;
}

/** From the delivery until everything stands in the file. */
async function takeHistory(data: PuffRecord[], measure = timed): Promise<number> {
  await emptyDatabase();
  return measure(() => onLivePuffData({ deviceAddress: ZARQ, data, isHistory: true }));
}

/** The same records once, as plain JSON. */
const timeWriting = (records: readonly RawPuffRecord[]) =>
  timed(() => files.writeText(`${directories.temporary}/plain.json`, JSON.stringify(records)));

const median = (values: number[]) =>
  values.sort((one, other) => one - other)[values.length >> 1] ?? Number.NaN;

async function measure(): Promise<Record<string, number>> {
  const long = history(PUFFS);
  const short = history(PUFFS / 10);
  // Once without the clock, which also gives the raw records that are to be written plainly.
  await takeHistory(long);
  const database = await CurrentDbHolder.getSync();
  const records = database?.rawpuffs.all() ?? [];
  if (records.length !== PUFFS) throw new Error('The history has not been counted');
  const times = {
    long: [] as number[],
    short: [] as number[],
    plain: [] as number[],
    block: [] as number[],
  };
  for (let round = 0; round < ROUNDS; round += 1) {
    times.long.push(await takeHistory(long));
    times.short.push(await takeHistory(short));
    times.plain.push(await timeWriting(records));
    times.block.push(await takeHistory(long, longestBlock));
  }
  await closeUsageData();
  return {
    'history-ratio': median(times.long) / median(times.plain),
    'history-longest-block-ms': Math.max(...times.block),
    'history-growth': median(times.long) / (10 * median(times.short)),
  };
}

Object.assign(globalThis, { measure });
