/*
 * Holds the in-app notifications in the order they came, the last being the one in front.
 * Additions pass through add, which keeps the list within MAX_HELD; the other actions only remove
 * entries.
 */
import type { RootAction } from './actions';
import { notificationsConstants } from './actionTypes';
import type { InAppNotification } from './records';

const MAX_HELD = 3;

type NotificationsState = { notifications: InAppNotification[] };

const initialState: NotificationsState = { notifications: [] };

const isSticky = ({ userInfo }: InAppNotification) => userInfo?.isSticky === true;

/**
 * The newest stands in front. With three held the latest passing one makes room, be it the new one itself;
 * a sticky one leaves only for another.
 */
function add(held: InAppNotification[], added: InAppNotification) {
  const all = [...held, added];
  if (all.length <= MAX_HELD) return all;
  // With a, b and a sticky S held, a passing c pushes out b. With three sticky ones held, a
  // passing newcomer is dropped itself, and a sticky one pushes out the oldest.
  const leaving = held.findLast((entry) => !isSticky(entry)) ?? (isSticky(added) ? held[0] : added);
  return all.filter((entry) => entry !== leaving);
}

export function notifications(state = initialState, action: RootAction): NotificationsState {
  const held = state.notifications;
  switch (action.type) {
    case notificationsConstants.ADD:
      return { notifications: add(held, action.payload) };
    case notificationsConstants.DELETE_BY_ID:
      return { notifications: held.filter(({ id }) => id !== action.payload) };
    case notificationsConstants.DELETE_BY_TYPE:
      // Entries without a type go as well, whatever type is asked for.
      return {
        notifications: held.filter(({ userInfo }) => userInfo?.type && userInfo.type !== action.payload),
      };
    case notificationsConstants.POP:
      // Takes the one in front; an empty list stays empty.
      return { notifications: held.slice(0, -1) };
    case notificationsConstants.CLEAR:
      return { notifications: [] };
    default:
      return state;
  }
}
