import type { DocumentItem } from '@/modules/documents/types';
import { authedClient } from '@/platform/http';
import type { CurrentUser, Exercise } from '@/shared/types';
import { forActingUser } from '@/store/actingUser';
import type { RootState } from '@/store/rootReducer';
import { serverOperation } from '@/store/serverOperation';
import { userPath } from '@/store/userPath';
import { workoutsActions } from '../actions';
import type { WorkoutHistoryEntry, WorkoutItem } from '../types';

const getExercises = async (accountCode: number, params: object) =>
  (await authedClient.get<Exercise[]>(`/accounts/${accountCode}/exercises`, { params })).data;

/** What the open item needs is wanted while that item is open. */
const whileOpen = (test: (item: WorkoutItem) => unknown) => {
  return ({ workouts }: RootState) =>
    Boolean(workouts.data.currentWorkoutItem && test(workouts.data.currentWorkoutItem));
};

export const fetchExercisesByTagIDForAccount = (tagId: number, accountCode: number) =>
  serverOperation({
    actions: workoutsActions.fetchTagExercises,
    place: 'workouts.exercisesForTag',
    isWanted: whileOpen(({ tag }) => tag?.id === tagId),
    request: () => getExercises(accountCode, { tagId }),
  });

/** Substitutes for an exercise that is opted out of. */
export const fetchSimilarExercisesByExerciseId = (exerciseId: number, accountCode: number) =>
  serverOperation({
    actions: workoutsActions.fetchSimilarExercises,
    place: 'workouts.similarExercisesForOptOut',
    isWanted: whileOpen(({ exercise }) => exercise?.id === exerciseId),
    request: () => getExercises(accountCode, { similarTo: exerciseId }),
  });

export const fetchAllLiftExercisesForAccount = (accountCode: number) =>
  serverOperation({
    actions: workoutsActions.fetchAllLiftExercises,
    place: 'workouts.optOutAllExercises',
    request: () => getExercises(accountCode, { type: 'L' }),
  });

/** With an address that is valid now. */
export const fetchDocumentById = (accountCode: number, documentId: number) =>
  serverOperation({
    actions: workoutsActions.fetchDocument,
    place: 'workouts.currentDocument',
    isWanted: whileOpen(({ documents }) => documents?.some(({ id }) => id === documentId)),
    request: async () =>
      (await authedClient.get<DocumentItem>(`/accounts/${accountCode}/documents/${documentId}`)).data,
  });

const HISTORY = 'workouts.workoutHistory';

async function getHistory(user: CurrentUser, userId: number, exerciseId: number, page?: number) {
  const path = `${userPath(user, userId)}/exercises/${exerciseId}/workouts/history`;
  return (await authedClient.get<WorkoutHistoryEntry[]>(path, { params: { page } })).data;
}

export const fetchWorkoutHIstoryByExerciseId = forActingUser((currentUser, userId, exerciseId: number) =>
  serverOperation({
    actions: workoutsActions.fetchHistory,
    place: HISTORY,
    isWanted: whileOpen(({ exercise }) => exercise?.id === exerciseId),
    request: () => getHistory(currentUser, userId, exerciseId),
    fallback: 'Unexpected error fetching workout history',
  }),
);

/** The next page. */
export const fetchMoreWorkoutHIstoryByExerciseId = forActingUser((currentUser, userId, exerciseId: number) =>
  serverOperation({
    actions: workoutsActions.fetchMoreHistory,
    place: HISTORY,
    once: true,
    isWanted: whileOpen(({ exercise }) => exercise?.id === exerciseId),
    request: ({ getState }) =>
      getHistory(currentUser, userId, exerciseId, (getState().workouts.data.workoutHistoryPage ?? 1) + 1),
  }),
);
