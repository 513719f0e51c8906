import { combineReducers, type UnknownAction } from '@reduxjs/toolkit';

import { authReducer } from '@/modules/auth/reducer';
import { bodyMapReducer } from '@/modules/body-map/reducer';
import { documentsReducer } from '@/modules/documents/reducer';
import { feedReducer } from '@/modules/feed/reducer';
import { habitReducer } from '@/modules/habits/reducer';
import { journalReducer } from '@/modules/journal/reducer';
import { conversationsReducer } from '@/modules/messaging/conversations/conversationsReducer';
import { linkReducers } from '@/modules/messaging/live/linkReducers';
import { notificationsReducer } from '@/modules/messaging/notifications/notificationsReducer';
import { messagingReducer } from '@/modules/messaging/reducer';
import { profileReducer } from '@/modules/profile/reducer';
import { leaderboardReducer } from '@/modules/records/leaderboardReducer';
import { maxesReducer } from '@/modules/records/maxesReducer';
import { supportReducer } from '@/modules/support/reducer';
import { appleHealthKitReducer, googleFitReducer, wearablesReducer } from '@/modules/wearables/reducer';
import { workoutCalendarReducer } from '@/modules/workouts/calendar/calendarReducer';
import { importedDataReducer } from '@/modules/workouts/importedData/importedDataReducer';
import { enteredReducer } from '@/modules/workouts/items/enteredReducer';
import { programsReducer } from '@/modules/workouts/programs/programsReducer';
import { workoutsReducer } from '@/modules/workouts/reducer';
import { sharedReducer } from '@/shared/state/reducer';

import { draftsReducer } from './drafts';
import { networkReducer } from './network';
import { changeAccountCode, loadedDropped, submitLogoutFulfilled } from './sharedActions';

const slices = combineReducers({
  appleHealthKit: appleHealthKitReducer,
  auth: authReducer,
  entered: enteredReducer,
  bodyMap: bodyMapReducer,
  conversations: conversationsReducer,
  documents: documentsReducer,
  drafts: draftsReducer,
  feed: feedReducer,
  googleFit: googleFitReducer,
  habit: habitReducer,
  importedData: importedDataReducer,
  journal: journalReducer,
  leaderboard: leaderboardReducer,
  maxes: maxesReducer,
  messaging: messagingReducer,
  network: networkReducer,
  notifications: notificationsReducer,
  profile: profileReducer,
  programs: programsReducer,
  shared: sharedReducer,
  socketNotifications: linkReducers.notifications,
  sockets: linkReducers.messaging,
  support: supportReducer,
  wearables: wearablesReducer,
  workoutCalendar: workoutCalendarReducer,
  workouts: workoutsReducer,
});

export type RootState = ReturnType<typeof slices>;

/** Slices whose `data` are emptied, and the fields that stay. */
type Emptied = {
  [Slice in keyof RootState]?: RootState[Slice] extends { data: infer Data } ? (keyof Data)[] : never;
};

/** What belongs to an organisation. Health data belong to the person. */
const ofOrganisation: Emptied = {
  bodyMap: [],
  conversations: [],
  documents: [],
  feed: [],
  habit: [],
  importedData: [],
  journal: [],
  leaderboard: [],
  maxes: [],
  messaging: [],
  notifications: ['deviceToken'],
  profile: [],
  programs: [],
  shared: ['updatedOrganizationName'],
  workoutCalendar: [],
  workouts: [],
};

/** What was loaded. What was typed stays, and most of what was chosen. */
const loaded: Emptied = {
  ...ofOrganisation,
  appleHealthKit: [],
  feed: ['isFeedShowing', 'selectedFilterGroups'],
  googleFit: [],
  journal: ['currentPage', 'appliedFilters'],
  leaderboard: ['selectedExercise'],
  messaging: ['activeTab'],
  shared: ['currentNavigation', 'sharedAthlete', 'updatedOrganizationName'],
  wearables: ['activeWearablesTab'],
  workoutCalendar: ['activeWorkoutDate', 'currentIndex'],
  workouts: ['isViewingProgramLibrary'],
};

type Slices = Record<string, { data: Record<string, unknown> }>;

function empty(state: RootState, emptied: Emptied): RootState {
  const held = state as unknown as Slices;
  const start = slices(undefined, { type: 'START' }) as unknown as Slices;
  const left = Object.entries(emptied as Record<string, string[]>).map(([name, staying]) => {
    const stays = staying.map((field) => [field, held[name]?.data[field]]);
    return [name, { ...held[name], data: { ...start[name]?.data, ...Object.fromEntries(stays) } }];
  });
  return { ...state, ...Object.fromEntries(left) };
}

export function appReducer(state: RootState | undefined, action: UnknownAction): RootState {
  // These know themselves what a sign-out leaves.
  if (state && submitLogoutFulfilled.match(action)) {
    const { auth, entered, drafts, network } = state;
    return slices({ auth, entered, drafts, network }, action);
  }
  // Only the first of the two: when the second comes, data of the new organisation may be there.
  if (state && changeAccountCode.match(action) && action.payload.isChanged) {
    return slices(empty(state, ofOrganisation), action);
  }
  if (state && loadedDropped.match(action)) return slices(empty(state, loaded), action);
  return slices(state, action);
}
