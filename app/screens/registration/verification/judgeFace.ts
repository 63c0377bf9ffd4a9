/*
 * Turns an estimated age into a verdict by testing for a doubtful picture first, then for a clear
 * pass, then for the near misses, with underAge as what remains. With a legal age of 19 and a
 * threshold of 25, an age of 30 is verified at a deviation of 6 and tooClose at 6.1, while 18.9 is
 * underAge.
 */
import type { TenantConfig } from '#app/foundation/tenant';
import type { AgeEstimation } from '#app/services/backend/ageVerification';

type FaceVerdict = 'verified' | 'fake' | 'tooClose' | 'underAge';
type Problem = 'fake_picture' | 'too_close_to_legal_age' | 'standard_deviation';

const USUAL_THRESHOLD = 25;
const LARGEST_DEVIATION = 6;

/** A value that is missing fails every comparison. */
const numberOf = (value: unknown) => Number.parseInt(String(value), 10);

/** What follows from an estimated age, with the reason that analytics gets for every verdict but the good one. */
export function judgeFace(
  { age, antispoofing }: AgeEstimation,
  tenant: Pick<TenantConfig, 'age_legal_threshold' | 'legal_age'>,
): { verdict: FaceVerdict; reason?: Problem } {
  const estimated = age?.age ?? Number.NaN;
  const deviation = age?.st_dev ?? Number.NaN;
  const prediction = antispoofing?.prediction;
  const threshold = numberOf(tenant.age_legal_threshold ?? USUAL_THRESHOLD);
  // If the legal age cannot be read this is false, so an age below the threshold ends as underAge.
  const isNearThreshold = numberOf(tenant.legal_age) <= estimated && estimated < threshold;

  // An undefined prediction passes this check but can never be verified, because that needs
  // 'real'.
  if (prediction === null || prediction === 'fake' || prediction === 'undetermined') {
    return { verdict: 'fake', reason: 'fake_picture' };
  }
  if (estimated >= threshold && deviation <= LARGEST_DEVIATION && prediction === 'real') {
    return { verdict: 'verified' };
  }
  if (isNearThreshold) return { verdict: 'tooClose', reason: 'too_close_to_legal_age' };
  if (estimated >= threshold && deviation > LARGEST_DEVIATION) {
    return { verdict: 'tooClose', reason: 'standard_deviation' };
  }
  return { verdict: 'underAge', reason: 'too_close_to_legal_age' };
}
