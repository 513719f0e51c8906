import { flag, id, list, number, orNull, record, type TypeOf, text } from '@/platform/schema';
import { day } from '@/shared/types';

/** A habit on the day that was asked for. */
export const Habit = record({
  id,
  name: text,
  /** 2: weekly, anything else daily. */
  cadence: number,
  /** Times a week. */
  frequency: number,
  category: record({ color: text, icon: text }),
  isComplete: flag,
  /** The week of the day, from Monday. */
  completionArray: list(record({ date: day, completed: flag })),
  completedCount: number,
  goal: orNull(number),
  hasReachedGoal: flag,
  currentStreak: number,
});
export interface Habit extends TypeOf<typeof Habit> {}
