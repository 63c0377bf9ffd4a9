/*
 * Exercises createEmailCheck against a mocked backend, error reporter and failure prompt. Each
 * test starts its own check, while the mocks and the last verdict are shared between tests. The
 * cases cover the accepted forms, the sharing of look-ups, and answers that come late or fail.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { ResultPair } from '#app/foundation/resultPair';
import { createEmailCheck, type EmailVerdict, isAccepted } from './emailCheck';

const checkEmail = vi.fn<(email: string) => Promise<ResultPair<{ exists?: boolean }>>>();
const reportError = vi.fn();
const showFailure = vi.fn();
let verdict: EmailVerdict;

const start = () =>
  createEmailCheck({
    checkEmail,
    reportError,
    showFailure,
    onVerdict: (next) => {
      verdict = next;
    },
  });

beforeEach(() => {
  vi.resetAllMocks();
  // Resetting also drops mocked results, so the default answer, an address without an account, is
  // set again for each test.
  checkEmail.mockResolvedValue([{ exists: false }, null]);
});

it.each([
  [' anna@dozizu.example ', true],
  ['"anna winter"@dozizu.example', true],
  ['anna@[300.1.1.1]', true],
  ['anna@dozizu.e', false],
  ['anna.@dozizu.example', false],
  ['anna@dozizu', false],
  ['', false],
])('%j has the form of an address: %s', async (text, isRight) => {
  expect(isAccepted(await start().decide(text))).toBe(isRight);
  // A wrong form never reaches the backend; a right one arrives there trimmed.
  expect(checkEmail.mock.calls).toEqual(isRight ? [[text.trim()]] : []);
});

it('says nothing before the first check, and asks once for each text', async () => {
  const check = start();
  check.follow('a');
  expect(reportError).not.toHaveBeenCalled();
  // The second call joins the running look-up and the third reuses the finished one.
  await Promise.all([check.decide('a@b.cd'), check.decide('a@b.cd')]);
  await check.decide('a@b.cd');
  expect(checkEmail).toHaveBeenCalledOnce();
});

it('never stays busy: not with a text that has changed, nor after a failure, which can be tried again', async () => {
  const check = start();
  let answer: (pair: ResultPair<{ exists?: boolean }>) => void = () => undefined;
  // Holds the answer back so that the text can change while the look-up runs.
  checkEmail.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const first = check.decide('a@b.cd');
  expect(verdict.loading).toBe(true);
  check.follow('a@b.c');
  expect(verdict).toEqual({ loading: false, isValid: false });
  // This late answer belongs to the old text and must leave the verdict alone.
  answer([{ exists: false }, null]);
  expect(isAccepted(await first)).toBe(false);
  expect(verdict).toEqual({ loading: false, isValid: false });

  checkEmail.mockResolvedValueOnce([null, new Error('offline')]);
  expect(isAccepted(await check.decide('c@d.ef'))).toBe(false);
  expect(verdict).toEqual({ loading: false });
  expect(showFailure).toHaveBeenCalledOnce();
  // The failed look-up isn't reused: the same text is asked again and gets the default answer.
  expect(isAccepted(await check.decide('c@d.ef'))).toBe(true);
});
