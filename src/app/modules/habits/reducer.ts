import { combineReducers, createReducer, isAnyOf } from '@reduxjs/toolkit';

import { type Loaded, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';

import { habitActions, habitMarked, type Mark, markEnded, type SelectedHabit, setSelectedHabit } from './actions';
import type { Habit } from './types';

type HabitData = {
  /** Of one user on one day. */
  habits: Loaded<Habit[]>;
  marks: Mark[];
  selectedHabit: SelectedHabit | null;
};

const initialData: HabitData = { habits: {}, marks: [], selectedHabit: null };

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(habitMarked, (state, { payload }) => {
      state.marks.push(payload);
    })
    .addCase(markEnded, (state, { payload }) => {
      const place = state.marks.findIndex(({ of, id }) => of === payload.of && id === payload.id);
      if (place !== -1) state.marks.splice(place, 1);
    })
    .addCase(setSelectedHabit, set('selectedHabit'))
    .addMatcher(
      isAnyOf(habitActions.completeHabit.fulfilled, habitActions.uncompleteHabit.fulfilled),
      ({ habits }, { payload: { of, habit } }) => {
        if (habits.of === of) habits.data = habits.data?.map((one) => (one.id === habit.id ? habit : one));
      },
    );
  loadedFields(builder, { habits: habitActions.loadHabits });
});

export const habitReducer = combineReducers({ data });
