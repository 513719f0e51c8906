import { combineReducers, createReducer } from '@reduxjs/toolkit';

import type { ExerciseDetails } from '@/modules/workouts';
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

const isHistoryAt = (path: string, { of }: Loaded<unknown>) => of?.startsWith(`${path}/history`);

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
    // What could not be loaded again may have changed.
    .addCase(maxesActions.fetchUserMaxes.rejected, ({ userMaxes }) => void delete userMaxes.of)
    .addCase(maxesActions.fetchHistory.rejected, ({ maxHistory }) => void delete maxHistory.of)
    .addCase(maxesActions.fetchMax.rejected, ({ selectedMax }) => void delete selectedMax.of)
    .addCase(maxesActions.setActive.fulfilled, ({ maxHistory }, { payload: { path, id } }) => {
      if (!isHistoryAt(path, maxHistory)) return;
      for (const entry of maxHistory.data ?? []) entry.isCurrentMax = entry.id === id;
    })
    .addCase(maxesActions.archive.fulfilled, ({ maxHistory }, { payload: { path, id } }) => {
      if (isHistoryAt(path, maxHistory)) maxHistory.data = maxHistory.data?.filter((entry) => entry.id !== id);
    });
  loadedFields(builder, {
    userMaxes: maxesActions.fetchUserMaxes,
    maxHistory: maxesActions.fetchHistory,
    selectedMax: maxesActions.fetchMax,
    exerciseDetails: maxesActions.fetchDetails,
  });
});

export const maxesReducer = combineReducers({ data });
