/*
 * Provides demo habits whose done days are counted from the given day, so that streaks and goals
 * look the same whenever the demo starts.
 */
import type { Habit } from '@/modules/habits/types';
import type { Day } from '@/shared/types';

import { addDays } from '../dates';

/**
 * Holds only what is stored; completion, counts and streaks are worked out from `doneOn` when a
 * habit is shown.
 */
export type StoredHabit = Pick<Habit, 'id' | 'name' | 'cadence' | 'frequency' | 'category' | 'goal'> & {
  /** The days on which it was done. */
  doneOn: Day[];
};

/** Days before today, counted back. */
const daysBefore = (today: Day, ...counts: number[]) => counts.map((count) => addDays(today, -count));

/**
 * The cases differ on purpose in their result: the first keeps its streak of 8 though today is
 * open, while the third, done 1 and 3 days ago, has a streak of 1.
 */
export const demoHabits = (today: Day): StoredHabit[] => [
  {
    id: 1,
    name: '32 Oz Water',
    cadence: 1,
    frequency: 7,
    category: { color: '#0DCC8A', icon: 'heart-rate' },
    goal: null,
    // A streak of eight days.
    doneOn: daysBefore(today, 1, 2, 3, 4, 5, 6, 7, 8),
  },
  {
    id: 2,
    name: 'Morning Jog',
    cadence: 2,
    frequency: 3,
    category: { color: '#FF6347', icon: 'muscle' },
    goal: 3,
    doneOn: daysBefore(today, 2, 4),
  },
  {
    id: 3,
    name: 'Read Twenty Pages Before Sleep',
    cadence: 1,
    frequency: 7,
    category: { color: '#8A6BD1', icon: 'moon' },
    goal: 5,
    doneOn: daysBefore(today, 1, 3),
  },
  {
    id: 4,
    name: 'Stretch',
    cadence: 1,
    frequency: 7,
    category: { color: '#09ABEB', icon: 'warmup' },
    goal: 1,
    doneOn: [today],
  },
  {
    id: 5,
    name: 'Protein With Breakfast',
    cadence: 1,
    frequency: 7,
    category: { color: '#FFB020', icon: 'fork-knife' },
    goal: null,
    doneOn: [],
  },
];
