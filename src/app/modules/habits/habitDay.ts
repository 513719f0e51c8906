import type { Day } from '@/shared/types';
import { useUserToday } from '@/shared/useUserToday';
import { useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/rootReducer';
import { type Piece, writtenKey } from '@/store/written';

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

/** What the user has done with a card. It is kept as what he writes is, until the service has it. */
export type Mark = { habitDay: HabitDay; habit: Pick<Habit, 'id' | 'name'>; isComplete: boolean };
export const marksKey = ({ auth }: RootState) => writtenKey(auth.data.currentUser, 'habits');
export const markId = (habitDay: HabitDay, { id }: Pick<Habit, 'id'>) => `${questionOf(habitDay)}, ${id}`;

/** The same habit, done on the day. The service's own counts follow with its answer. */
function asDone(habit: Habit, day: Day): Habit {
  if (habit.isComplete) return habit;
  const completionArray = habit.completionArray.map((one) => (one.date === day ? { ...one, completed: true } : one));
  const completedCount = completionArray.filter(({ completed }) => completed).length;
  const hasReachedGoal = habit.goal ? completedCount >= habit.goal : habit.hasReachedGoal;
  return { ...habit, isComplete: true, completionArray, completedCount, hasReachedGoal };
}

/** The habits as the user sees them: what he has done shows before its answer, and what he has undone after it. */
export const withMarks = (habits: readonly Habit[], marks: readonly Piece[] = [], habitDay: HabitDay): Habit[] =>
  habits.map((habit) => {
    const isDone = marks.some(({ id, values }) => id === markId(habitDay, habit) && (values as Mark).isComplete);
    return isDone ? asDone(habit, habitDay.day) : habit;
  });

/** What has been done goes directly behind the open ones, and what is open again behind the others. */
export const openFirst = (habits: readonly Habit[]): Habit[] =>
  [...habits].sort((a, b) => Number(a.isComplete) - Number(b.isComplete));
