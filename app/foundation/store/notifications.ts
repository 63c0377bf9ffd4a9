import type { RootAction } from './actions';
import { notificationsConstants } from './actionTypes';
import type { InAppNotification } from './records';

const MAX_HELD = 3;

type NotificationsState = { notifications: InAppNotification[] };

const initialState: NotificationsState = { notifications: [] };

const isSticky = ({ userInfo }: InAppNotification) => userInfo?.isSticky === true;

/** A sticky entry stands first, and costs another sticky one its place only when all are. Its banner is the one that was there, so the ids stay with the places. */
function addSticky(held: InAppNotification[], added: InAppNotification) {
  const leaving = held.length < MAX_HELD ? undefined : (held.find((entry) => !isSticky(entry)) ?? held[0]);
  const kept = held.filter((entry) => entry !== leaving);
  return [added, ...kept].map((entry, place) => ({ ...entry, id: held[place]?.id ?? added.id }));
}

/** With three held the new entry takes the place of the third, unless that one is sticky. */
const addPassing = (held: InAppNotification[], added: InAppNotification) =>
  [...held, added]
    .map((entry, place) => (place >= MAX_HELD - 1 && !isSticky(entry) ? added : entry))
    .slice(0, MAX_HELD);

export function notifications(state = initialState, action: RootAction): NotificationsState {
  const held = state.notifications;
  switch (action.type) {
    case notificationsConstants.ADD:
      return {
        notifications: isSticky(action.payload)
          ? addSticky(held, action.payload)
          : addPassing(held, action.payload),
      };
    case notificationsConstants.DELETE_BY_ID:
      return { notifications: held.filter(({ id }) => id !== action.payload) };
    case notificationsConstants.DELETE_BY_TYPE:
      return {
        notifications: held.filter(({ userInfo }) => userInfo?.type && userInfo.type !== action.payload),
      };
    case notificationsConstants.POP:
      return { notifications: held.slice(0, -1) };
    case notificationsConstants.CLEAR:
      return { notifications: [] };
    default:
      return state;
  }
}
