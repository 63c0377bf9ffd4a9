import { combineReducers, configureStore, type ThunkAction } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';
import type { RootAction } from './actions';
import { aem } from './aem';
import { app } from './app';
import { devices } from './devices';
import { events } from './events';
import { mss } from './mss';
import { notifications } from './notifications';
import { createPersistor, persisted } from './persistence';
import { qeloWorld } from './qeloWorld';
import { rules } from './rules';
import { basket, products } from './shop';
import { tabs } from './tabs';
import { theme } from './theme';
import { things } from './things';
import { user } from './user';

export const rootReducer = combineReducers({
  tabs,
  app,
  basket,
  things,
  aem,
  devices,
  notifications,
  products,
  rules,
  user,
  events,
  qeloWorld,
  mss,
  theme,
});

export type RootState = ReturnType<typeof rootReducer>;

export const store = configureStore({
  reducer: persisted<RootState, RootAction>(rootReducer),
  // The checks walk the whole state at every action.
  middleware: (defaults) => defaults({ immutableCheck: false, serializableCheck: false }),
  devTools: false,
});

/** The password of a sign-up has its own place in the secure store. */
function withoutPassword(state: RootState): RootState {
  if (!('password' in state.user.signupData)) return state;
  const { password: _, ...signupData } = state.user.signupData;
  return { ...state, user: { ...state.user, signupData } };
}

export const persistor = createPersistor(store, withoutPassword, [
  'app.uiBusy',
  'app.isAndroid12orLess',
  'notifications.notifications',
]);

export type AppThunk<Result = void> = ThunkAction<Result, RootState, undefined, RootAction>;

export const useAppSelector = useSelector.withTypes<RootState>();
