import type { Day } from '@/shared/types';
import { useUserToday } from '@/shared/useUserToday';
import { useAppSelector } from '@/store/hooks';

import type { Mark } from './actions';
import type { Habit } from './types';

/** Whose habits, and of which day. What is done with a card counts for those for which it was loaded. */
export type HabitDay = { accountCode: number; userId: number; day: Day };

/** The question that the habits of a day answer. */
export const questionOf = ({ accountCode, userId, day }: HabitDay) => `habits of ${userId} in ${accountCode} on ${day}`;

/** Of the athlete whom a coach has chosen, else of the user himself. Without a day: today. */
export function useHabitDay(day?: Day): HabitDay {
  const today = useUserToday();
  const userId = useAppSelector(({ auth, shared }) => shared.data.sharedAthlete?.id ?? auth.data.currentUser.id ?? 0);
  const accountCode = useAppSelector(({ auth }) => auth.data.currentUser.accountCode ?? 0);
  return { accountCode, userId, day: day ?? today };
}

/** The same habit with its mark for the day turned. The service's own counts follow with its answer. */
function withMark(habit: Habit, day: Day, isComplete: boolean): Habit {
  if (habit.isComplete === isComplete) return habit;
  const completionArray = habit.completionArray.map((one) =>
    one.date === day ? { ...one, completed: isComplete } : one,
  );
  const completedCount = completionArray.filter(({ completed }) => completed).length;
  const hasReachedGoal = habit.goal ? completedCount >= habit.goal : habit.hasReachedGoal;
  return { ...habit, isComplete, completionArray, completedCount, hasReachedGoal };
}

/** The habits as the user sees them: what he has done shows before its answer. */
export const withMarks = (habits: readonly Habit[], marks: readonly Mark[], habitDay: HabitDay): Habit[] =>
  habits.map((habit) => {
    const mark = marks.findLast(({ of, id }) => of === questionOf(habitDay) && id === habit.id);
    return mark ? withMark(habit, habitDay.day, mark.isComplete) : habit;
  });

/** What has been done goes directly behind the open ones, and what is open again behind the others. */
export const openFirst = (habits: readonly Habit[]): Habit[] =>
  [...habits].sort((a, b) => Number(a.isComplete) - Number(b.isComplete));
