import { secureRecord } from '#app/foundation/secureRecord';
import { CRMEnrichmentKeys } from './crmEnrichmentKeys';

const { MARKETING_EMAIL_OPT_IN, MARKETING_NOTIFICATIONS_OPT_IN, MARKETING_SMS_OPT_IN } = CRMEnrichmentKeys;

const consentNames = [
  MARKETING_EMAIL_OPT_IN,
  MARKETING_NOTIFICATIONS_OPT_IN,
  MARKETING_SMS_OPT_IN,
  'usage_tracker_feature_opt_in',
] as const;

type ConsentName = (typeof consentNames)[number];
/** One without a value was never given or refused. */
export type Consents = Partial<Record<ConsentName, boolean>>;

const isConsent = (name: string): name is ConsentName => consentNames.some((known) => known === name);

/** What the CRM was last told of the signed-in user's consents. */
const record = secureRecord<Consents>('@ToldConsents');

export const { get: getToldConsents, reset: forgetToldConsents } = record;

export async function noteTold(name: string, value: unknown): Promise<void> {
  if (isConsent(name) && typeof value === 'boolean') await record.set({ [name]: value });
}
