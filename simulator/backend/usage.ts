/*
 * Takes in usage data from a signed-in client, keeps the bytes as blobs with small entries on the
 * account, and gives the data back as archives or as an export. Raw batches stay whole in the blob
 * store, while the account's lists hold where each one lies, its size, arrival time and record
 * count. An export takes three kinds of call: a POST notes the wish with a secret, GETs poll it,
 * and a download under that secret builds the zip afresh from the account as it is then. Uploaded
 * archives run apart from this, as opaque bytes kept by name.
 */
import { randomUUID } from 'node:crypto';
import { strToU8, zipSync } from 'fflate';
import { userRecordOf } from './accounts';
import { type Call, jsonFields, jsonList, now, ok, Refusal, type Route, signedIn, zip } from './call';
import type { Account, DataExport, Upload } from './state';
import { newSecret, type Store } from './store';

/**
 * One to 200 letters, digits, `_` or `-` may stand before the ending, since the name becomes a key
 * of `account.archives`: `week-12.zip` passes, `a.b.zip` and `.zip` do not.
 */
const ARCHIVE = /^[\w-]{1,200}\.zip$/;
const LARGEST_ARCHIVE = 50_000_000;
const LARGEST_BATCH = 5_000_000;

const archiveNameOf = ({ params }: Call) => {
  if (!ARCHIVE.test(params.file ?? '')) throw new Refusal(400, 'That is no archive name.');
  return params.file ?? '';
};

/**
 * The blob holds the body as it came, and recordsOf parses it again later. The entry is pushed
 * after the write has finished, so a failed write leaves no entry that points nowhere.
 */
async function keepRecords(call: Call, list: 'rawPuffs' | 'deviceLogs') {
  const account = signedIn(call);
  const records = jsonList(call).length;
  const blob = await call.store.blobs.write(call.body);
  account[list].push({ blob, size: call.body.length, at: now(), records });
  return ok();
}

/** Every record of one kind that the account has sent, in the order of arrival. */
export async function recordsOf(store: Store, account: Account, list: 'rawPuffs' | 'deviceLogs') {
  // Promise.all keeps the order of the list whichever read ends first; one failed read fails the
  // whole call.
  const batches = await Promise.all(account[list].map(({ blob }) => store.blobs.read(blob)));
  return batches.flatMap((bytes) => JSON.parse(bytes.toString('utf8')) as Record<string, unknown>[]);
}

const EXPORT_TYPES = ['USER', 'USAGE', 'DEVICE'];
const EXPORT_DATE = /^\d{2}\/\d{2}\/\d{4}$/;

/**
 * Gives midnight UTC in milliseconds. Date.UTC counts months from 0, hence the 1 taken off:
 * `05/03/2024` is 5 March, 1709596800000.
 */
const epochOf = (date: string) => {
  const [day, month, year] = date.split('/').map(Number);
  return Date.UTC(year ?? 0, (month ?? 1) - 1, day ?? 1);
};

/**
 * USAGE and DEVICE add a file only when there is something to put in it, so an empty result means
 * that nothing was found; USER adds one in any case. The dates narrow the usage records alone.
 */
async function collectExport(
  store: Store,
  account: Account,
  wanted: Pick<DataExport, 'types' | 'from' | 'to'>,
) {
  const inRange = (seconds: unknown) => {
    // Timestamps are in seconds, the bounds in milliseconds. A record without a timestamp gives
    // NaN, fails both comparisons and is left out.
    const time = Number(seconds) * 1000;
    // The last day counts in full: from and to both `05/03/2024` cover 1709596800 up to, but not
    // including, 1709683200 seconds.
    return time >= epochOf(wanted.from) && time < epochOf(wanted.to) + 86_400_000;
  };
  const files: Record<string, unknown> = {};
  if (wanted.types.includes('USER')) {
    files['account.json'] = { ...userRecordOf(account), settings: account.settings };
  }
  if (wanted.types.includes('USAGE')) {
    const puffs = (await recordsOf(store, account, 'rawPuffs')).filter(({ timestamp }) => inRange(timestamp));
    if (puffs.length > 0) files['usage.json'] = puffs;
  }
  if (wanted.types.includes('DEVICE')) {
    const devices = account.things.filter(({ vendor }) => vendor === 'QELO_DEVICE');
    if (devices.length > 0) files['devices.json'] = devices;
  }
  return files;
}

export async function exportArchive(
  store: Store,
  account: Account,
  wanted: Pick<DataExport, 'types' | 'from' | 'to'>,
) {
  const files = await collectExport(store, account, wanted);
  return zip(
    zipSync(
      Object.fromEntries(
        Object.entries(files).map(([name, content]) => [name, strToU8(JSON.stringify(content, null, 2))]),
      ),
    ),
  );
}

