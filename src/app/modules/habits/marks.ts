import type { Day } from '@/shared/types';
import { type Draft, writersKey } from '@/store/drafts';
import type { RootState } from '@/store/rootReducer';

import { type HabitDay, questionOf } from './habitDay';
import type { Habit } from './types';

/** A habit that the user has marked as done or not done. Kept as a draft until the service has it. */
export type Mark = { habitDay: HabitDay; habit: Habit; isComplete: boolean };
export const marksKey = ({ auth }: RootState) => writersKey(auth.data.currentUser, 'habits');
export const markId = (habitDay: HabitDay, { id }: Habit) => `${questionOf(habitDay)}, ${id}`;

/** The habit, marked as done or not done on the day. The service's own counts follow with its answer. */
export function marked(habit: Habit, day: Day, isComplete: boolean): Habit {
  if (habit.isComplete === isComplete) return habit;
  const completionArray = habit.completionArray.map((one) =>
    one.date === day ? { ...one, completed: isComplete } : one,
  );
  const completedCount = habit.completedCount + (isComplete ? 1 : -1);
  const hasReachedGoal = habit.goal ? completedCount >= habit.goal : habit.hasReachedGoal;
  return { ...habit, isComplete, completionArray, completedCount, hasReachedGoal };
}

/** The habits with the user's marks. "Done" shows before the service has answered, "not done" after. */
export const withMarks = (habits: readonly Habit[], marks: readonly Draft[] = [], habitDay: HabitDay): Habit[] =>
  habits.map((habit) => {
    const isDone = marks.some(({ id, values }) => id === markId(habitDay, habit) && (values as Mark).isComplete);
    return isDone ? marked(habit, habitDay.day, true) : habit;
  });
