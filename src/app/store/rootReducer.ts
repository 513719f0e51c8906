import { combineReducers, type Reducer, type UnknownAction } from '@reduxjs/toolkit';

import { authReducer } from '@/modules/auth/reducer';
import { notificationsReducer } from '@/modules/messaging/reducer';
import { workoutCalendarReducer, workoutsReducer } from '@/modules/workouts/reducer';
import { layoutReducer, modalReducer } from '@/shared/state/modalAndLayout';
import { sharedReducer } from '@/shared/state/reducer';
import { supportReducer } from '@/shared/support/reducer';

import { networkReducer } from './network';
import { submitLogoutFulfilled } from './sharedActions';

type Half = Record<string, never>;
const nothing: Reducer<Half> = (state = {}) => state;
/** Slices whose features hold nothing yet. */
const dataAndUi = combineReducers({ data: nothing, ui: nothing });
const dataOnly = combineReducers({ data: nothing });
const uiOnly = combineReducers({ ui: nothing });

const slices = combineReducers({
  appleHealthKit: dataAndUi,
  auth: authReducer,
  bodyMap: dataAndUi,
  conversations: dataAndUi,
  documents: dataAndUi,
  feed: dataAndUi,
  googleFit: dataAndUi,
  habit: dataAndUi,
  importedData: dataAndUi,
  journal: dataAndUi,
  layout: layoutReducer,
  leaderboard: dataAndUi,
  maxes: dataAndUi,
  messaging: dataOnly,
  modal: modalReducer,
  network: networkReducer,
  notifications: notificationsReducer,
  profile: dataAndUi,
  programs: dataAndUi,
  settings: dataAndUi,
  shared: sharedReducer,
  socketNotifications: uiOnly,
  sockets: uiOnly,
  support: supportReducer,
  wearables: dataAndUi,
  workoutCalendar: workoutCalendarReducer,
  workouts: workoutsReducer,
});

export type RootState = ReturnType<typeof slices>;

/** A sign-out puts every slice back to its start, but `network`, and `auth`, which clears itself. */
export function appReducer(state: RootState | undefined, action: UnknownAction): RootState {
  if (state && submitLogoutFulfilled.match(action)) return slices({ auth: state.auth, network: state.network }, action);
  return slices(state, action);
}
