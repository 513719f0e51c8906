import { actingUserId } from '@/store/actingUser';
import type { RootState } from '@/store/rootReducer';

import type { UserDay } from '../day/userDay';
import type { WorkoutItem } from '../types';
import type { FormCacheEntry } from '../workoutsState';
import { isFormCacheComplete } from './isFormCacheComplete';

/** By this the form cache knows an item, on a date or on a day of a program. */
export const keyOfItem = (item: WorkoutItem, day: Pick<UserDay, 'dayBasedProgramId'>) =>
  (day.dayBasedProgramId === undefined ? item.assignedId : item.saveDataId) as number;

/** The day of an item. One that is open keeps the day that it was opened from. */
function dayOfItem(state: RootState, itemKey: number): Partial<UserDay> {
  const { currentWorkoutItem: open, currentItemDay, currentWorkout, date } = state.workouts.data;
  if (open && currentItemDay && keyOfItem(open, currentItemDay) === itemKey) return currentItemDay;
  return currentWorkout?.loadedFor ?? { userId: actingUserId(state), date: date ?? undefined };
}

/** Where what is entered for an item is kept: by user, item, and date or program. */
export function cachePlaceOn(day: Partial<UserDay>, itemKey: number) {
  const { userId, date, dayBasedProgramId } = day;
  return { id: `${userId}:${itemKey}:${dayBasedProgramId ? `program ${dayBasedProgramId}` : date}`, dayBasedProgramId };
}

export const createCacheKey = (itemKey: number) => (state: RootState) =>
  cachePlaceOn(dayOfItem(state, itemKey), itemKey).id;

export const getCacheValueByKey =
  (itemKey: number) =>
  (state: RootState): FormCacheEntry | undefined =>
    state.workouts.data.forms[createCacheKey(itemKey)(state)];

/** Whether an item shows as done: saved, or on its way to be. */
export const isItemCompleted = (item: WorkoutItem, entry: FormCacheEntry | undefined) =>
  (!entry?.changed?.length && isFormCacheComplete(item, entry?.inputs ?? [])) ||
  Boolean(entry?.fullyCompleted ?? item.fullyCompleted);
