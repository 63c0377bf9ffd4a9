/*
 * Checks what leaving a tracker deletes on the phone and what it asks of the backend, using the
 * real store and database with a mocked backend. Each case stores some records, sets the opt-in
 * choice in the store, and then calls removeTrackerData directly or lets finishLeaving do what is
 * pending. The later cases hold back the backend's answer to change the user or the choice while a
 * request is under way.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { thingsActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { resetCalculatedData, sendCalculatedData } from '#app/services/backend/iot';
import { storeControl } from '#platform/storeControl';
import { expectLeaving, finishLeaving, removeTrackerData } from './leaveTracker';
import type { DailyRecord, PodTrackerRecord, RawPuffRecord } from './usageCollections';
import { CurrentDbHolder, closeUsageData } from './usageDatabase';
import type { UsageDatabase } from './usageDump';
import { signInWithDevices } from './usageFixture';

// Vitest hoists this above the imports, so leaveTracker gets the mocked functions too.
vi.mock('#app/services/backend/iot', () => ({ sendCalculatedData: vi.fn(), resetCalculatedData: vi.fn() }));

let database: UsageDatabase;

/**
 * Changes the choice in the store only; nothing is removed until a test calls for it.
 */
const choose = (property: string, choice: string) =>
  store.dispatch(thingsActions.setProperty('customer', property, choice));
const insertDay = () =>
  database.daily.put([{ id: '5|3|24|AA', day: 5, month: 3, year: 24, serial: 'AA' } as DailyRecord]);
const insertPod = () =>
  database.podstracker.put([
    { id: '3|2024|pod', uid: 'pod', month: 3, year: 2024, sku: '1' } as PodTrackerRecord,
  ]);
const insertPuffs = (puffs: Record<string, Partial<RawPuffRecord>>) =>
  database.rawpuffs.put(
    Object.entries(puffs).map(([puffId, fields]) => ({ puffId, timestamp: '1', ...fields }) as RawPuffRecord),
  );
const left = async () => ({
  days: await database.daily.all().length,
  pods: await database.podstracker.all().length,
  puffs: database.rawpuffs.all().map(({ puffId }) => puffId),
});

beforeEach(async () => {
  await closeUsageData();
  await storeControl.clearAll();
  await signInWithDevices();
  database = (await CurrentDbHolder.getSync()) as UsageDatabase;
  // The reset also drops one-time answers that an earlier test left unused. Unless a test says
  // otherwise, the backend then answers 200.
  vi.mocked(sendCalculatedData)
    .mockReset()
    .mockResolvedValue([{ status: 200 } as never, null]);
  vi.mocked(resetCalculatedData)
    .mockReset()
    .mockResolvedValue([{ status: 200 } as never, null]);
});

test('what the other tracker has counted stays, and replaces the archive', async () => {
  await insertDay();
  await insertPod();
  // Only the puff that has UAenabled set survives: the one without it goes, and so does the old
  // one that carries neither flag.
  await insertPuffs({
    tracker: { UTenabled: 1, UAenabled: 0 },
    both: { UTenabled: 1, UAenabled: 1 },
    old: {},
  });
  choose('OPT_IN_STATS', 'refused');
  await removeTrackerData('usage');
  expect(await left()).toEqual({ days: 0, pods: 1, puffs: ['both'] });
  // A pod is left, so there is still something to send, and the archive is replaced instead of
  // reset.
  expect(sendCalculatedData).toHaveBeenCalledOnce();
  expect(resetCalculatedData).not.toHaveBeenCalled();
});

// Each row stores records of one tracker only, so removing them empties the history and the
// archive is reset instead of sent.
test.each([
  ['usage', 'OPT_IN_STATS', insertDay],
  ['pods', 'OPT_IN_POD_TRACKER', insertPod],
] as const)('with nothing left to send after "%s", the archive goes', async (tracker, property, insert) => {
  await insert();
  choose(property, 'refused');
  await removeTrackerData(tracker);
  expect(sendCalculatedData).not.toHaveBeenCalled();
  expect(resetCalculatedData).toHaveBeenCalledWith('tenant-7.zip');
  expect(await left()).toEqual({ days: 0, pods: 0, puffs: [] });
});

test('an opt-out on another phone leaves nothing for the next opt-in', async () => {
  await insertDay();
  await insertPod();
  choose('OPT_IN_STATS', 'refused');
  // Neither expectLeaving nor removeTrackerData came before, so the refused choice alone must make
  // this clear the days. The pods, whose choice was not refused, stay.
  await finishLeaving();
  expect(await left()).toMatchObject({ days: 0, pods: 1 });
  expect(sendCalculatedData).not.toHaveBeenCalled();
});

test('an opt-out that the backend does not hear of holds up no other', async () => {
  await insertDay();
  await insertPod();
  await expectLeaving('usage');
  choose('OPT_IN_STATS', 'refused');
  choose('OPT_IN_POD_TRACKER', 'refused');
  // Only the first request fails; the next one gets the default 200 again.
  vi.mocked(resetCalculatedData).mockResolvedValueOnce([{ status: 500 } as never, null]);
  // The failure is still reported, but only after the other tracker's records have gone as well.
  await expect(finishLeaving()).rejects.toThrow('500');
  expect(await left()).toMatchObject({ days: 0, pods: 0 });
});

