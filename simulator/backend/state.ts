import type { Thing, ThingProperty } from '#app/foundation/thing';
import type { UserRecord } from '#app/foundation/userSession';

export type StoredThing = Omit<Thing, 'properties'> & { properties: Required<ThingProperty>[] };

export type StoredRule = { id: string; done?: boolean } & Record<string, unknown>;

export type StoredEvent = {
  event_id: string;
  read: boolean;
  hidden: boolean;
  timestamp: string;
  /** Which of the tips it brings; the words are those of the user's present language. */
  tip: string;
};

export type Upload = { blob: string; size: number; at: string };

export type Account = {
  id: string;
  email: string;
  password: string;
  tenantId: string;
  /** False until the link of the activation e-mail was opened. */
  activated: boolean;
  createdAt: string;
  profile: UserRecord;
  vault: { tenantUserId: string; encryptedPin?: string } | null;
  groupId: string;
  things: StoredThing[];
  rules: StoredRule[];
  events: StoredEvent[];
  phones: Record<string, unknown>[];
  settings: Record<string, unknown>;
  enrichments: Record<string, unknown>;
  archives: Record<string, Upload>;
  rawPuffs: (Upload & { records: number })[];
  deviceLogs: (Upload & { records: number })[];
};

export type Mail = {
  to: string;
  kind: 'activation' | 'password';
  secret: string;
  at: string;
};

export type DataExport = {
  id: string;
  accountId: string;
  types: string[];
  from: string;
  to: string;
  asked: number;
  /** Names the finished archive; nobody can guess it. */
  secret: string;
};

export type DocumentData = { date_of_birth: string; family_name: string };

export type DocumentCheck = {
  id: string;
  token: string;
  accountId: string | null;
  asked: number;
  document: DocumentData | null;
  /** What the service makes of the document: "APPROVE" or "REJECT". */
  recommendation?: string;
};

export type BackendState = {
  version: 1;
  lastAccountNumber: number;
  accounts: Account[];
  /** By the hash of their token. */
  sessions: Record<string, { accountId: string; startedAt: string }>;
  mails: Mail[];
  exports: DataExport[];
  documentChecks: DocumentCheck[];
};

export const emptyState = (): BackendState => ({
  version: 1,
  lastAccountNumber: 1000,
  accounts: [],
  sessions: {},
  mails: [],
  exports: [],
  documentChecks: [],
});
