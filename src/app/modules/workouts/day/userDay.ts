import type { Day } from '@/shared/types';

import type { WorkoutDay, WorkoutItem } from '../types';

/** A person, and a date or a day of a program. */
export type UserDay = UserDate | UserProgramDay;
export type UserDate = { userId: number; date: Day; dayBasedProgramId?: undefined };
export type UserProgramDay = { userId: number; dayBasedProgramId: number; dayNum: number; date?: undefined };

/** Cache key of an athlete's date. */
export const keyOfDate = ({ userId, date }: UserDate) => `${userId} ${date}`;

/** A day as the store holds it. */
export type HeldDay = Partial<WorkoutDay> & {
  /** A section for each top-level item: that, and the items of its session. */
  sections: WorkoutItem[][];
  loadedFor: UserDay;
};

export const isSameDay = (a: UserDay, b: UserDay | undefined) =>
  a.userId === b?.userId &&
  a.dayBasedProgramId === b.dayBasedProgramId &&
  (a.dayBasedProgramId === undefined ? a.date === b.date : a.dayNum === (b as UserProgramDay).dayNum);

export const getCurrentWorkoutWithFlattenedSections = <Held extends Partial<WorkoutDay>>(day: Held) => ({
  ...day,
  sections: (day.workoutItems ?? []).map((item) => [item, ...(item.sessionBreakItems ?? [])]),
});
