import { combineReducers, type Reducer, type UnknownAction } from '@reduxjs/toolkit';

import { authReducer } from '@/modules/auth/reducer';
import { bodyMapReducer } from '@/modules/body-map/reducer';
import { feedReducer } from '@/modules/feed/reducer';
import { journalReducer } from '@/modules/journal/reducer';
import { conversationsReducer, messagingReducer, notificationsReducer } from '@/modules/messaging/reducer';
import { profileReducer } from '@/modules/profile/reducer';
import { leaderboardReducer } from '@/modules/records/leaderboardReducer';
import { appleHealthKitReducer, googleFitReducer } from '@/modules/wearables/reducer';
import { workoutCalendarReducer } from '@/modules/workouts/calendar/calendarReducer';
import { importedDataReducer } from '@/modules/workouts/importedData/importedDataReducer';
import { programsReducer } from '@/modules/workouts/programs/programsReducer';
import { workoutsReducer } from '@/modules/workouts/reducer';
import { layoutReducer, modalReducer } from '@/shared/state/modalAndLayout';
import { sharedReducer } from '@/shared/state/reducer';
import { supportReducer } from '@/shared/support/reducer';

import { networkReducer } from './network';
import { submitLogoutFulfilled } from './sharedActions';

type Half = Record<string, never>;
const nothing: Reducer<Half> = (state = {}) => state;
/** Slices whose features hold nothing yet. */
const dataAndUi = combineReducers({ data: nothing, ui: nothing });
const uiOnly = combineReducers({ ui: nothing });

const slices = combineReducers({
  appleHealthKit: appleHealthKitReducer,
  auth: authReducer,
  bodyMap: bodyMapReducer,
  conversations: conversationsReducer,
  documents: dataAndUi,
  feed: feedReducer,
  googleFit: googleFitReducer,
  habit: dataAndUi,
  importedData: importedDataReducer,
  journal: journalReducer,
  layout: layoutReducer,
  leaderboard: leaderboardReducer,
  maxes: dataAndUi,
  messaging: messagingReducer,
  modal: modalReducer,
  network: networkReducer,
  notifications: notificationsReducer,
  profile: profileReducer,
  programs: programsReducer,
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
