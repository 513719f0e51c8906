import type { WorkoutItem } from '@/modules/workouts';

/** Computes once per item what depends on the item alone. */
export function perItem<Result>(make: (item: WorkoutItem) => Result) {
  const made = new WeakMap<WorkoutItem, Result>();
  return (item: WorkoutItem): Result => {
    if (!made.has(item)) made.set(item, make(item));
    return made.get(item) as Result;
  };
}
