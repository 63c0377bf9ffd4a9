/*
 * Remembers in the customer's backend record which skins are unlocked and which were announced.
 * Both are JSON lists of ids that share one reader and one writer. The reader tells "unreadable"
 * (null) from "empty", and the callers depend on that difference.
 */
import { CustomerProperties } from '#app/foundation/customerProperties';
import { store } from '#app/foundation/store/store';
import { isNullOrWhiteSpace } from '#app/foundation/text';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { isThemeAvailable, skinDate } from './availability';

type IdRecord = typeof CustomerProperties.APP_SKINS_UNLOCKED | typeof CustomerProperties.APP_SKINS_ANNOUNCED;

/** The ids kept in the user's backend record; null when they cannot be read. */
async function readIds(record: IdRecord): Promise<string[] | null> {
  const [ids] = await new ThingsHelper('CUSTOMER').getOwnProperties([
    { name: record, cast: ThingsHelper.CAST_ARRAY },
  ]);
  // A failed read or a value that is no list both end as null.
  return Array.isArray(ids) ? ids : null;
}

/** An unreadable record is never overwritten: it may hold what the user unlocked on another phone. */
async function addIds(record: IdRecord, ids: readonly string[]): Promise<void> {
  const stored = await readIds(record);
  if (!stored) return;
  // The Set removes duplicates and keeps the first place of an id: ["A"] plus "A" stays ["A"].
  await new ThingsHelper('CUSTOMER').updateProperty(
    record,
    JSON.stringify([...new Set([...stored, ...ids])]),
  );
}

export const getUnlockedThemes = async () => (await readIds(CustomerProperties.APP_SKINS_UNLOCKED)) ?? [];

/**
 * With an unreadable record the skin counts as locked.
 */
export const checkThemeUnlocked = async (themeId: string) => (await getUnlockedThemes()).includes(themeId);

export async function checkThemeAnnounced(themeId: string): Promise<boolean> {
  const announced = await readIds(CustomerProperties.APP_SKINS_ANNOUNCED);
  // True also for an empty or unreadable record, unlike getThemesToAnnounce, which takes an empty
  // one to mean that nothing has been announced.
  return !announced?.length || announced.includes(themeId);
}

export async function setThemeUnlockedThing(themeId: string): Promise<void> {
  await addIds(CustomerProperties.APP_SKINS_UNLOCKED, [themeId]);
}

export async function setThemeAnnouncedThing(themeIds: string | readonly string[]): Promise<void> {
  // Accepts one id or a list. If just blanks are left, the backend is not called.
  const ids = [themeIds].flat().filter((id) => !isNullOrWhiteSpace(id));
  if (ids.length > 0) await addIds(CustomerProperties.APP_SKINS_ANNOUNCED, ids);
}

/** The skins that are new to this user, the latest first. */
export async function getThemesToAnnounce(): Promise<string[]> {
  // The filter makes a new array, so the sort leaves the store's list in its order.
  const released = (store.getState().theme.themeList ?? [])
    .filter((theme) => theme.announce === true && isThemeAvailable(theme))
    .sort((one, other) => startOf(other.startAvailabilityDate) - startOf(one.startAvailabilityDate));
  if (released.length === 0) return [];
  const announced = await readIds(CustomerProperties.APP_SKINS_ANNOUNCED);
  // With an unreadable record nothing is announced, rather than everything once more.
  return announced ? released.map(({ id }) => id).filter((id) => !announced.includes(id)) : [];
}

const startOf = (date?: string) => skinDate(date).valueOf();
