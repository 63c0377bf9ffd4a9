/*
 * Simulates the estimate of an age from a face and the check of an identity document. The face
 * route keeps nothing and answers from a fixed table. A document check is an entry in
 * `state.documentChecks` that its calls share: creating it hands out an id and a token, the
 * scanner's PUT files what it read under that token, and the result route looks it up by the id. A
 * result can also be had without a scan, from the profile of the customer who started the check.
 */
import { randomUUID } from 'node:crypto';
import {
  type Call,
  type Fields,
  headerOf,
  isFields,
  json,
  jsonFields,
  Refusal,
  type Route,
  textOf,
} from './call';
import type { Account, DocumentCheck, DocumentData } from './state';
import { newSecret } from './store';

/** What the face service answers, by what the simulated camera sees. */
const faces: Readonly<Record<string, object>> = {
  adult: { age: { age: 34, st_dev: 2.8 }, antispoofing: { prediction: 'real' } },
  'young-adult': { age: { age: 22, st_dev: 3.1 }, antispoofing: { prediction: 'real' } },
  uncertain: { age: { age: 30, st_dev: 8.4 }, antispoofing: { prediction: 'real' } },
  minor: { age: { age: 16, st_dev: 2.2 }, antispoofing: { prediction: 'real' } },
  photo: { age: { age: 34, st_dev: 2.8 }, antispoofing: { prediction: 'fake' } },
  blurred: { error_code: 'FACE_NOT_FOUND' },
};

const LARGEST_PICTURE = 12_000_000;

/** Sign-ups are verified before there is an account, so these calls need no session. */
const customerOf = (call: Call) =>
  call.store.state.accounts.find(({ id }) => id === headerOf(call, 'x-customer-id'));

function checkOf(call: Call, id: string) {
  const check = call.store.state.documentChecks.find((each) => each.id === id);
  if (!check) throw new Refusal(404, 'Unknown session.');
  return check;
}

const readHolder = (holder: Fields): DocumentData => ({
  date_of_birth: textOf(holder, 'date_of_birth'),
  family_name: textOf(holder, 'family_name'),
});

/** A customer who shows a document of no particular person shows the own one. */
const documentOf = (check: DocumentCheck, account?: Account): DocumentData | null =>
  check.document ??
  (account
    ? {
        date_of_birth: String(account.profile.dateOfBirth ?? '').replaceAll('/', '-'),
        family_name: account.profile.lastName ?? '',
      }
    : null);

export const verificationRoutes: Route[] = [
  {
    method: 'POST',
    path: '/v1.0/yoti/age-estimation',
    limit: LARGEST_PICTURE,
    handle: (call) => {
      const picture = textOf(jsonFields(call), 'img', LARGEST_PICTURE);
      // The simulated camera writes into its picture whom it sees: "face:minor".
      const seen = /^face:([a-z-]+)$/.exec(picture)?.[1] ?? 'adult';
      // A picture without the mark counts as `adult`; a mark that the table lacks, such as
      // `face:robot`, is answered like `blurred`.
      return json(faces[seen] ?? faces.blurred);
    },
  },
  {
    method: 'POST',
    path: '/v1.0/yoti/create-session',
    handle: (call) => {
      // An unknown customer is no error: the account id is null, and then only a scanned holder
      // can give a result other than NOT_AVAILABLE.
      const check = {
        id: randomUUID(),
        token: newSecret(),
        accountId: customerOf(call)?.id ?? null,
        asked: 0,
        document: null,
      };
      const { state } = call.store;
      // Beyond 50 checks the oldest drop out, and their ids answer 404.
      state.documentChecks = [...state.documentChecks, check].slice(-50);
      return json({ session_id: check.id, token: check.token });
    },
  },
  {
    // The simulated scanner hands over what it read from the document.
    method: 'PUT',
    path: '/document-scan/:id',
    handle: (call) => {
      const check = checkOf(call, call.params.id ?? '');
      if (headerOf(call, 'authorization') !== check.token) throw new Refusal(403, 'The scan token is wrong.');
      const { holder, ...fields } = jsonFields(call);
      check.recommendation = textOf(fields, 'recommendation');
      // A scan without a holder also clears what an earlier scan left, so that the result falls
      // back to the customer's profile.
      check.document = isFields(holder) ? readHolder(holder) : null;
      return json({});
    },
  },
  {
    method: 'GET',
    path: '/v1.0/yoti/identity-verification-result',
    handle: async (call) => {
      const check = checkOf(call, headerOf(call, 'session_id'));
      check.asked += 1;
      await call.store.save();
      // The first poll answers with an empty object, whether or not a scan has arrived; the second
      // is the first to carry a result.
      if (check.asked === 1) return json({});
      const { accounts } = call.store.state;
      // The scanned holder goes before the profile, whose date changes its separators:
      // `05/03/1990` becomes `05-03-1990`.
      const read = documentOf(
        check,
        accounts.find(({ id }) => id === check.accountId),
      );
      // Without a document the recommendation is ignored. With one, a check that was never scanned
      // counts as APPROVE.
      const value = read ? (check.recommendation ?? 'APPROVE') : 'NOT_AVAILABLE';
      // The holder's data comes second in the list, after an empty object; without a document the
      // list is empty.
      return json({
        checks: [{ report: { recommendation: { value } } }],
        document_media_content: read ? [{}, read] : [],
      });
    },
  },
];