export const usageRoutes: Route[] = [
  {
    method: 'POST',
    path: '/v1.0/usage-tracker/raw-data',
    limit: LARGEST_BATCH,
    handle: (call) => keepRecords(call, 'rawPuffs'),
  },
  {
    method: 'POST',
    path: '/v1.0/event-data',
    limit: LARGEST_BATCH,
    handle: (call) => keepRecords(call, 'deviceLogs'),
  },
  {
    method: 'PUT',
    path: '/v1.0/usage-tracker/calculated-data/:file',
    limit: LARGEST_ARCHIVE,
    handle: async (call) => {
      const account = signedIn(call);
      const name = archiveNameOf(call);
      // Refused before anything is written, so an archive already kept under this name stays.
      if (call.body.length === 0) throw new Refusal(400, 'The archive is empty.');
      const upload: Upload = {
        blob: await call.store.blobs.write(call.body),
        size: call.body.length,
        at: now(),
      };
      // Taken before the entry is overwritten; afterwards nothing on the account names the old
      // blob.
      const replaced = account.archives[name];
      account.archives[name] = upload;
      // The old bytes go only once the new ones are on record.
      await call.store.save();
      if (replaced) await call.store.blobs.remove(replaced.blob);
      return ok();
    },
  },
  {
    method: 'GET',
    path: '/v1.0/usage-tracker/calculated-data/:file',
    handle: async (call) => {
      const archive = signedIn(call).archives[archiveNameOf(call)];
      if (!archive) throw new Refusal(404, 'There is no archive.');
      return zip(await call.store.blobs.read(archive.blob));
    },
  },
  {
    method: 'DELETE',
    path: '/v1.0/usage-tracker/calculated-data/:file',
    handle: async (call) => {
      const account = signedIn(call);
      const name = archiveNameOf(call);
      const archive = account.archives[name];
      if (!archive) throw new Refusal(404, 'There is no archive.');
      delete account.archives[name];
      // The entry's removal is saved before the bytes go, so the saved state does not point at a
      // missing blob.
      await call.store.save();
      await call.store.blobs.remove(archive.blob);
      return ok();
    },
  },
  {
    method: 'POST',
    path: '/v1.0/data-export',
    handle: (call) => {
      const account = signedIn(call);
      const { exportTypes, startDate, endDate } = jsonFields(call);
      const types = Array.isArray(exportTypes) ? exportTypes.map(String) : [];
      // `every` is true for an empty list, so emptiness needs its own test; it also catches a
      // value that was no array.
      if (types.length === 0 || !types.every((type) => EXPORT_TYPES.includes(type))) {
        throw new Refusal(400, '"exportTypes" must name what to export.');
      }
      if (!EXPORT_DATE.test(String(startDate)) || !EXPORT_DATE.test(String(endDate))) {
        throw new Refusal(400, 'The dates must be written as DD/MM/YYYY.');
      }
      const wanted: DataExport = {
        id: randomUUID(),
        accountId: account.id,
        types,
        from: String(startDate),
        to: String(endDate),
        asked: 0,
        secret: newSecret(),
      };
      // The 50 latest exports of all accounts together are kept; one that drops out answers 404
      // from then on.
      call.store.state.exports = [...call.store.state.exports, wanted].slice(-50);
      return ok({ requestId: wanted.id, status: 'PROCESSING' });
    },
  },
  {
    method: 'GET',
    path: '/v1.0/data-export/:id',
    handle: async (call) => {
      const account = signedIn(call);
      const wanted = call.store.state.exports.find(
        ({ id, accountId }) => id === call.params.id && accountId === account.id,
      );
      if (!wanted) throw new Refusal(404, 'Unknown export.');
      wanted.asked += 1;
      await call.store.save();
      // The count was raised just above, so the first two polls answer PROCESSING and the third is
      // the first to look at the data.
      if (wanted.asked <= 2) return ok({ status: 'PROCESSING' });
      const files = await collectExport(call.store, account, wanted);
      if (Object.keys(files).length === 0) return ok({ status: 'EMPTY' });
      return ok({ status: 'COMPLETED', downloadUrl: `${call.origin}/exports/${wanted.secret}.zip` });
    },
  },
  {
    method: 'GET',
    path: '/exports/:file',
    // No session is asked for here: the secret in the file name finds the export, and the export
    // names the account.
    handle: async ({ params, store }) => {
      const wanted = store.state.exports.find(({ secret }) => `${secret}.zip` === params.file);
      const account = store.state.accounts.find(({ id }) => id === wanted?.accountId);
      if (!wanted || !account) throw new Refusal(404, 'This download is gone.');
      return exportArchive(store, account, wanted);
    },
  },
];
