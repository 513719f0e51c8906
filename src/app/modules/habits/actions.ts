import { createAction } from '@reduxjs/toolkit';

import { operationActions } from '@/store/operationActions';

import type { HabitDay } from './habitDay';
import type { Habit } from './types';

type Marked = { question: string; habit: Habit };

export const habitActions = {
  // Not "FETCH_HABITS": the store withholds such answers in offline mode, where these still count.
  loadHabits: operationActions<Habit[]>('LOAD_HABITS_FOR_ACCOUNT'),
  markHabit: operationActions<Marked, string>('MARK_HABIT'),
};

/** The habit that may be undone, and the day of its card. */
export type SelectedHabit = { habit: Habit; habitDay: HabitDay };
export const setSelectedHabit = createAction<SelectedHabit | null>('SET_SELECTED_HABIT');
