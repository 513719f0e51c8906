import AsyncStorage from '@react-native-async-storage/async-storage';
import { waitFor } from '@testing-library/react-native';
import { createElement } from 'react';

import { endSession, submitLogout } from '@/modules/auth/operations';
import { submitLogin } from '@/modules/auth/signIn';
import { switchAccounts } from '@/modules/auth/switchAccounts';
import { reportError } from '@/platform/crashReporting';
import { encode } from '@/platform/http';
import { alerts } from '@/shared/feedback/alerts';
import { PostponedAlert } from '@/shared/feedback/PostponedAlert';
import type { CurrentUser } from '@/shared/types';

import { pass, renderInApp, setAppState, startApp } from '../../../tests/unit/app';
import { enqueue } from './enqueue';
import { connectionChange, userReturned } from './sharedActions';
import type { AppStore } from './store';

jest.mock('@/platform/crashReporting', () => ({ addBreadcrumb() {}, reportError: jest.fn(), setCrashReportUser() {} }));

const ANN = 'ann.lee@example.test';
const ITEMS: Record<number, string> = { 1: 'Back Squat', 2: 'Plank' };

const SAVED = { method: 'POST', path: '/me/accounts/*/workouts/**', times: 0, status: 200, body: '' };

/** Enters the result `value` for the same item, again and again. */
function enter(store: AppStore, value: number, assignedWorkoutId = 1) {
  const currentUser = store.getState().auth.data.currentUser as CurrentUser;
  store.dispatch(
    enqueue('submitWorkoutItem', {
      currentUser,
      userId: currentUser.id,
      accountCode: currentUser.accountCode,
      workoutDate: '2027-01-01',
      assignedWorkoutId,
      data: [{ setId: 1, reps: value }],
      about: { [assignedWorkoutId]: ITEMS[assignedWorkoutId] ?? '' },
    }),
  );
}

const range = (count: number) => Array.from({ length: count }, (_, index) => index + 1);

async function startWithRule(rule: object) {
  const app = await startApp(ANN);
  app.service.addRule({ ...SAVED, ...rule });
  const sent = () =>
    app.service
      .requests()
      .filter(({ method, path }) => method === 'POST' && path.includes('/workouts/'))
      .map(({ time, body }) => ({ at: Date.parse(time), value: JSON.parse(body)[0].reps as number }));
  return { ...app, sent };
}

const storedKeys = async () => (await AsyncStorage.getAllKeys()).filter((key) => key.startsWith('waiting:'));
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
  expect(await storedKeys()).toEqual([]);
});

test('what was entered last goes out although the user leaves the app, where Android lets no time pass', async () => {
  const { store, service, sent } = await startWithRule({});
  enter(store, 1);
  enter(store, 2);
  enter(store, 3);
  setAppState('background');
  for (let tries = 0; tries < 500 && waiting(store); tries += 1) await fetch(service.url);
  expect(sent().map(({ value }) => value)).toEqual([1, 2, 3]);
  setAppState('active');
});

test('a result leaves the queue only with an answer, be it a refusal; later ones go behind those that wait', async () => {
  const { store, service, sent } = await startWithRule({ times: 2, drop: true, status: undefined });
  service.addRule({ path: '/me/accounts/*/workouts/**', status: 400, message: 'No' });
  service.addRule(SAVED);
  store.dispatch(connectionChange(false));
  enter(store, 1);
  store.dispatch(connectionChange(true));
  await waitFor(() => expect(sent()).toHaveLength(1));
  enter(store, 2);
  expect(store.getState().workouts.ui.workoutsError).toBeNull();

  await waitFor(() => expect(waiting(store)).toBe(0));
  expect(sent().map(({ value }) => value)).toEqual([1, 1, 1, 2]);
  expect(store.getState().workouts.ui.workoutsError).toBe('Back Squat: No');
  expect(store.getState().workouts.ui.isWorkoutSubmitLoading).toBe(false);
});

