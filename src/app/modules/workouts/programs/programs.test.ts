import { waitFor } from '@testing-library/react-native';

import { alerts } from '@/shared/feedback/alerts';

import { sent, startApp, until } from '../../../../../tests/unit/app';
import { setEntered, setIsViewingProgramLibrary } from '../actions';
import { shownDay } from '../day/chosenDay';
import { enteredAt, enteredIdOn } from '../items/entered';
import type { DayBasedProgram, DayBasedProgramDay, WorkoutItem } from '../types';
import {
  completeProgram,
  markProgramDay,
  openNextSession,
  openProgram,
  openProgramDay,
  resetProgram,
  stepProgramDay,
} from './programChoices';
import { fetchActiveProgram, fetchAllProgramDays, isProgramListLoading, programList } from './programLists';

const PROGRAMS = [{ dayBasedProgramId: 3 }, { dayBasedProgramId: 4 }] as [DayBasedProgram, DayBasedProgram];
const [PROGRAM, OTHER] = PROGRAMS;
const DAYS = [1, 2, 3].map((trueDayNum) => ({ trueDayNum, trueWeekNum: 1 })) as DayBasedProgramDay[];
const WRITER = { id: 12, accountCode: 500 };
const SQUAT = { id: 1, saveDataId: 41, title: 'Squat' } as WorkoutItem;

afterEach(() => {
  for (const alert of alerts.items()) alert.answer(true);
});

/** Program 3 is open, with its weeks, days and next session. */
async function startProgram() {
  const app = await startApp('ann.lee@example.test');
  const { service, store } = app;
  const path = (end: string) => `/me/accounts/500/day-based-workouts${end}`;
  const answer = (end: string, body: object) => service.addRule({ path: path(end), times: 0, status: 200, body });
  answer('', PROGRAMS);
  answer('/3/program-data', DAYS);
  answer('/3/weeks', [{ trueWeekNum: 1 }]);
  answer('/3/weeks/1', DAYS);
  answer('/3/next-session', { trueDayNum: 2, trueWeekNum: 1 });
  for (const { trueDayNum } of DAYS) {
    answer(`/3/days/${trueDayNum}`, { trueDayNum, title: `Day ${trueDayNum}`, workoutItems: [SQUAT] });
  }
  const state = () => store.getState();
  store.dispatch(openProgram(PROGRAM));
  for (const load of [fetchActiveProgram, fetchAllProgramDays]) await store.dispatch(load());
  await waitFor(() => expect(programList('programWeeks')(state())).toHaveLength(1));
  return { ...app, path, answer, state, title: () => shownDay(state())?.title };
}

/** Opens a day in the day view. */
async function openDay({ store, title }: Awaited<ReturnType<typeof startProgram>>, dayNum: number) {
  store.dispatch(openProgramDay(DAYS[dayNum - 1] as DayBasedProgramDay));
  await waitFor(() => expect(title()).toBe(`Day ${dayNum}`));
}

test('what belongs to one program never shows under another, though its own fails to load', async () => {
  const { store, service, path, state } = await startProgram();
  service.addRule({ path: path('/4/weeks'), status: 400 });
  store.dispatch(openProgram(OTHER));
  await waitFor(() => expect(isProgramListLoading('programWeeks')(state())).toBe(false));
  expect(programList('programWeeks')(state())).toBeUndefined();
  expect(programList('programActive')(state())).toBeUndefined();
  store.dispatch(openProgram(PROGRAM));
  expect(programList('programWeeks')(state())).toHaveLength(1);
});

test('the strip steps from the day that is held, also when the next one did not load', async () => {
  const app = await startProgram();
  const { store, service, path, title, state } = app;
  await openDay(app, 1);
  service.clearRules();
  service.addRule({ path: path('/3/days/2'), status: 400, message: 'Locked' });
  store.dispatch(stepProgramDay(1));
  await waitFor(() => expect(state().workouts.ui.workoutsError).toBe('Locked'));
  expect(title()).toBeUndefined();
  app.answer('/3/days/2', { trueDayNum: 2, title: 'Day 2', workoutItems: [] });
  store.dispatch(stepProgramDay(1));
  await waitFor(() => expect(title()).toBe('Day 2'));
});

test.each([
  ['the next day opens', 1, 'Day 2'],
  ['the last day stays', 3, 'Day 3'],
])('after a skip %s, and no other day reads "Skipped"', async (_, dayNum, expected) => {
  const app = await startProgram();
  const { store, answer, title, state } = app;
  await openDay(app, dayNum);
  answer(`/3/days/${dayNum}/status`, { status: 'Skipped', trueDayNum: dayNum });
  void store.dispatch(markProgramDay('Skipped'));
  await waitFor(() => expect(state().programs.ui.isSkippingWorkout).toBe(true));
  expect(state().workouts.ui.workoutAlert).toEqual({ workoutId: dayNum, text: 'Workout Skipped!' });
  await jest.advanceTimersByTimeAsync(2000);
  expect(title()).toBe(`Day ${dayNum}`);
  await waitFor(() => expect([title(), state().programs.ui.isSkippingWorkout]).toEqual([expected, false]));
});