test('an opt-out that the backend did not hear of is finished later, one that was taken back is not', async () => {
  await insertDay();
  await expectLeaving('usage');
  choose('OPT_IN_STATS', 'refused');
  vi.mocked(resetCalculatedData).mockResolvedValueOnce([{ status: 500 } as never, null]);
  await expect(removeTrackerData('usage')).rejects.toThrow('500');
  // The failed request left the opt-out pending, so this asks the backend a second time.
  await finishLeaving();
  expect(resetCalculatedData).toHaveBeenCalledTimes(2);

  await insertPod();
  // Announced but never followed by a refusal, which is how an opt-out that was taken back looks.
  // Neither call of finishLeaving may then delete the pod or ask the backend.
  await expectLeaving('pods');
  await finishLeaving();
  await finishLeaving();
  expect(resetCalculatedData).toHaveBeenCalledTimes(2);
  expect(await left()).toMatchObject({ pods: 1 });
});

/** What is asked of the backend from here on is answered when the test says so. */
function holdAnswer() {
  let answer = () => {};
  vi.mocked(resetCalculatedData).mockReturnValueOnce(
    new Promise((resolve) => {
      // A promise runs its executor at once, so the answer returned below is already the one that
      // resolves it.
      answer = () => resolve([{ status: 200 } as never, null]);
    }),
  );
  // Wait for this before changing anything: until the request has been made, the change would come
  // too early to test a late answer.
  const isAsked = () => vi.waitFor(() => expect(resetCalculatedData).toHaveBeenCalled());
  return { answer, isAsked };
}

test('an answer that comes after the next person has signed in touches nothing of theirs', async () => {
  await insertDay();
  await expectLeaving('usage');
  await expectLeaving('pods');
  choose('OPT_IN_STATS', 'refused');
  choose('OPT_IN_POD_TRACKER', 'refused');
  const { answer, isAsked } = holdAnswer();
  // Not awaited yet, since it cannot end before the answer. The catch keeps a rejection from
  // failing the test, which looks only at the effects.
  const leaving = finishLeaving().catch(() => undefined);
  await isAsked();

  // The user changes while the first one's request is still open. The new day belongs to the
  // second person and must survive the late answer.
  await closeUsageData();
  await signInWithDevices('8');
  database = (await CurrentDbHolder.getSync()) as UsageDatabase;
  await insertDay();
  // The backend has not told yet what this one has chosen.
  store.dispatch(thingsActions.clearThings());
  answer();
  await leaving;
  expect(await left()).toMatchObject({ days: 1 });
  // Two opt-outs were pending, yet just one request went out: after the change of user the second
  // must not follow.
  expect(vi.mocked(resetCalculatedData).mock.calls).toEqual([['tenant-7.zip']]);

  // The first one's opt-out is finished when they are back, also after one of the second's.
  await signInWithDevices('8');
  await expectLeaving('usage');
  choose('OPT_IN_STATS', 'refused');
  await removeTrackerData('usage');
  // Forgets the calls so far but keeps the default answer, so that the last check counts only what
  // follows.
  vi.mocked(resetCalculatedData).mockClear();
  await closeUsageData();
  await signInWithDevices('7');
  choose('OPT_IN_STATS', 'refused');
  choose('OPT_IN_POD_TRACKER', 'refused');
  await finishLeaving();
  // Both of the first person's opt-outs were still pending, hence two requests for the same
  // archive. The second person's finished opt-out has not cleared them.
  expect(vi.mocked(resetCalculatedData).mock.calls).toEqual([['tenant-7.zip'], ['tenant-7.zip']]);
});

test('an answer that comes after a new opt-in leaves what was counted since', async () => {
  await insertDay();
  choose('OPT_IN_STATS', 'refused');
  choose('OPT_IN_POD_TRACKER', 'refused');
  const { answer, isAsked } = holdAnswer();
  const leaving = removeTrackerData('usage');
  await isAsked();
  // The phone's own records go before the backend answers, so what is inserted from here on is
  // new.
  expect(await left()).toMatchObject({ days: 0 });
  // The new opt-in comes while the request is open. The answer must not set off another deletion,
  // which would take the day counted since.
  choose('OPT_IN_STATS', 'accepted');
  await insertDay();
  answer();
  await leaving;
  expect(await left()).toMatchObject({ days: 1 });
});

test('an opt-out that is answered during a logout, when no choice is known any more, deletes nothing', async () => {
  await insertDay();
  // Leaves no choice at all, which must not be taken for a refusal: the day stays and the archive
  // is not reset.
  store.dispatch(thingsActions.clearThings());
  await removeTrackerData('usage');
  expect(resetCalculatedData).not.toHaveBeenCalled();
  expect(await left()).toMatchObject({ days: 1 });
});
