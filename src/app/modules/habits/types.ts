import type { Day, Glyph } from '@/shared/types';

/** As it stands on the day that was asked for. */
export type Habit = {
  id: number;
  name: string;
  /** 2: weekly, anything else daily. */
  cadence: number;
  /** Times a week. */
  frequency: number;
  category: { color: string; icon: Glyph };
  isComplete: boolean;
  /** The week of the day, from Monday. */
  completionArray: { date: Day; completed: boolean }[];
  completedCount: number;
  goal: number | null;
  hasReachedGoal: boolean;
  currentStreak: number;
};
