import { combineReducers, createReducer } from '@reduxjs/toolkit';

import type { ExerciseDetails } from '@/modules/workouts';
import type { ExerciseType } from '@/shared/types';
import { type Loaded, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';

import {
  type ChangedMax,
  type MaxDates,
  maxesActions,
  setMaxDates,
  setMaxesFilter,
  setSearchTerm,
  setSelectedExerciseType,
  toggleSearch,
} from './maxesActions';
import { heldHistory, history } from './maxPaths';
import type { MaxHistoryEntry, UserMax } from './types';

type MaxesData = {
  userMaxes: Loaded<UserMax[]>;
  selectedExerciseType: ExerciseType;
  filterOn: boolean;
  isSearchOn: boolean;
  searchTerm: string;
  /** Newest first. */
  maxHistory: Loaded<MaxHistoryEntry[]>;
  selectedMax: Loaded<UserMax>;
  exerciseDetails: Loaded<ExerciseDetails>;
  dates: MaxDates;
};

const initialData: MaxesData = {
  userMaxes: {},
  selectedExerciseType: 'L',
  filterOn: false,
  isSearchOn: false,
  searchTerm: '',
  maxHistory: {},
  selectedMax: {},
  exerciseDetails: {},
  dates: {},
};

/** The star and what is called the current max go together. */
function markCurrent({ maxHistory, selectedMax }: MaxesData, { path, id }: ChangedMax) {
  for (const entry of heldHistory(path, maxHistory)) {
    entry.isCurrentMax = entry.id === id;
    if (entry.isCurrentMax && selectedMax.data && selectedMax.of === path) selectedMax.data.value = entry.value;
  }
}

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(setSelectedExerciseType, set('selectedExerciseType'))
    .addCase(setMaxesFilter, set('filterOn'))
    .addCase(toggleSearch, (state, { payload }) => {
      state.isSearchOn = payload;
      if (!payload) state.searchTerm = '';
    })
    .addCase(setSearchTerm, set('searchTerm'))
    .addCase(setMaxDates, set('dates'))
    .addCase(maxesActions.create.fulfilled, (state, { payload: { path, entry } }) => {
      const { maxHistory } = state;
      // Whether it belongs to a range of dates only the service knows.
      if (!entry || !maxHistory.data || ![path + history.all, path + history.lastTen].includes(maxHistory.of ?? ''))
        return;
      Object.assign(maxHistory, { data: [entry, ...maxHistory.data].slice(0, 10), of: path + history.lastTen });
      if (entry.isCurrentMax) markCurrent(state, { path, id: entry.id });
    })
    .addCase(maxesActions.setActive.fulfilled, (state, { payload }) => markCurrent(state, payload))
    .addCase(maxesActions.archive.fulfilled, ({ maxHistory }, { payload: { path, id } }) => {
      const place = heldHistory(path, maxHistory).findIndex((entry) => entry.id === id);
      if (place !== -1) maxHistory.data?.splice(place, 1);
    });
  loadedFields(builder, {
    userMaxes: maxesActions.fetchUserMaxes,
    maxHistory: maxesActions.fetchHistory,
    selectedMax: maxesActions.fetchMax,
    exerciseDetails: maxesActions.fetchDetails,
  });
});

export const maxesReducer = combineReducers({ data });
