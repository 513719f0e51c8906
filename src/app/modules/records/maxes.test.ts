import { waitFor } from '@testing-library/react-native';

import { setSharedAthlete } from '@/shared/state/actions';
import { create } from '@/store/creation';
import { shown } from '@/store/loaded';

import { askAs } from '../../../../service/askAs';
import { startApp, until } from '../../../../tests/unit/app';
import {
  createMaxRecordForExercise,
  getMaxesForUser,
  getMaxForExercise,
  getMaxHistory,
  lastMaxId,
  setMaxAsActive,
  setMaxAsArchived,
} from './maxesOperations';
import { maxPath, userMaxesPath } from './maxPaths';

const SQUAT = 201;
const ANN = 12;
const BEN = 13;

async function startMaxes(email: string, athleteId?: number) {
  const app = await startApp(email);
  const { store, service } = app;
  if (athleteId) store.dispatch(setSharedAthlete({ id: athleteId } as never));
  const state = () => store.getState();
  const data = () => state().maxes.data;
  const path = () => maxPath(state(), SQUAT) as string;
  const load = async (query = '?limit=10') => {
    await store.dispatch(getMaxesForUser(userMaxesPath(state()) as string));
    await store.dispatch(getMaxForExercise(path()));
    await store.dispatch(getMaxHistory(`${path()}/history${query}`));
  };
  await load();
  service.clearRequests();
  return {
    ...app,
    load,
    path,
    history: () => data().maxHistory.data ?? [],
    lift: (name: string) =>
      shown(data().userMaxes, userMaxesPath(state()))?.find(({ exerciseName }) => exerciseName === name)?.value,
    sent: () => service.requests().map(({ method, path, query }) => `${method} ${path}${query ? `?${query}` : ''}`),
  };
}

const newMax = { day: '2099-01-31', isCurrent: true, values: { weight: 215.5, reps: 1 } };

test('a new max is sent once, and everything that shows it or follows it loads again', async () => {
  const { store, service, sent, history, lift } = await startMaxes('ann.lee@example.test');
  expect(lift('Front Squat')).toBe('164 lbs');
  await store.dispatch(create(createMaxRecordForExercise({ userId: ANN, exerciseId: SQUAT }, newMax)));
  await waitFor(() => expect(lift('Front Squat')).toBe('172.4 lbs'));
  expect(sent()).toEqual([
    'POST /me/accounts/500/exercises/201/maxes',
    'GET /me/accounts/500/exercises/201/maxes/history?limit=10',
    'GET /me/accounts/500/exercises/201/maxes',
    'GET /accounts/500/users/12/exercises/maxes?type=L',
  ]);
  expect(JSON.parse(service.requests()[0]?.body ?? '')).toMatchObject({
    dateSet: '2099-01-31',
    setCurrentMax: true,
    weight: 215.5,
    reps: 1,
  });
  expect(history().find(({ isCurrentMax }) => isCurrentMax)?.value).toBe('215.5 lbs');
});

test("a coach's change belongs to the athlete for whom it was made, and leaves another one's maxes alone", async () => {
  const { store, service, sent, history, load } = await startMaxes('cole.hart@example.test', ANN);
  const [newest, second] = history();
  service.addRule({ method: 'PUT', path: '/accounts/**', delayMs: 1000 });
  const late = store.dispatch(setMaxAsActive({ userId: ANN, exerciseId: SQUAT }, second?.id ?? 0));
  store.dispatch(setSharedAthlete({ id: BEN } as never));
  await load();
  const bens = history();
  service.clearRequests();
  await jest.advanceTimersByTimeAsync(1500);
  await late;
  const { userMaxes, maxHistory, selectedMax } = store.getState().maxes.data;
  expect([userMaxes, maxHistory, selectedMax].map(({ isLoading }) => isLoading)).toEqual([false, false, false]);
  expect(history()).toBe(bens);

  store.dispatch(setSharedAthlete({ id: ANN } as never));
  await load();
  expect(history().map(({ isCurrentMax }) => isCurrentMax)).toEqual([false, true, ...Array(8).fill(false)]);
  await store.dispatch(setMaxAsArchived({ userId: ANN, exerciseId: SQUAT }, newest?.id ?? 0));
  expect(history()[0]?.id).toBe(second?.id);
  expect(sent()).toContain(`PUT /accounts/500/users/12/exercises/201/maxes/${newest?.id}/archive`);
});

