/*
 * Exercises downloadFile and the stored asset dates, with the transfer itself replaced. Each
 * request takes its answer from a shared queue, and an empty queue means status 200. Timeouts are
 * faked, so a download that pauses between attempts is awaited through settled, which moves the
 * clock until it ends.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { directories, files, transfer } from '#platform/files';
import { storeControl } from '#platform/storeControl';
import { getAssets, resetAssets, setAssets } from './assetDates';
import { downloadFile, FILE_IS_UP_TO_DATE } from './downloadFile';

const DATE = '2026-01-15T08:00:00.000Z';
const target = `${directories.document}/tutorial/one.mp4`;
const options = { dir: 'tutorial', destFileName: 'one.mp4', lastModifiedDate: DATE };

const answers: (number | Error)[] = [];
/**
 * Writes a body for an error status too, such as 'body of 404', so a test can see whether a bad
 * answer got into the good file.
 */
const requests = vi.spyOn(transfer, 'download').mockImplementation(async (_, path) => {
  const answer = answers.shift() ?? 200;
  if (answer instanceof Error) throw answer;
  await files.writeText(path, `body of ${answer}`);
  return { status: answer };
});

beforeEach(async () => {
  // Only setTimeout is faked; settled needs the real setImmediate.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  answers.length = 0;
  requests.mockClear();
  await storeControl.clearAll();
});

async function settled(download: Promise<string>): Promise<string> {
  let isOpen = true;
  const outcome = download
    .catch((error: Error) => error.message)
    .finally(() => {
      isOpen = false;
    });
  // Timers and real file work take turns, so the clock moves in small steps with a real pause
  // after each; one big jump could come before the next timer is set.
  while (isOpen) {
    await vi.advanceTimersByTimeAsync(500);
    await new Promise((resolve) => setImmediate(resolve));
  }
  return outcome;
}

test('fetches a file once for each date', async () => {
  expect(await settled(downloadFile('http://a/1', options))).toBe(target);
  expect(await settled(downloadFile('http://a/1', options))).toBe(FILE_IS_UP_TO_DATE);
  expect(
    await settled(downloadFile('http://a/1', { ...options, lastModifiedDate: '2026-02-01T00:00:00Z' })),
  ).toBe(target);
  // Without a date there is nothing to compare, so the file is fetched although it is there. Of
  // four calls, only the second makes no request.
  expect(await settled(downloadFile('http://a/1', { ...options, lastModifiedDate: undefined }))).toBe(target);
  expect(requests).toHaveBeenCalledTimes(3);
});

test.each([
  [
    [404, 404, 404],
    '[downloadFile] Failed to download one.mp4: [downloadFile] Failed after 3 attempts: HTTP 404 for http://a/1',
  ],
  [
    [new Error('offline'), new Error('offline'), new Error('offline')],
    '[downloadFile] Failed to download one.mp4: offline',
  ],
  [[new Error('offline'), 503, 200], target],
])('after the answers %j it tells the outcome and keeps a good file', async (given, expected) => {
  // The old file has no stored date, so it does not count as up to date; its text shows later
  // whether a failure left it alone.
  await files.writeText(target, 'old');
  answers.push(...given);
  expect(await settled(downloadFile('http://a/1', options))).toBe(expected);
  expect(requests).toHaveBeenCalledTimes(3);
  expect(await files.readText(target)).toBe(expected === target ? 'body of 200' : 'old');
  // The date is stored under the file's name, and only after a success; a failed file must not
  // look up to date at the next call.
  expect(Object.keys((await getAssets())[0] ?? {})).toEqual(expected === target ? ['one.mp4'] : []);
  expect(await files.exists(directories.temporary)).toBe(false);
});

test.each([
  ['', 'one.mp4', 'dir'],
  ['../databases', 'one.mp4', 'dir'],
  ['a/./b', 'one.mp4', 'dir'],
  ['a', '', 'destFileName'],
  ['a', '..\\one.mp4', 'destFileName'],
  ['a', '../one.mp4', 'destFileName'],
])('refuses the folder %j with the name %j', async (dir, destFileName, property) => {
  const failure = `[downloadFile] invalid ${property} property!`;
  // The refusal comes before any request or timer, so settled is not needed here.
  await expect(downloadFile('http://a/1', { dir, destFileName })).rejects.toThrow(failure);
  expect(requests).not.toHaveBeenCalled();
});

test('overlapping dates are all kept', async () => {
  expect(await getAssets()).toEqual([null, null]);
  const names = Array.from({ length: 30 }, (_, index) => `file${index}`);
  // Every call reads the whole map and writes it back; if they did not wait for one another,
  // entries would be lost.
  await Promise.all(names.map((name) => setAssets({ [name]: DATE })));
  // A Date becomes ISO text when the map is turned into JSON, and the newer value replaces the one
  // stored for file0.
  await setAssets({ file0: new Date(0) });
  const [dates] = await getAssets();
  expect(Object.keys(dates ?? {}).sort()).toEqual([...names].sort());
  expect(dates?.file0).toBe('1970-01-01T00:00:00.000Z');
  await resetAssets();
  expect(await getAssets()).toEqual([null, null]);
});
