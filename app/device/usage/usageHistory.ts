import { Mutex } from 'async-mutex';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { missingHistory } from '#app/foundation/markers';
import { devicesActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { ThingValues } from '#app/foundation/thingValues';
import { getUser, hasOpenedVault, signedInUserId } from '#app/foundation/userSession';
import { formerVaults } from '#app/foundation/vaultRecord';
import { waitForThings } from '#app/services/things/thingsArrival';
import { files } from '#platform/files';
import { startCounting } from './countDelivery';
import type { Delivery } from './puffRecord';
import { acceptedCollections, choiceOf, clearTracker, trackerNames } from './trackers';
import { type ArchiveKey, addArchive, deleteArchive, runArchiveTask } from './usageArchive';
import { CurrentDbHolder, clearUsageData, isOpen } from './usageDatabase';
import { savedDatabase, savedTogether, saveNow, type UsageDatabase } from './usageDump';
import { dbBaseFileName, parseLines, readIfThere, waitingName } from './usageFile';

/*
 * The one place that knows whether the phone has all of a person's usage history. After a login it may lack what
 * another phone has counted; after a reset of the PIN, what the backend keeps under the old one. Until that is in,
 * puffs wait in a file of their own, and nothing replaces what the backend has.
 */

const RETRY_MS = 15_000;

// Deliveries are counted in the order in which they came, and none comes between the last one that waited and the next.
const deliveries = new Mutex();

/** Also while the vault is closed: then nobody knows yet. */
export async function isHistoryMissing(): Promise<boolean> {
  const [[userId, error], [session]] = await Promise.all([missingHistory.get(), getUser()]);
  return !!error || !session || !hasOpenedVault(session) || userId === String(session.user?.id);
}

const waitingFile = (userId: string) => waitingName(dbBaseFileName + userId);

/** Lines that the file did not take, by user. */
const unwritten = new Map<string, string>();

const readWaiting = async (userId: string): Promise<Delivery[]> => {
  const written = (await readIfThere(waitingFile(userId))) ?? '';
  return parseLines((written + (unwritten.get(userId) ?? '')).split('\n'));
};

async function keepWaiting(userId: string, delivery: Delivery): Promise<void> {
  const lines = `${unwritten.get(userId) ?? ''}${JSON.stringify(delivery)}\n`;
  unwritten.set(userId, lines);
  await files.appendText(waitingFile(userId), lines);
  unwritten.delete(userId);
}

async function forgetWaiting(userId: string): Promise<void> {
  await files.remove(waitingFile(userId));
  unwritten.delete(userId);
}

/** Counts what a device delivers, now or once the history is in. Completes when it is safe on the phone. */
export async function takePuffs(delivery: Delivery): Promise<void> {
  const userId = await signedInUserId();
  const database = userId ? await CurrentDbHolder.getSync() : null;
  if (!userId) return endSync(delivery);
  // A file that cannot be read now may be read later.
  if (!database) await missingHistory.set(userId);
  const taking = takeInTurn(database, userId, delivery);
  await (database ? savedTogether(database, taking) : taking);
}

async function takeInTurn(database: UsageDatabase | null, userId: string, delivery: Delivery): Promise<void> {
  const computations: Promise<void>[] = [];
  await deliveries.runExclusive(async () => {
    let isOver = delivery.isHistory === true;
    try {
      if (!database || (await isHistoryMissing())) {
        await keepWaiting(userId, delivery);
        void completeHistory();
      } else {
        await startCounting(database, delivery, computations);
      }
    } catch {
      isOver = true;
    }
    if (isOver) endSync(delivery);
  });
  await Promise.allSettled(computations);
}

function endSync({ deviceAddress }: Delivery): void {
  const endOfSync = { isSyncingHistory: false, numPuffsToSync: 0, puffRecordsCounter: 0 };
  store.dispatch(devicesActions.updateDevice(deviceAddress, endOfSync));
}

/** From the end of the last one on, the history is whole and puffs are counted at once. */
async function countWaiting(database: UsageDatabase, userId: string): Promise<void> {
  for (let counted = 0; await isOpen(database); ) {
    // A delivery that is being written would stand there twice, and the next one would pass for counted.
    const waiting = await deliveries.runExclusive(() => readWaiting(userId));
    for (const delivery of waiting.slice(counted)) {
      const computations: Promise<void>[] = [];
      await startCounting(database, delivery, computations).catch(() => undefined);
      await Promise.allSettled(computations);
    }
    counted = waiting.length;
    const isDone = await deliveries.runExclusive(async () => {
      if ((await readWaiting(userId)).length > counted) return false;
      // A puff that was counted twice is known; one that was not saved would be lost.
      await saveNow(database);
      if (!(await savedDatabase(database)) || !(await isOpen(database))) return true;
      await forgetWaiting(userId);
      await missingHistory.reset();
      return true;
    });
    if (isDone) return;
  }
}

/** The archives in which the backend may have something: that of a vault before the last reset comes first. */
async function archiveKeys(userId: string): Promise<ArchiveKey[]> {
  const [[session], [former, error]] = await Promise.all([getUser(), formerVaults.get()]);
  const { tenantUserId, plainPin } = session ?? {};
  if (error || !tenantUserId || !plainPin) throw new Error('The vault is closed');
  const present = { userId, tenantUserId, pin: plainPin };
  const before = former?.[userId];
  if (!before || before === tenantUserId) return [present];
  const pin = await runArchiveTask('findPin', userId, before);
  return pin ? [{ userId, tenantUserId: before, pin }, present] : [present];
}

async function bringHistory(database: UsageDatabase): Promise<void> {
  const userId = await signedInUserId();
  await waitForThings();
  const isTold = store
    .getState()
    .things.things.some(({ vendor, properties }) => vendor === 'CUSTOMER' && properties);
  // The backend has not told yet what the user wants to have counted.
  if (!userId || !CurrentTenantHolder.get() || !isTold) return;
  const accepted = await acceptedCollections();
  for (const key of accepted.length > 0 ? await archiveKeys(userId) : []) {
    await addArchive(database, accepted, key);
  }
  // The user may have left a tracker on another phone, or here while the archive was on its way.
  for (const tracker of trackerNames) {
    if ((await choiceOf(tracker)) === ThingValues.Refused) await clearTracker(database, tracker);
  }
  await countWaiting(database, userId);
}

/** By the database that it is for: after a logout one may still wait for its archive. */
const running = new Map<UsageDatabase, Promise<void>>();
let retry: ReturnType<typeof setTimeout> | undefined;

/** Brings in what is missing, again and again until that has worked. True when the phone has all there is. */
export async function completeHistory(): Promise<boolean> {
  clearTimeout(retry);
  if (!(await isHistoryMissing())) return true;
  const database = await CurrentDbHolder.getSync();
  if (database) {
    const run =
      running.get(database) ??
      bringHistory(database)
        .catch(() => undefined)
        .finally(() => running.delete(database));
    running.set(database, run);
    await run;
  }
  if (!(await isHistoryMissing())) return true;
  const [session] = await getUser();
  if (session && hasOpenedVault(session)) retry = setTimeout(completeHistory, RETRY_MS);
  return false;
}

/** Once the backend has all of it under the present PIN. */
export async function forgetFormerVault({ userId, tenantUserId }: Omit<ArchiveKey, 'pin'>): Promise<void> {
  const before = (await formerVaults.get())[0]?.[userId];
  // What was sent before a reset of the PIN may be answered after it.
  if (!before || before === tenantUserId) return;
  await deleteArchive(before);
  await formerVaults.set({ [userId]: null });
}

/** Nothing of what was counted stays on the phone, and nothing is missing from now on. */
export async function startHistoryAnew(): Promise<void> {
  await clearUsageData();
  const userId = await signedInUserId();
  if (!userId) return;
  await deliveries.runExclusive(async () => {
    await forgetWaiting(userId);
    await formerVaults.set({ [userId]: null });
    if ((await missingHistory.get())[0] === userId) await missingHistory.reset();
  });
}