test('after a skip nothing moves on for one who has gone elsewhere meanwhile', async () => {
  const app = await startProgram();
  const { store, service, answer, path, title, state } = app;
  await openDay(app, 1);
  answer('/3/days/1/status', { status: 'Skipped', trueDayNum: 1 });
  void store.dispatch(markProgramDay('Skipped'));
  await waitFor(() => expect(state().programs.ui.isSkippingWorkout).toBe(true));
  store.dispatch(openProgramDay(DAYS[2] as DayBasedProgramDay));
  expect(state().programs.ui.isSkippingWorkout).toBe(false);
  await waitFor(() => expect(title()).toBe('Day 3'));
  await jest.advanceTimersByTimeAsync(3000);
  expect(state().programs.data.selectedProgramDay?.trueDayNum).toBe(3);
  expect(service.requests().filter((request) => request.path === path('/3/days/2'))).toEqual([]);
});

test('a day can be marked while the answer for another one is on its way, which changes nothing on it', async () => {
  const app = await startProgram();
  const { store, service, path, state, title } = app;
  await openDay(app, 1);
  service.addRule({ path: path('/3/days/1/status'), delayMs: 4000, status: 200, body: {} });
  service.addRule({ path: path('/3/days/2/status'), status: 200, body: {} });
  const skip = store.dispatch(markProgramDay('Skipped'));
  await openDay(app, 2);
  await store.dispatch(markProgramDay('Completed'));
  expect(sent(app, /status$/, 'PUT').map(({ path: sentTo }) => sentTo)).toEqual(
    [1, 2].map((day) => path(`/3/days/${day}/status`)),
  );
  await waitFor(() => expect(state().workouts.ui.workoutAlert.workoutId).toBe(1));
  expect(state().programs.ui.isSkippingWorkout).toBe(false);
  await until(skip);
  expect(title()).toBe('Day 2');
});

test('a refused skip says why at once', async () => {
  const app = await startProgram();
  await openDay(app, 1);
  app.service.clearRules();
  app.service.addRule({ path: app.path('/3/days/1/status'), status: 400, message: 'Not today' });
  await app.store.dispatch(markProgramDay('Skipped'));
  expect(alerts.items()).toMatchObject([{ title: 'Error', message: 'Not today' }]);
});

test('a change whose answer gets lost has been made, and nothing else is said', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  store.dispatch(openProgram({ dayBasedProgramId: 1 } as DayBasedProgram));
  store.dispatch(openProgramDay({ trueDayNum: 3 } as DayBasedProgramDay));
  const loseAnswer = (method: string) => service.addRule({ method, path: '/**/day-based-workouts/1/**', lose: true });
  loseAnswer('PUT');
  await store.dispatch(markProgramDay('Completed'));
  await waitFor(() => expect(shownDay(store.getState())?.status).toBe('Completed'));
  loseAnswer('POST');
  await store.dispatch(completeProgram());
  expect(store.getState().programs.data.selectedProgram?.status).toBe('Completed');
  expect(alerts.items()).toEqual([]);
});

test('a program that is reset forgets what was entered in it, and nothing else', async () => {
  const app = await startProgram();
  const { store, answer, state } = app;
  const ofProgram = enteredIdOn({ userId: 12, dayBasedProgramId: 3, dayNum: 2 }, 41);
  for (const id of [enteredIdOn({ userId: 12, date: '2027-01-05' }, 99), ofProgram]) {
    store.dispatch(setEntered({ id, writer: WRITER, unsent: [{ setId: 1 }] }));
  }
  await openDay(app, 2);
  expect(enteredAt(state(), ofProgram).unsent).toHaveLength(1);
  answer('/3', PROGRAM);
  await store.dispatch(resetProgram());
  expect(enteredAt(state(), ofProgram).unsent).toEqual([]);
  expect(Object.keys(state().entered)).toHaveLength(1);
});

test('the next session opens with its week, or says that it cannot', async () => {
  const { store, service, state, title, path } = await startProgram();
  expect(await store.dispatch(openNextSession())).toBe(true);
  expect(state().programs.data.selectedProgramWeek?.trueWeekNum).toBe(1);
  await waitFor(() => expect(title()).toBe('Day 2'));

  store.dispatch(setIsViewingProgramLibrary(false));
  service.clearRules();
  service.addRule({ path: path('/3/weeks/1'), status: 500 });
  expect(await store.dispatch(openNextSession())).toBe(false);
  expect(alerts.items()).toMatchObject([{ message: 'Unexpected error fetching active program' }]);
});