test('a change whose answer gets lost counts if it has arrived; what fails says why', async () => {
  const { store, service, history, load } = await startMaxes('ann.lee@example.test');
  const subject = { userId: ANN, exerciseId: SQUAT };
  const before = store.dispatch(lastMaxId(subject));
  const add = () => store.dispatch(create(createMaxRecordForExercise(subject, newMax)));
  service.addRule({ method: 'POST', path: '/me/**', lose: true });
  expect(await add()).toMatchObject({ status: 'done' });
  service.addRule({ method: 'POST', path: '/me/**', drop: true });
  // The one that is there already is not taken for it.
  await load();
  expect(await add()).toMatchObject({ status: 'failed', text: expect.stringContaining('no answer') });
  // After a try of which nobody knows it is.
  expect(await store.dispatch(createMaxRecordForExercise(subject, newMax).look(before))).toMatchObject({
    status: 'done',
  });
  service.addRule({ method: 'POST', path: '/me/**', status: 400, message: 'Too heavy' });
  expect(await add()).toMatchObject({ status: 'failed', text: 'Too heavy' });
  const [first] = history();
  const archive = () => store.dispatch(setMaxAsArchived(subject, first?.id ?? 0));
  service.addRule({ method: 'PUT', path: '/accounts/**', status: 500 });
  expect(await archive()).toMatchObject({ status: 'failed', text: 'An Unknown Error Occurred' });
  expect(history()[0]?.id).toBe(first?.id);
  service.addRule({ method: 'PUT', path: '/accounts/**', lose: true });
  expect(await archive()).toMatchObject({ status: 'done' });
  expect(history().some(({ id }) => id === first?.id)).toBe(false);
});

test('what is changed shows with its answer, and the star stands at what is called the current max', async () => {
  const { store, service, history } = await startMaxes('ann.lee@example.test');
  const subject = { userId: ANN, exerciseId: SQUAT };
  const current = () => [
    store.getState().maxes.data.selectedMax.data?.value,
    history().find(({ isCurrentMax }) => isCurrentMax)?.value,
  ];
  // The loads that follow the change fail.
  service.addRule({ method: 'GET', path: '/**', times: 0, status: 500 });
  await store.dispatch(create(createMaxRecordForExercise(subject, newMax)));
  expect([history()[0]?.value, history().length]).toEqual(['215.5 lbs', 10]);
  expect(current()).toEqual(['215.5 lbs', '215.5 lbs']);

  // The second waits for the first, which takes longer.
  const [, second, third] = history();
  service.addRule({ method: 'PUT', path: '/accounts/**', delayMs: 2000 });
  const changes = [second, third].map((entry) => store.dispatch(setMaxAsActive(subject, entry?.id ?? 0)));
  await until(Promise.all(changes));
  expect(current()).toEqual([third?.value, third?.value]);
});

test('older maxes follow when all that show are archived, and what somebody else has archived goes', async () => {
  const { store, service, history } = await startMaxes('ann.lee@example.test');
  const subject = { userId: ANN, exerciseId: SQUAT };
  const [first, ...others] = history();
  const coach = await askAs(service, 'cole.hart');
  await coach('PUT', `accounts/500/users/12/exercises/201/maxes/${first?.id}/archive`);
  expect(await store.dispatch(setMaxAsActive(subject, first?.id ?? 0))).toMatchObject({ text: 'No such max' });
  await waitFor(() => expect(history().some(({ id }) => id === first?.id)).toBe(false));
  await Promise.all(others.map(({ id }) => store.dispatch(setMaxAsArchived(subject, id))));
  await waitFor(() => expect(history()).toHaveLength(2));
});
