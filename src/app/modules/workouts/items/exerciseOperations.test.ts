import { waitFor } from '@testing-library/react-native';

import { startApp } from '../../../../../tests/unit/app';
import { setCurrentWorkoutItem } from '../actions';
import type { WorkoutItem } from '../types';
import {
  fetchExercisesByTagIDForAccount,
  fetchMoreWorkoutHIstoryByExerciseId,
  fetchWorkoutHIstoryByExerciseId,
} from './exerciseOperations';

async function startWithItem(item: Partial<WorkoutItem>) {
  const app = await startApp('ann.lee@example.test');
  app.store.dispatch(setCurrentWorkoutItem(item as WorkoutItem));
  return { ...app, data: () => app.store.getState().workouts.data };
}

test('a list that comes late belongs to the item that asked for it', async () => {
  const { store, service, data } = await startWithItem({ tag: { id: 1 } });
  service.addRule({ path: '/accounts/500/exercises', status: 200, body: [{ id: 21 }] });
  const late = store.dispatch(fetchExercisesByTagIDForAccount(1, 500));
  store.dispatch(setCurrentWorkoutItem({ tag: { id: 2 } } as WorkoutItem));
  expect((await late).status).toBe('dropped');
  expect(data().exercisesForTag).toEqual([]);
});

test('the history grows page by page, each asked for once, until a page is not full', async () => {
  const { store, service, data } = await startWithItem({ exercise: { id: 9, name: 'Squat', type: 'L' } });
  const answer = (length: number) =>
    service.addRule({
      path: '/me/accounts/500/exercises/9/workouts/history',
      status: 200,
      body: Array(length).fill({}),
    });
  answer(5);
  await store.dispatch(fetchWorkoutHIstoryByExerciseId(9));
  expect(data()).toMatchObject({ workoutHistoryPage: 1, isEndOfWorkoutHistoryList: false });
  answer(4);
  void store.dispatch(fetchMoreWorkoutHIstoryByExerciseId(9));
  void store.dispatch(fetchMoreWorkoutHIstoryByExerciseId(9));
  await waitFor(() => expect(data().workoutHistory).toHaveLength(9));
  expect(data().isEndOfWorkoutHistoryList).toBe(true);
  expect(service.requests().map(({ query }) => query)).toEqual(['', 'page=2']);
});
