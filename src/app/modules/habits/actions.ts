import { createAction } from '@reduxjs/toolkit';

import { operationActions } from '@/store/operationActions';

import type { HabitDay } from './habitDay';
import type { Habit } from './types';

type Marked = { of: string; habit: Habit };

export const habitActions = {
  // In offline mode these answers count: without the word that the store withholds then.
  loadHabits: operationActions<Habit[]>('LOAD_HABITS_FOR_ACCOUNT'),
  completeHabit: operationActions<Marked, string>('COMPLETE_HABIT'),
  uncompleteHabit: operationActions<Marked, string>('UNCOMPLETE_HABIT'),
};

/** What the user has done with a card, as long as the service has not answered. */
export type Mark = { of: string; id: number; isComplete: boolean };
export const habitMarked = createAction<Mark>('HABIT_MARKED');
export const markEnded = createAction<Mark>('HABIT_MARK_ENDED');

/** The habit that may be undone, of the day on which its card lies. */
export type SelectedHabit = { habit: Habit; habitDay: HabitDay };
export const setSelectedHabit = createAction<SelectedHabit | null>('SET_SELECTED_HABIT');
