import type { DocumentItem } from '@/modules/documents';
import { authedClient, recordOf } from '@/platform/http';
import { actingPath } from '@/store/actingUser';
import { loadFrom } from '@/store/loadFrom';
import type { RootState } from '@/store/rootReducer';
import { serverOperation } from '@/store/serverOperation';
import { workoutsActions } from '../actions';

export const fetchExercisesByTagIDForAccount = (path: string) => loadFrom(workoutsActions.fetchTagExercises, path);
/** Substitutes for an exercise that is opted out of. */
export const fetchSimilarExercisesByExerciseId = (path: string) =>
  loadFrom(workoutsActions.fetchSimilarExercises, path);
export const fetchAllLiftExercisesForAccount = (path: string) => loadFrom(workoutsActions.fetchAllLiftExercises, path);

/** With an address that is valid now. */
export const fetchDocumentById = (accountCode: number, documentId: number) =>
  serverOperation({
    actions: workoutsActions.fetchDocument,
    place: 'workouts.currentDocument',
    isWanted: ({ workouts }) =>
      Boolean(workouts.data.currentWorkoutItem?.documents?.some(({ id }) => id === documentId)),
    request: async () =>
      recordOf(await authedClient.get<DocumentItem>(`/accounts/${accountCode}/documents/${documentId}`), 'url'),
  });

/** Of the open item's exercise. */
export function workoutHistoryPath(state: RootState): string | undefined {
  const exercise = state.workouts.data.currentWorkoutItem?.exercise;
  return exercise && `${actingPath(state)}/exercises/${exercise.id}/workouts/history`;
}

export const fetchWorkoutHIstoryByExerciseId = (path: string, page?: number) =>
  page
    ? loadFrom(workoutsActions.fetchMoreHistory, path, { page })
    : loadFrom(workoutsActions.fetchHistory, path, { fallback: 'Unexpected error fetching workout history' });
