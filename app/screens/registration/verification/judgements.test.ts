/*
 * Checks three decisions without any screen: what an estimated age proves, what a scanned document
 * proves, and when another document may be scanned. Hand-built backend answers go straight into
 * judgeFace and judgeDocument, with the clock faked where the age depends on the day. The pause
 * between documents is tested twice, as plain arithmetic and through the shared
 * AgeVerificationHolder, whose count builds up from step to step.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import type { AgeEstimation, DocumentScanResult } from '#app/services/backend/ageVerification';
import { beginDocumentAttempt, documentAttempt } from './documentAttempts';
import { judgeDocument } from './judgeDocument';
import { judgeFace } from './judgeFace';

describe('an estimated age', () => {
  // One limit is a string and the other a number, so both forms pass through the parsing in
  // judgeFace.
  const market = { legal_age: '19', age_legal_threshold: 25 };
  const face = (age?: number, st_dev?: number, prediction: string | null | undefined = 'real') =>
    ({ age: { age, st_dev }, antispoofing: { prediction } }) as AgeEstimation;

  // A missing deviation becomes NaN, which is neither at most 6 nor above 6, so an age of 30
  // misses both branches and ends as underAge.
  it.each([
    ['well above the threshold', face(30, 6), market, 'verified', undefined],
    ['at the threshold of a market that names none', face(25, 1), {}, 'verified', undefined],
    ['too uncertain', face(30, 6.1), market, 'tooClose', 'standard_deviation'],
    ['without its deviation', face(30), market, 'underAge', 'too_close_to_legal_age'],
    ['legal, but near the threshold', face(19, 1), market, 'tooClose', 'too_close_to_legal_age'],
    ['below the legal age', face(18.9, 1), market, 'underAge', 'too_close_to_legal_age'],
    ['that is missing', face(undefined, 1), market, 'underAge', 'too_close_to_legal_age'],
    ['of a picture', face(40, 1, 'fake'), market, 'fake', 'fake_picture'],
    ['of what may be a picture', face(40, 1, 'undetermined'), market, 'fake', 'fake_picture'],
    ['of what nobody can tell', face(40, 1, null), market, 'fake', 'fake_picture'],
  ])('%s', (_, answer, tenant, verdict, reason) => {
    // toEqual ignores undefined properties, so a verified answer without a reason matches too.
    expect(judgeFace(answer, tenant)).toEqual({ verdict, reason });
  });

  it('never proves anything when nobody says that the face is real', () => {
    // Passing undefined to face would bring back its default 'real', so the whole antispoofing
    // part is taken out instead. An age of 40 with a deviation of 1 would otherwise pass.
    const { antispoofing: _, ...answer } = face(40, 1);
    expect(judgeFace(answer, market).verdict).toBe('underAge');
  });
});

describe('a checked document', () => {
  const applicant = { lastName: 'smith', dateOfBirth: '2005/06/15' };
  const read = { date_of_birth: '2005-06-15', family_name: ' Smith ' };
  const approved = [{ report: { recommendation: { value: 'APPROVE' } } }];
  const result = (media: unknown, checks: unknown = approved) =>
    ({ checks, document_media_content: media }) as DocumentScanResult;

  beforeEach(() => {
    // Months count from zero, so this is 15 June 2024, the nineteenth birthday of the applicant
    // and thus the first day on which 19 is reached.
    vi.useFakeTimers({ now: new Date(2024, 5, 15, 8) });
  });
  afterEach(() => {
    vi.useRealTimers();
  });

  // An empty list of checks holds no refusal and therefore passes, and empty media entries are
  // skipped until one has content.
  it.each([
    ['whose first entry is empty', result([{}, read])],
    ['without any particular check', result([read], [])],
    ['that writes the name its own way', result([{ ...read, family_name: 'SMÏTH' }])],
  ])('proves the age: %s', (_, answer) => {
    expect(judgeDocument(answer, applicant, 19)).toEqual({ isVerified: true });
  });

  // A check without a value counts as refused, which is why its error is undefined. The birthday
  // one day earlier still gives an age of 19, so that row fails on the comparison with the
  // applicant and not on the age.
  it.each([
    ['refused', result([read], [...approved, { report: { recommendation: { value: 'REJECT' } } }]), 'REJECT'],
    ['without a verdict', result([read], [{ report: {} }]), undefined],
    ['without content', result(undefined), ''],
    ['with empty content', result([{}, {}]), 'MISSING_MEDIA'],
    ['of somebody else', result([{ ...read, family_name: 'Silver' }]), 'DATA_MISMATCH'],
    ['without a name', result([{ date_of_birth: read.date_of_birth }]), 'DATA_MISMATCH'],
    ['with another birthday', result([{ ...read, date_of_birth: '2005-06-14' }]), 'DATA_MISMATCH'],
  ])('proves nothing: %s', (_, answer, error) => {
    expect(judgeDocument(answer, applicant, 19)).toEqual({ isVerified: false, error });
  });

  it('proves nothing on the day before the birthday', () => {
    vi.setSystemTime(new Date(2024, 5, 14, 23));
    expect(judgeDocument(result([read]), applicant, 19).isVerified).toBe(false);
  });

  it('proves nothing for an applicant of whom nothing is known', () => {
    // Data missing on both sides must not pass as a match.
    const blank = { date_of_birth: '', family_name: '' };
    expect(judgeDocument(result([blank]), {}, 19).isVerified).toBe(false);
  });

  // Local midnight written in UTC may name the day before: two hours ahead of UTC it reads
  // 2005-06-14T22:00:00.000Z, and birthDay has to bring it back to 15 June.
  const midnight = new Date(2005, 5, 15).toISOString();
  it.each(['2005-06-15', '2005-06-15T00:00:00.000Z', midnight, '15.06.2005', '15/06/2005'])(
    'knows the customer born on %s',
    (dateOfBirth) => {
      expect(judgeDocument(result([read]), { ...applicant, dateOfBirth }, 19).isVerified).toBe(true);
    },
  );
});

// The limit is 3, so two documents leave one more. Whole days are counted: 47 hours make one day
// and still lock out, 48 make two and open again, and without a timestamp there is nothing to wait
// for.
it.each([
  [2, 0, 'allowed'],
  [3, 47, 'lockedOut'],
  [3, 48, 'afresh'],
  [3, null, 'afresh'],
])('after %i documents, the last one %s hours ago, another one is %s', (count, hours, answer) => {
  const now = Date.now();
  const registration = {
    numberOfAttemptsForIDVerification: count,
    lastAttemptTimestamp: hours === null ? null : now - hours * 3_600_000,
  };
  expect(documentAttempt(registration, 3, now)).toBe(answer);
});

it('the pause after too many documents outlasts another e-mail address and another market', () => {
  const ontario = { tenantId: 'on', country_iso: 'CA', supported_services: ['ONBOARDING_AV_YOTI'] };
  AgeVerificationHolder.set(ontario);
  for (let attempt = 0; attempt < 3; attempt += 1) {
    expect(beginDocumentAttempt()).toBe(true);
    // beginDocumentAttempt only asks and does not count, so the loop has to raise the number
    // itself.
    AgeVerificationHolder.increaseNumberOfAttemptsForIDVerification();
  }
  expect(beginDocumentAttempt()).toBe(false);
  AgeVerificationHolder.resetConfig(ontario);
  AgeVerificationHolder.set({ ...ontario, tenantId: 'qc' });
  expect(beginDocumentAttempt()).toBe(false);

  // The faked clock starts two full days after the last attempt, so the answer is "afresh" and the
  // count is reset.
  vi.useFakeTimers({ now: Date.now() + 48 * 3_600_000 });
  expect(beginDocumentAttempt()).toBe(true);
  vi.useRealTimers();
});
