/*
 * Holds a single flag that SET_HAS_NEW_EVENTS overwrites, so the new state needs nothing from the
 * old one.
 */
import type { RootAction } from './actions';
import { eventsConstants } from './actionTypes';

/** Whether the notification centre has an unread event. */
type EventsState = { hasNewEvents: boolean };

const initialState: EventsState = { hasNewEvents: false };

export function events(state = initialState, action: RootAction): EventsState {
  return action.type === eventsConstants.SET_HAS_NEW_EVENTS ? { hasNewEvents: action.payload } : state;
}
