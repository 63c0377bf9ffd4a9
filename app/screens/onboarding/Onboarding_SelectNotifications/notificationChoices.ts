/*
 * Turns the flat list of offered preferences into groups of choices and flips single choices by
 * id, in both cases building new objects instead of changing its input.
 */
import type { NotificationPreference } from '#app/foundation/tenant';

/**
 * The id is the index in the offered list before filtering: if the first of four entries is
 * dropped, the ids left are 1, 2 and 3.
 */
export type NotificationChoice = NotificationPreference & { id: number; enabled: boolean };
export type NotificationGroup = { type: string; choices: NotificationChoice[] };

/** What the market offers on this system, group by group in the order in which the groups first appear. */
export function groupNotifications(
  offered: readonly NotificationPreference[] | null | undefined,
): NotificationGroup[] {
  const groups = new Map<string, NotificationChoice[]>();
  for (const [id, entry] of (offered ?? []).entries()) {
    if (entry.os && !entry.os.includes('android')) continue;
    const choices = groups.get(entry.type) ?? [];
    // Setting a key that exists keeps its place in the Map, which preserves the group order.
    groups.set(entry.type, [...choices, { ...entry, id, enabled: false }]);
  }
  return [...groups].map(([type, choices]) => ({ type, choices }));
}

export const toggleChoice = (groups: readonly NotificationGroup[], id: number): NotificationGroup[] =>
  groups.map(({ type, choices }) => ({
    type,
    choices: choices.map((choice) => (choice.id === id ? { ...choice, enabled: !choice.enabled } : choice)),
  }));
