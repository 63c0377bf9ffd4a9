/*
 * Holds a loaded content document with its loading state, and which stories the present viewer has
 * seen. A request goes from REQUEST to SUCCESS or FAILURE, both of which end loading. The seen
 * stories belong to storyViewer, so the viewer has to be set before stories are added for him.
 */
import type { ContentDocument } from '../contentTypes';
import type { RootAction } from './actions';
import { FAILURE, qeloWorldConstants, REQUEST, SUCCESS } from './actionTypes';

type QeloWorldState = {
  loading: boolean;
  data: ContentDocument | null;
  lastModifiedDate: string | null;
  /** Story ids in the order in which they were first seen. */
  seenStories: string[];
  /** The user who has seen them. */
  storyViewer?: string;
  error: unknown;
};

const initialState: QeloWorldState = {
  loading: false,
  data: null,
  lastModifiedDate: null,
  seenStories: [],
  error: null,
};

export function qeloWorld(state = initialState, action: RootAction): QeloWorldState {
  switch (action.type) {
    case REQUEST(qeloWorldConstants.GET_DATA):
      return { ...state, loading: true, data: null };
    case SUCCESS(qeloWorldConstants.GET_DATA):
      return { ...state, loading: false, data: action.payload };
    case FAILURE(qeloWorldConstants.GET_DATA):
      return { ...state, loading: false, error: action.error };
    case qeloWorldConstants.SET_LAST_MODIFIED_DATE:
      return { ...state, lastModifiedDate: action.payload };
    case qeloWorldConstants.SET_SEEN_STORIES: {
      // A Set keeps the first place of each id: ['a'] with ['b', 'a'] gives ['a', 'b']. A missing
      // payload adds nothing.
      const seenStories = [...new Set([...state.seenStories, ...(action.payload ?? [])])];
      // The union only grows, so an equal length means nothing new, and the state keeps its
      // identity.
      return seenStories.length === state.seenStories.length ? state : { ...state, seenStories };
    }
    case qeloWorldConstants.SET_STORY_VIEWER:
      // Naming the same viewer again must not empty his list; another one starts with none.
      if (state.storyViewer === action.payload) return state;
      return { ...state, storyViewer: action.payload, seenStories: [] };
    default:
      return state;
  }
}
