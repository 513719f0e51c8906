import { waitFor } from '@testing-library/react-native';

import { createJournalEntry } from '@/modules/journal/operations';
import { create } from '@/store/creation';

import { startApp, until } from '../../../../tests/unit/app';
import { setOptOutModalOpen } from './actions';
import { setActiveWorkoutDate } from './calendar/calendarActions';
import { shownDay } from './day/chosenDay';
import { loadChosenDay, refreshChosenDay } from './day/dayOperations';
import { openItemAddress, openWorkoutItem } from './items/openItem';
import { type ItemAddress, submitOptOut, submitWorkoutItem } from './operations';
import type { WorkoutItem } from './types';

const SQUAT = { id: 1, assignedId: 41, title: 'Squat' } as WorkoutItem;

async function startDay() {
  jest.setSystemTime(new Date('2027-01-05T12:00:00Z'));
  const app = await startApp('ann.lee@example.test');
  const { service, store } = app;
  const answer = (path: string, body: unknown) => service.addRule({ path, times: 0, status: 200, body });
  answer('/me/accounts/500/workouts/2027-01-05', { title: 'Legs', workoutItems: [SQUAT] });
  answer('/me/accounts/500/workouts/2027-01-06', {
    title: 'Arms',
    workoutItems: [{ ...SQUAT, id: 2, assignedId: 42 }],
  });
  await store.dispatch(loadChosenDay());
  store.dispatch(openWorkoutItem(SQUAT, 0, 0));
  service.clearRequests();
  const address = () => openItemAddress(store.getState()) as ItemAddress;
  return { ...app, answer, address, asked: () => service.requests().map(({ method, path }) => `${method} ${path}`) };
}

const UNLOCKS = { completionRequired: true, completionId: 7 };

test.each([
  ['incomplete', {}, true, false, undefined],
  ['complete', { fullyCompleted: true }, true, true, undefined],
  ['complete where nothing waits for it', { fullyCompleted: true, ...UNLOCKS }, false, true, undefined],
  [
    'complete, and the rest of the day was locked',
    { fullyCompleted: true, ...UNLOCKS },
    true,
    true,
    'Workouts Unlocked!',
  ],
])('after a save the item is %s', async (_, saved, refreshWorkoutAfterCompleted, reloads, text) => {
  const { store, answer, address, asked } = await startDay();
  const workoutItem = { ...SQUAT, ...saved };
  answer('/**/items/41', { workoutItem, additionalData: { refreshWorkoutAfterCompleted } });
  await store.dispatch(submitWorkoutItem({ ...address(), about: {}, data: [{ setId: 1, reps: 5 }] }));
  const reload = reloads ? ['GET /me/accounts/500/workouts/2027-01-05'] : [];
  await waitFor(() => expect(asked()).toEqual(['POST /me/accounts/500/workouts/2027-01-05/items/41', ...reload]));
  expect(store.getState().workouts.ui.workoutAlert).toEqual(text ? { completionId: 7, text } : {});
});

test('what was saved shows as its day has it, where the answer does not say', async () => {
  const { store, service, answer, address } = await startDay();
  service.clearRules();
  const done = { ...SQUAT, optedOut: true };
  answer('/me/accounts/500/workouts/2027-01-05', { title: 'Legs', workoutItems: [done] });
  answer('/**/items/41/opt-out', {});
  await store.dispatch(submitOptOut(address(), 3));
  expect(store.getState().workouts.data.currentWorkoutItem).toMatchObject(done);
});

test('an open item keeps its day: what is saved later is filed there, and shows when that day is back', async () => {
  const { store, service, answer, address, asked } = await startDay();
  store.dispatch(setActiveWorkoutDate('2027-01-06'));
  expect(store.dispatch(openWorkoutItem(SQUAT, 0, 0))).toBe(false);
  await store.dispatch(loadChosenDay());
  expect(shownDay(store.getState())?.title).toBe('Arms');

  service.clearRequests();
  answer('/**/items/41', { workoutItem: { ...SQUAT, fullyCompleted: true } });
  answer('/**/items/41/opt-out', { ...SQUAT, optedOut: true });
  await store.dispatch(submitWorkoutItem({ ...address(), about: {}, data: { complete: true } }));
  await store.dispatch(submitOptOut(address(), 3));
  expect(asked()).toEqual([
    'POST /me/accounts/500/workouts/2027-01-05/items/41',
    'POST /me/accounts/500/workouts/2027-01-05/items/41/opt-out',
  ]);
  expect(service.requests()[1]?.body).toBe('{"optOut":3}');
  expect(shownDay(store.getState())?.title).toBe('Arms');
  store.dispatch(setActiveWorkoutDate('2027-01-05'));
  expect(shownDay(store.getState())?.sections).toMatchObject([[{ title: 'Squat', optedOut: true }]]);
  expect(store.dispatch(openWorkoutItem(SQUAT, 0, 0))).toBe(true);
  expect(address().workoutDate).toBe('2027-01-05');
});

test('a note that is written while the day loads stays with its item', async () => {
  const { store, service, asked } = await startDay();
  const path = '/me/accounts/500/workouts/2027-01-05';
  const note = { id: 5, associatedWorkoutAssignedId: 41 };
  const day = (item: object) => ({ title: 'Legs', workoutItems: [item] });
  service.clearRules();
  service.addRule({ method: 'POST', path: '/me/accounts/500/journals/entries', status: 200, body: note });
  service.addRule({ path, status: 200, body: day(SQUAT), delayMs: 500 });
  service.addRule({ path, status: 200, body: day({ ...SQUAT, journalEntries: [note] }) });
  const load = store.dispatch(refreshChosenDay());
  await waitFor(() => expect(asked()).toHaveLength(1));
  await store.dispatch(create(createJournalEntry('My Journal', { body: 'Felt heavy' })));
  await until(load);
  expect(shownDay(store.getState())?.workoutItems?.[0]?.journalEntries).toMatchObject([note]);
});

test('a page in place of the answer is no opt-out: its sheet stays open, and says so', async () => {
  const { store, answer, address } = await startDay();
  store.dispatch(setOptOutModalOpen(true));
  answer('/**/items/41/opt-out', '<html>Welcome to this network</html>');
  const text = expect.stringMatching('There was no answer.');
  expect(await store.dispatch(submitOptOut(address(), 3))).toMatchObject({ status: 'failed', text });
  expect(store.getState().workouts.data).toMatchObject({ isOptOutModalOpen: true, currentWorkoutItem: SQUAT });
});
