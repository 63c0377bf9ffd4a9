import { DEFAULT_THEME, formatTheme, type ThemeRecord } from '../theme';
import type { RootAction } from './actions';
import { themeConstants } from './actionTypes';

type ThemeState = { themeList: ThemeRecord[]; currentTheme: ThemeRecord };

const initialState: ThemeState = {
  themeList: [formatTheme(DEFAULT_THEME)],
  currentTheme: formatTheme(DEFAULT_THEME),
};

export function theme(state = initialState, action: RootAction): ThemeState {
  switch (action.type) {
    case themeConstants.SET_THEME_LIST:
      return { ...state, themeList: action.payload };
    case themeConstants.SET_THEME:
      return { ...state, currentTheme: action.payload };
    case themeConstants.UPDATE_THEME: {
      const { themeId, payload } = action;
      const { themeList, currentTheme } = state;
      const index = themeList.findIndex(({ id }) => id === themeId);
      const listed = themeList[index];
      const updated = { ...(listed ?? currentTheme), ...payload };
      return {
        themeList: listed ? themeList.with(index, updated) : themeList,
        currentTheme: currentTheme.id === themeId ? updated : currentTheme,
      };
    }
    default:
      return state;
  }
}
