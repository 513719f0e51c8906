import { actingPath } from '@/store/actingUser';
import { loadFrom } from '@/store/loadFrom';
import type { RootState } from '@/store/rootReducer';

import { workoutsActions } from '../actions';

export const fetchExercisesByTagIDForAccount = (path: string) => loadFrom(workoutsActions.fetchTagExercises, path);
/** Loads substitutes for an exercise that is left out. */
export const fetchSimilarExercisesByExerciseId = (path: string) =>
  loadFrom(workoutsActions.fetchSimilarExercises, path);
export const fetchAllLiftExercisesForAccount = (path: string) => loadFrom(workoutsActions.fetchAllLiftExercises, path);

/** The path of the history of the open item's exercise. */
export function workoutHistoryPath(state: RootState): string | undefined {
  const id = state.workouts.data.currentWorkoutItem?.exercise?.id;
  return id ? `${actingPath(state)}/exercises/${id}/workouts/history` : undefined;
}

export const fetchWorkoutHIstoryByExerciseId = (path: string, page?: number) =>
  loadFrom(workoutsActions.fetchHistory, path, { page });
