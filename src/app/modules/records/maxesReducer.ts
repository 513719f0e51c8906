import { combineReducers, createReducer } from '@reduxjs/toolkit';

import type { ExerciseType } from '@/shared/types';
import { type Loaded, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';

import {
  type MaxDates,
  maxesActions,
  setMaxDates,
  setMaxesFilter,
  setSearchTerm,
  setSelectedExerciseType,
  toggleSearch,
} from './maxesActions';
import { heldHistory, history } from './maxPaths';
import type { CurrentMax, ExerciseDetails, MaxHistoryEntry, UserMax } from './types';

type MaxesData = {
  userMaxes: Loaded<UserMax[]>;
  selectedExerciseType: ExerciseType;
  filterOn: boolean;
  isSearchOn: boolean;
  searchTerm: string;
  /** Newest first. */
  maxHistory: Loaded<MaxHistoryEntry[]>;
  selectedMax: Loaded<CurrentMax>;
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

/** Moves the star and the current max together. */
function markCurrent({ maxHistory, selectedMax }: MaxesData, path: string, current?: MaxHistoryEntry) {
  for (const entry of heldHistory(path, maxHistory)) entry.isCurrentMax = entry.id === current?.id;
  if (selectedMax.data && selectedMax.question === path) selectedMax.data.value = current?.value ?? null;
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
      const { question, data: entries } = state.maxHistory;
      // Only the service knows whether a new max is within a range of dates.
      const isWhole = question === path + history.all || question === path + history.lastTen;
      if (!entry || !entries || !isWhole) return;
      Object.assign(state.maxHistory, { data: [entry, ...entries].slice(0, 10), question: path + history.lastTen });
      if (entry.isCurrentMax) markCurrent(state, path, entry);
    })
    .addCase(maxesActions.setActive.fulfilled, (state, { payload: { path, id } }) => {
      const entry = heldHistory(path, state.maxHistory).find((one) => one.id === id);
      if (entry) markCurrent(state, path, entry);
    })
    .addCase(maxesActions.archive.fulfilled, (state, { payload: { path, id } }) => {
      const entries = heldHistory(path, state.maxHistory);
      if (entries.some((one) => one.id === id && one.isCurrentMax)) markCurrent(state, path);
      if (entries.length) state.maxHistory.data = entries.filter((one) => one.id !== id);
    });
  loadedFields(builder, {
    userMaxes: maxesActions.fetchUserMaxes,
    maxHistory: maxesActions.fetchHistory,
    selectedMax: maxesActions.fetchMax,
    exerciseDetails: maxesActions.fetchDetails,
  });
});

export const maxesReducer = combineReducers({ data });