test('what gets no answer is tried more and more rarely, and soon again once something new is entered', async () => {
  const { store, sent } = await startWithRule({ drop: true, status: undefined });
  enter(store, 1);
  const pauses = () =>
    sent().flatMap(({ at }, index, { [index - 1]: last }) => (last ? Math.round((at - last.at) / 1000) : []));
  await waitFor(() => expect(sent()).toHaveLength(4), { timeout: 200_000 });
  expect(pauses()).toEqual([5, 10, 20]);
  enter(store, 2);
  await waitFor(() => expect(sent()).toHaveLength(6), { timeout: 200_000 });
  expect(pauses().slice(3)).toEqual([0, 5]);
});

test('what waits while the service fails is sent ever more rarely, and at once when its user is back', async () => {
  const { store, service, sent } = await startWithRule({ status: 500 });
  enter(store, 1);
  await pass(800_000);
  const minutes = sent().map(({ at }, index, { [index - 1]: last = { at } }) => Math.round((at - last.at) / 60_000));
  expect(minutes.slice(-4)).toEqual([1, 2, 4, 5]);
  service.clearRules();
  service.addRule(SAVED);
  const back = Date.now();
  store.dispatch(userReturned());
  await waitFor(() => expect(waiting(store)).toBe(0));
  expect(Date.now() - back).toBeLessThan(5000);
});

test.each([
  { what: 'a time-out', rule: { status: 408 } },
  { what: 'too many requests', rule: { status: 429 } },
  { what: 'a gateway without the service', rule: { status: 502 } },
  { what: 'a page of something in between', rule: { status: 403, body: '<html>Sign in to this network</html>' } },
  { what: 'a page that looks like success', rule: { status: 200, body: '<html>Welcome</html>' } },
  { what: 'a fault that passes', rule: { status: 500 } },
  { what: 'an answer that got lost', rule: { lose: true as const } },
])('$what refuses no result', async ({ rule }) => {
  const { store, service, sent } = await startWithRule({ times: 2, status: undefined, body: undefined, ...rule });
  service.addRule(SAVED);
  enter(store, 1);
  await waitFor(() => expect(waiting(store)).toBe(0));
  expect(sent().map(({ value }) => value)).toEqual([1, 1, 1]);
  expect(store.getState().workouts.ui.workoutsError).toBeNull();
});

const FAULT = { status: 500, message: 'No luck' };
test.each<[answer: string, when: string, rule: object]>([
  ['500', 'a minute later', FAULT],
  ['500', 'when the network is back', FAULT],
  ['500', 'after a restart', FAULT],
  ['504', 'a minute later', { status: 504 }],
  ['no answer', 'a minute later', { drop: true }],
  ['too late an answer', 'a minute later', { status: 200, delayMs: 45_000 }],
])('what always gets %s stays, says so, lets other items pass, and goes out in order %s', async (_, when, rule) => {
  const app = await startWithRule({});
  app.service.clearRules();
  app.service.addRule({ path: '/**/items/1', times: 0, ...rule });
  app.service.addRule({ path: '/**/items/2', method: 'POST', times: 0, status: 200, body: '' });
  renderInApp(createElement(PostponedAlert), app.store);
  enter(app.store, 1);
  enter(app.store, 2);
  enter(app.store, 3, 2);
  await waitFor(() => expect(waiting(app.store)).toBe(2), { timeout: 120_000 });
  const values = app.sent().map(({ value }) => value);
  expect([new Set(values.slice(0, -1)), values.at(-1)]).toEqual([new Set([1]), 3]);
  await waitFor(() => expect(alerts.items()).toHaveLength(1));
  const reason = rule === FAULT ? /^No luck/ : /^Unexpected error saving workout/;
  expect(alerts.items()[0]).toMatchObject({ title: 'Error', message: expect.stringMatching(reason) });
  expect(alerts.items()[0]?.message).toMatch(/: Back Squat$/);

  await app.flush();
  expect(await storedKeys()).toHaveLength(2);
  app.service.clearRules();
  app.service.clearRequests();
  app.service.addRule({ path: '/**/items/1', method: 'POST', times: 0, status: 200, body: '' });
  const { store } = when === 'after a restart' ? await app.restart() : app;
  if (when === 'when the network is back') for (const isOn of [false, true]) store.dispatch(connectionChange(isOn));
  await waitFor(() => expect(waiting(store)).toBe(0), { timeout: 300_000 });
  expect(app.sent().map(({ value }) => value)).toEqual([1, 2]);
  expect(store.getState().workouts.ui.workoutsError).toBeNull();
});

