import { combineReducers, createReducer } from '@reduxjs/toolkit';

import { type Loaded, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';

import { habitActions, type SelectedHabit, setSelectedHabit } from './actions';
import type { Habit } from './types';

type HabitData = {
  /** The habits of one user on one day. */
  habits: Loaded<Habit[]>;
  selectedHabit: SelectedHabit | null;
};

const initialData: HabitData = { habits: {}, selectedHabit: null };

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(setSelectedHabit, set('selectedHabit'))
    .addCase(habitActions.markHabit.fulfilled, ({ habits }, { payload: { question, habit } }) => {
      if (habits.question === question) habits.data = habits.data?.map((one) => (one.id === habit.id ? habit : one));
    });
  loadedFields(builder, { habits: habitActions.loadHabits });
});

export const habitReducer = combineReducers({ data });
