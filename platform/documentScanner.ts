import { createEmitter } from './emitter';
import { createPhoneSwitch } from './phoneSwitch';
import { buildSettings } from './settings';

/** What can be read on the document. */
export type DocumentHolder = { family_name: string; date_of_birth: string };

export type DocumentOutcome = 'approved' | 'refused' | 'otherPerson' | 'givenUp' | 'brokenOff';

export const GIVEN_UP = 1000;
const BROKEN_OFF = 2000;
const NOT_SENT = 3000;

type ScanSession = {
  id: string;
  token: string;
  onSuccess: (result: object) => void;
  onError: (code: number) => void;
};

const somebodyElse: DocumentHolder = { family_name: 'Silver', date_of_birth: '1971-02-03' };

const changes = createEmitter<[]>();
let session: ScanSession | null = null;
let readHolder: () => DocumentHolder | null = () => null;

function open(next: ScanSession | null) {
  session = next;
  changes.emit();
}

/** Closes the scanner's screen before anybody hears of the end, so that the app is in front again. */
function end(ended: ScanSession, report: () => void) {
  if (session !== ended) return;
  open(null);
  report();
}

/** Without a holder the service takes the document for that of the customer it was asked about. */
async function send({ id, token }: ScanSession, outcome: DocumentOutcome) {
  const holder = outcome === 'otherPerson' ? somebodyElse : readHolder();
  const answer = await fetch(`${buildSettings.BASE_URL}/document-scan/${encodeURIComponent(id)}`, {
    method: 'PUT',
    headers: { Authorization: token, 'Content-Type': 'application/json' },
    body: JSON.stringify({ recommendation: outcome === 'refused' ? 'REJECT' : 'APPROVE', holder }),
  });
  if (!answer.ok) throw new Error('The document was not accepted.');
}

/** The verification service's own scanner, which covers the app until the document is there or an error code is. */
export const RNYotiDocScan = {
  startSession(
    id: string,
    token: string,
    onSuccess: ScanSession['onSuccess'],
    onError: ScanSession['onError'],
  ): void {
    open({ id, token, onSuccess, onError });
  },
};

export const documentOutcome = createPhoneSwitch<DocumentOutcome>('documentOutcome', 'approved');

export const documentScannerControl = {
  session: () => session,
  subscribe: changes.subscribe,
  /** Gives the scanner a document to read. */
  setHolder(read: () => DocumentHolder | null): void {
    readHolder = read;
  },
  async takePicture(): Promise<void> {
    const current = session;
    if (!current) return;
    const outcome = documentOutcome.get();
    if (outcome === 'givenUp') return end(current, () => current.onError(GIVEN_UP));
    if (outcome === 'brokenOff') return end(current, () => current.onError(BROKEN_OFF));
    try {
      await send(current, outcome);
    } catch {
      return end(current, () => current.onError(NOT_SENT));
    }
    end(current, () => current.onSuccess({}));
  },
  giveUp(): void {
    const current = session;
    if (current) end(current, () => current.onError(GIVEN_UP));
  },
};
