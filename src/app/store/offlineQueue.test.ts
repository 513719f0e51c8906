import AsyncStorage from '@react-native-async-storage/async-storage';
import { waitFor } from '@testing-library/react-native';
import { submitLogout } from '@/modules/auth/operations';
import type { CurrentUser } from '@/shared/types';

import { startApp } from '../../../tests/unit/app';
import { enqueue } from './enqueue';
import { connectionChange } from './sharedActions';
import type { AppStore } from './store';

const ANN = 'ann.lee@example.test';

/** Enters the result `value` for the same item, again and again. */
function enter(store: AppStore, value: number) {
  const currentUser = store.getState().auth.data.currentUser as CurrentUser;
  store.dispatch(
    enqueue('submitWorkoutItem', {
      currentUser,
      userId: currentUser.id,
      accountCode: currentUser.accountCode,
      workoutDate: '2027-01-01',
      assignedWorkoutId: 1,
      data: [{ setId: 1, reps: value }],
    }),
  );
}

const range = (count: number) => Array.from({ length: count }, (_, index) => index + 1);

async function startWithRule(rule: object) {
  const app = await startApp(ANN);
  app.service.addRule({
    path: '/me/accounts/*/workouts/**',
    times: 0,
    status: 200,
    body: { workoutItem: {} },
    ...rule,
  });
  const sent = () =>
    app.service
      .requests()
      .filter(({ path }) => path.includes('/workouts/'))
      .map(({ time, body }) => ({ at: Date.parse(time), value: JSON.parse(body)[0].reps as number }));
  return { ...app, sent };
}

const waiting = (store: AppStore) => store.getState().network.actionQueue.length;

test('200 results entered offline survive a restart, and all arrive once, in order, 200 ms apart', async () => {
  const app = await startWithRule({});
  app.store.dispatch(connectionChange(false));
  for (const value of range(200)) enter(app.store, value);
  expect(app.sent()).toEqual([]);

  const { store } = await app.restart();
  expect(store.getState().network.isConnected).toBe(true);
  await waitFor(() => expect(waiting(store)).toBe(0), { timeout: 120_000 });

  const sent = app.sent();
  expect(sent.map(({ value }) => value)).toEqual(range(200));
  expect(Math.min(...sent.slice(1).map(({ at }, index) => at - (sent[index]?.at ?? 0)))).toBeGreaterThanOrEqual(200);
  await app.flush();
  expect((await AsyncStorage.getAllKeys()).filter((key) => key.startsWith('waiting:'))).toEqual([]);
});

test('a result leaves the queue only with an answer, be it a refusal; later ones go behind those that wait', async () => {
  const { store, service, sent } = await startWithRule({ times: 2, drop: true, status: undefined });
  service.addRule({ path: '/me/accounts/*/workouts/**', status: 400, message: 'No' });
  service.addRule({ path: '/me/accounts/*/workouts/**', times: 0, status: 200, body: { workoutItem: {} } });
  store.dispatch(connectionChange(false));
  enter(store, 1);
  store.dispatch(connectionChange(true));
  await waitFor(() => expect(sent()).toHaveLength(1));
  enter(store, 2);
  expect(store.getState().workouts.ui.workoutsError).toBeNull();

  await waitFor(() => expect(waiting(store)).toBe(0));
  expect(sent().map(({ value }) => value)).toEqual([1, 1, 1, 2]);
  expect(store.getState().workouts.ui.workoutsError).toBe('No');
  expect(store.getState().workouts.ui.isWorkoutSubmitLoading).toBe(false);
});

test('a sign-out drops what waits, here and in storage', async () => {
  const { store, sent, restart } = await startWithRule({});
  store.dispatch(connectionChange(false));
  enter(store, 1);
  store.dispatch(submitLogout());
  expect(waiting(store)).toBe(0);

  const next = await restart();
  expect(waiting(next.store)).toBe(0);
  expect(sent()).toEqual([]);
});

test.each(['{"data":', 'null', '{"data":{"currentUser":null}}'])(
  'a saved sign-in that reads %s signs out, and nothing is sent for the next user',
  async (damaged) => {
    const app = await startWithRule({});
    app.store.dispatch(connectionChange(false));
    enter(app.store, 1);
    await app.flush();
    await AsyncStorage.setItem('root', damaged);

    const { store } = await app.restart();
    expect(store.getState().auth.data.currentUser).toEqual({});
    expect(waiting(store)).toBe(0);
  },
);

test('a result that cannot be read holds up neither the start nor the others', async () => {
  const app = await startWithRule({});
  app.store.dispatch(connectionChange(false));
  enter(app.store, 1);
  await app.flush();
  await AsyncStorage.multiSet([
    ['waiting:a', 'null'],
    ['waiting:b', '{"place":0,"meta":{}}'],
  ]);

  const { store } = await app.restart();
  await waitFor(() => expect(waiting(store)).toBe(0));
  expect(app.sent().map(({ value }) => value)).toEqual([1]);
});
