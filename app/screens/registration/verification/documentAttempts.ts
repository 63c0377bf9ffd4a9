import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import type { RegistrationData } from '#app/foundation/store/records';

const DAY_MS = 86_400_000;
const LOCK_OUT_DAYS = 2;

/** Whether another document may be scanned: "afresh" once those who used up their attempts have waited. */
export function documentAttempt(
  { numberOfAttemptsForIDVerification = 0, lastAttemptTimestamp }: RegistrationData,
  limit: number,
  now = Date.now(),
): 'allowed' | 'afresh' | 'lockedOut' {
  if (numberOfAttemptsForIDVerification < limit) return 'allowed';
  if (!lastAttemptTimestamp) return 'afresh';
  return Math.trunc((now - lastAttemptTimestamp) / DAY_MS) >= LOCK_OUT_DAYS ? 'afresh' : 'lockedOut';
}

/** Asked by the scanner's own screen, so that the pause holds whichever way leads there. */
export function beginDocumentAttempt(): boolean {
  const { numberOfAcceptedRetriesForIDVerification: limit } = AgeVerificationHolder.get();
  const attempt = documentAttempt(AgeVerificationHolder.getRegistrationData(), limit);
  if (attempt === 'afresh') AgeVerificationHolder.resetNumberOfAttempts();
  return attempt !== 'lockedOut';
}