async function signIn(store: AppStore, username: string) {
  void store.dispatch(submitLogin(encode({ grant_type: 'password', username, password: 'training1' })));
  await waitFor(() => expect(store.getState().auth.data.currentUser.email).toBe(username));
}

test.each(['at once', 'after a restart'])(
  'what waits at a sign-out that nobody asked for goes out when its user is back (%s)',
  async (when) => {
    const app = await startWithRule({ status: 503, times: 1, body: undefined });
    app.service.addRule(SAVED);
    enter(app.store, 1);
    enter(app.store, 2);
    await waitFor(() => expect(app.sent()).toHaveLength(1));
    app.store.dispatch(endSession());
    const { store } = when === 'at once' ? app : await app.restart();

    await signIn(store, 'ben.roy@example.test');
    enter(store, 3);
    await waitFor(() => expect(app.sent().map(({ value }) => value)).toEqual([1, 3]));
    store.dispatch(submitLogout());
    expect(waiting(store)).toBe(2);

    await signIn(store, ANN);
    await waitFor(() => expect(waiting(store)).toBe(0));
    expect(app.sent().map(({ value }) => value)).toEqual([1, 3, 1, 2]);
  },
);

test('who logs out drops what he has waiting, here and in storage', async () => {
  const { store, sent, restart } = await startWithRule({});
  store.dispatch(connectionChange(false));
  enter(store, 1);
  store.dispatch(submitLogout());
  expect(waiting(store)).toBe(0);

  const next = await restart();
  expect(waiting(next.store)).toBe(0);
  expect(sent()).toEqual([]);
});

test('an organisation gets its own results, whichever its user has turned to', async () => {
  const { store, service } = await startWithRule({ times: 1, drop: true });
  service.addRule({ path: '/me/accounts/500/workouts/**', status: 400, message: 'Too late' });
  enter(store, 1);
  void store.dispatch(switchAccounts(700));
  await waitFor(() => expect(store.getState().auth.data.currentUser.accountCode).toBe(700));
  await waitFor(() => expect(waiting(store)).toBe(0));
  expect(store.getState().workouts.ui.workoutsError).toBe('Back Squat: Too late');
});

test.each(['{"data":', 'null', '{"data":{"currentUser":null}}'])(
  'a saved sign-in that reads %s signs out, and what waits does so for its user',
  async (damaged) => {
    const app = await startWithRule({});
    app.store.dispatch(connectionChange(false));
    enter(app.store, 1);
    await app.flush();
    await AsyncStorage.setItem('root', damaged);

    const { store } = await app.restart();
    expect(store.getState().auth.data.currentUser).toEqual({});
    expect(waiting(store)).toBe(1);
  },
);

test('what cannot be read or is not known is reported and stays in storage, and the others go out', async () => {
  const app = await startWithRule({});
  app.store.dispatch(connectionChange(false));
  enter(app.store, 1);
  await app.flush();
  const [key = ''] = await storedKeys();
  const other = JSON.parse((await AsyncStorage.getItem(key)) ?? '');
  const strange = {
    'waiting:a': 'null',
    'waiting:b': '{"place":0,"meta":{}}',
    'waiting:c': JSON.stringify({ ...other, meta: { ...other.meta, name: 'submitDream' } }),
  };
  await AsyncStorage.multiSet(Object.entries(strange));

  const { store, flush } = await app.restart();
  expect(reportError).toHaveBeenCalledTimes(1);
  await waitFor(() => expect(waiting(store)).toBe(0));
  expect(app.sent().map(({ value }) => value)).toEqual([1]);
  await flush();
  expect(await storedKeys()).toEqual(Object.keys(strange));
});
