import type { RootAction } from './actions';
import { tabsConstants } from './actionTypes';

type TabsState = { homeTabsIndex: string | null };

const initialState: TabsState = { homeTabsIndex: null };

export function tabs(state = initialState, action: RootAction): TabsState {
  return action.type === tabsConstants.SET_HOME_TABS_INDEX
    ? { ...state, homeTabsIndex: action.payload }
    : state;
}
