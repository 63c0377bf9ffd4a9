/*
 * Drives createDataExport with fake timers and hand-held promises. The three stub services read
 * variables that a test may change before it calls start or save, and status questions wait in a
 * list until the test answers them. Phases are gathered as short strings, so a test compares the
 * whole sequence, including the absence of further phases.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { ResultPair } from '#app/foundation/resultPair';
import { createDataExport, type ExportPhase, type ExportServices } from './dataExport';

/**
 * Derived from the service's own signature, so the stub's answers follow any change to it.
 */
type StatusAnswer = Awaited<ReturnType<ExportServices<string>['askStatus']>>;

const ready = { status: 'COMPLETED', downloadUrl: 'https://files/1.zip' };
/**
 * With never as its value type the pair fits the answer of both request and askStatus.
 */
const failure: ResultPair<never> = [null, new Error('offline')];

/** The questions about a status that still wait for their answer. */
let questions: ((answer: StatusAnswer) => void)[];
let phases: string[];
let fileStatus: number;
let accepted: Awaited<ReturnType<ExportServices<string>['request']>>;

/**
 * Fields that a phase lacks give false and are filtered out: a failed phase becomes 'failed
 * SERVER', an idle one just 'idle'.
 */
const describePhase = (phase: ExportPhase) =>
  [phase.name, 'error' in phase && phase.error, 'downloadUrl' in phase && phase.downloadUrl]
    .filter(Boolean)
    .join(' ');

const create = () =>
  createDataExport<string>(
    {
      request: async () => accepted,
      // Keeps the resolver instead of answering, so a test can answer late or out of order.
      askStatus: () => new Promise((resolve) => questions.push(resolve)),
      save: async () => ({ status: fileStatus }),
    },
    (phase) => phases.push(describePhase(phase)),
  );

/**
 * As long as the pause between two questions, so one tick brings one question from a running
 * export.
 */
const tick = () => vi.advanceTimersByTimeAsync(5000);
/**
 * Advancing by 0 ms lets the waiting poll run on before the test looks at the phases.
 */
const answer = async (question: number, data: object | undefined) => {
  questions[question]?.([{ data }, null]);
  await vi.advanceTimersByTimeAsync(0);
};

// The clock must be faked before start sets its interval.
beforeEach(() => {
  vi.useFakeTimers();
  questions = [];
  phases = [];
  fileStatus = 200;
  accepted = [{ data: { requestId: '1', status: 'PROCESSING' } }, null];
});
afterEach(() => {
  vi.useRealTimers();
});

// Neither PROCESSING nor an unknown status ends the polling. The tick after the third answer shows
// that COMPLETED did.
test('asks until the archive is ready, and saves it', async () => {
  const dataExport = create();
  await dataExport.start('body');
  for (const status of ['PROCESSING', 'SOMETHING_NEW']) {
    await tick();
    await answer(questions.length - 1, { status });
  }
  await tick();
  await answer(2, ready);
  await tick();
  expect(questions).toHaveLength(3);
  await dataExport.save(ready.downloadUrl, 'my.zip');
  expect(phases).toEqual(['preparing', 'ready https://files/1.zip', 'saving', 'saved']);
});

test.each([
  ['FAILED', 'failed SERVER'],
  ['EMPTY', 'failed DOWNLOAD'],
])('ends with the status %s', async (status, expected) => {
  await create().start('body');
  await tick();
  await answer(0, { status });
  await tick();
  expect(phases).toEqual(['preparing', expected]);
  expect(questions).toHaveLength(1);
});

test.each([
  ['fails', failure],
  ['is empty', [null, null] as ResultPair<never>],
  ['is refused', [{ data: { status: 'FAILED' } }, null] as typeof accepted],
])('a request that %s starts no questions', async (_, given) => {
  accepted = given;
  await create().start('body');
  await tick();
  expect(phases).toEqual(['preparing', 'failed SERVER']);
  expect(questions).toHaveLength(0);
});

// Question 0 is answered after question 1 has ended the run. Question 2 belongs to the second run,
// which reset has ended before the third starts.
test('late answers change nothing, neither of this run nor of an earlier one', async () => {
  const dataExport = create();
  await dataExport.start('first');
  await tick();
  await tick();
  await answer(1, ready);
  questions[0]?.(failure);
  await vi.advanceTimersByTimeAsync(0);
  expect(phases).toEqual(['preparing', 'ready https://files/1.zip']);

  await dataExport.start('second');
  await tick();
  dataExport.reset();
  await dataExport.start('third');
  questions[2]?.(failure);
  await answer(2, ready);
  expect(phases.slice(2)).toEqual(['preparing', 'idle', 'preparing']);
});

test('a file that is not there is no file, and one that comes after the end is not told of', async () => {
  const dataExport = create();
  fileStatus = 404;
  await dataExport.save('https://files/1.zip', 'my.zip');
  expect(phases).toEqual(['saving', 'failed SERVER']);
  // Not awaited yet: end() has to abort the run while the file is still on its way.
  const saving = dataExport.save('https://files/1.zip', 'my.zip');
  dataExport.end();
  await saving;
  expect(phases.slice(2)).toEqual(['saving']);
});
