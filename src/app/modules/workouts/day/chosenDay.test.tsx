import type { UnknownAction } from '@reduxjs/toolkit';
import { act, waitFor } from '@testing-library/react-native';

import { authActions } from '@/modules/auth/actions';
import { clearSharedAthlete, setCurrentNavigation, setSharedAthlete } from '@/shared/state/actions';
import type { CurrentUser, UserSummary } from '@/shared/types';
import { useAppSelector } from '@/store/hooks';
import type { AppThunk } from '@/store/serverOperation';
import { changeAccountCode, connectionChange } from '@/store/sharedActions';

import { renderInApp, setAppState, startApp } from '../../../../../tests/unit/app';
import { clearWorkoutsError, setHiddenWorkoutsToggle, setIsViewingProgramLibrary } from '../actions';
import { setActiveWorkoutDate } from '../calendar/calendarActions';
import { fetchWorkoutCalendar, moveActiveDate } from '../calendar/calendarOperations';
import { submitWorkoutItem } from '../operations';
import { setSelectedProgram } from '../programs/programActions';
import { openProgramDay } from '../programs/programChoices';
import type { DayBasedProgram, DayBasedProgramDay } from '../types';
import { carouselDay, shownDay } from './chosenDay';
import { getWorkoutItemsForArray, refreshChosenDay } from './dayOperations';
import { useWorkoutsLoader } from './useWorkoutsLoader';

const ANN = { id: 12, first: 'Ann' } as UserSummary;
const BEN = { id: 13, first: 'Ben' } as UserSummary;
const PROGRAM = { dayBasedProgramId: 3 } as DayBasedProgram;
const DAY_2 = { trueDayNum: 2 } as DayBasedProgramDay;
const openDayView = setCurrentNavigation({ name: 'Workouts' });

function Loader() {
  useWorkoutsLoader();
  return null;
}

/** One for the whole app, and the day view's own. */
function Loaders() {
  const isDayViewOpen = useAppSelector(({ shared }) => shared.data.currentNavigation.name === 'Workouts');
  return (
    <>
      <Loader />
      {isDayViewOpen && <Loader />}
    </>
  );
}

/** On 5 January 2027. Every day answers with its path as its title. */
async function start(name: 'ann.lee' | 'cole.hart') {
  jest.setSystemTime(new Date('2027-01-05T12:00:00Z'));
  const app = await startApp(`${name}@example.test`);
  const { service, store } = app;
  const answer = (path: string, delayMs = 0) =>
    service.addRule({ path, times: 0, delayMs, status: 200, body: { title: path, workoutItems: [] } });
  renderInApp(<Loaders />, store);
  return {
    ...app,
    answer,
    asked: (part: string) =>
      service.requests().flatMap(({ path, query }) => (path.includes(part) ? `${path}?${query}` : [])),
    title: () => shownDay(store.getState())?.title,
    change: (...actions: (UnknownAction | AppThunk<unknown>)[]) =>
      act(async () => {
        for (const action of actions) store.dispatch(action);
      }),
    pass: (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms)),
  };
}

test('quick changes of the date end with the last one, in whatever order the answers come', async () => {
  const { store, change, answer, title, pass } = await start('ann.lee');
  answer('/me/accounts/500/workouts/2027-01-06', 900);
  answer('/me/accounts/500/workouts/2027-01-07', 300);
  await change(setActiveWorkoutDate('2027-01-06'));
  await change(setActiveWorkoutDate('2027-01-07'));
  expect(title()).toBeUndefined();
  await waitFor(() => expect(title()).toMatch('2027-01-07'));
  await pass(1000);
  expect(title()).toMatch('2027-01-07');
  expect(store.getState().workouts.ui.isWorkoutsLoading).toBe(false);
});

test('the app and the day view load a day with one request, and a day that shows again shows at once', async () => {
  const { change, answer, asked, title, pass } = await start('ann.lee');
  answer('/me/accounts/500/workouts/*');
  await waitFor(() => expect(title()).toBeDefined());
  await change(setActiveWorkoutDate('2027-01-06'), openDayView);
  await waitFor(() => expect(title()).toBeDefined());
  await change(setCurrentNavigation({}));
  await change(openDayView);
  expect(asked('2027-01-06')).toEqual([
    '/me/accounts/500/workouts/2027-01-06?organizeBySession=true&showHiddenItems=false',
  ]);
  await change(setActiveWorkoutDate('2027-01-05'));
  expect(title()).toBeDefined();

  await pass(60_000);
  await change(setCurrentNavigation({}));
  await change(openDayView);
  await waitFor(() => expect(asked('2027-01-05')).toHaveLength(3));
});

test('a program day and a date never stand in for each other', async () => {
  const { store, change, answer, asked, title, pass } = await start('ann.lee');
  answer('/me/accounts/500/workouts/2027-01-06', 500);
  answer('/me/accounts/500/day-based-workouts/3/days/2', 200);
  await change(setActiveWorkoutDate('2027-01-06'));
  await change(setSelectedProgram(PROGRAM), openProgramDay(DAY_2), openDayView);
  await waitFor(() => expect(title()).toMatch('days/2'));
  await pass(1000);
  expect(title()).toMatch('days/2');
  expect(asked('days/2')).toHaveLength(1);

  await change(moveActiveDate(1));
  expect(store.getState().workoutCalendar.data.activeWorkoutDate).toBe('2027-01-06');
  await change(setIsViewingProgramLibrary(false));
  expect(title()).toBeUndefined();
  await waitFor(() => expect(title()).toMatch('2027-01-06'));

  answer('/me/accounts/500/day-based-workouts/3/days/4', 500);
  await change(openProgramDay({ trueDayNum: 4 } as DayBasedProgramDay), setIsViewingProgramLibrary(false));
  await waitFor(() => expect(title()).toMatch('2027-01-06'));
  await waitFor(() => expect(asked('days/4')).toHaveLength(1));
  await pass(1000);
  expect(title()).toMatch('2027-01-06');
});

test("another athlete's days never show, nor their late answers; a coach without an athlete asks for nothing", async () => {
  const { store, service, change, answer, title, pass } = await start('cole.hart');
  const everything = [refreshChosenDay(), getWorkoutItemsForArray('2027-01-05'), openDayView] as const;
  await change(...everything, fetchWorkoutCalendar('2027-01-01', '2027-01-31'), connectionChange(true));
  await pass(1000);
  expect(service.requests()).toEqual([]);

  answer('/accounts/500/users/12/workouts/*');
  answer('/accounts/500/users/13/workouts/*', 500);
  const card = () => carouselDay('2027-01-05')(store.getState())?.title;
  await change(setSharedAthlete(ANN), getWorkoutItemsForArray('2027-01-05'));
  await waitFor(() => expect([title(), card()]).toEqual(Array(2).fill(expect.stringContaining('users/12'))));

  await change(setSharedAthlete(BEN), setActiveWorkoutDate('2027-01-05'), getWorkoutItemsForArray('2027-01-05'));
  expect([title(), card()]).toEqual([undefined, undefined]);
  await change(setSharedAthlete(ANN));
  await pass(2000);
  expect(title()).toMatch('users/12');
  expect(card()).toMatch('users/12');

  // Back and forth between two, their days are at hand, also without a network.
  await change(setSharedAthlete(BEN));
  await waitFor(() => expect(title()).toMatch('users/13'));
  await change(connectionChange(false), setSharedAthlete(ANN));
  expect([title(), card()]).toEqual(Array(2).fill(expect.stringContaining('users/12')));
  await change(clearSharedAthlete());
  expect(title()).toBeUndefined();
});

test.each([
  { name: 'cole.hart', asks: true },
  { name: 'ann.lee', asks: false },
] as const)('with the switch for hidden workouts on, $name asks for them: $asks', async ({ name, asks }) => {
  const { service, store, change, pass, asked } = await start(name);
  await change(setHiddenWorkoutsToggle(true), setSharedAthlete(ANN), setActiveWorkoutDate('2027-01-06'));
  await pass(1000);
  service.clearRequests();
  const hidden = async (...actions: Parameters<typeof change>) => {
    service.clearRequests();
    await change(...actions);
    await waitFor(() => expect(service.requests()).toHaveLength(1));
    return service.requests().map(({ query }) => new URLSearchParams(query).get('showHiddenItems'));
  };
  const [yes, no] = [[String(asks)], ['false']];
  expect(await hidden(setActiveWorkoutDate('2027-01-07'))).toEqual(yes);
  expect(await hidden(refreshChosenDay())).toEqual(yes);
  expect(await hidden(getWorkoutItemsForArray('2027-01-07'))).toEqual(yes);
  expect(await hidden(fetchWorkoutCalendar('2027-01-01', '2027-01-31', true))).toEqual(yes);
  expect(await hidden(fetchWorkoutCalendar('2027-01-01', '2027-01-31'))).toEqual(no);

  service.addRule({ path: '/**/items/41', status: 200, body: { workoutItem: { id: 41, fullyCompleted: true } } });
  const { currentUser } = store.getState().auth.data as { currentUser: CurrentUser };
  const item = { currentUser, userId: 12, accountCode: 500, workoutDate: '2027-01-07', assignedWorkoutId: 41 };
  service.clearRequests();
  await change(submitWorkoutItem({ ...item, about: {}, data: { complete: true } }));
  await waitFor(() => expect(asked('workouts/2027-01-07')).toHaveLength(2));
  expect(asked('workouts/2027-01-07')[1]).toMatch(`showHiddenItems=${asks}`);
});

test('without a network what is held shows; it is loaded when the network, or the user, is back', async () => {
  const { store, change, answer, asked, title, pass } = await start('ann.lee');
  for (const date of ['2027-01-05', '2027-01-06', '2027-01-07']) answer(`/me/accounts/500/workouts/${date}`);
  await waitFor(() => expect(title()).toMatch('2027-01-05'));
  await change(setActiveWorkoutDate('2027-01-06'));
  await waitFor(() => expect(title()).toMatch('2027-01-06'));
  await change(connectionChange(false));
  // The root does this at once, and whenever an item is left.
  for (let time = 0; time < 2; time += 1) {
    await change(setActiveWorkoutDate('2027-01-05'), setIsViewingProgramLibrary(false));
    expect(title()).toMatch('2027-01-05');
  }

  await change(setActiveWorkoutDate('2027-01-07'));
  expect([title(), asked('2027-01-07')]).toEqual([undefined, []]);
  await change(connectionChange(true));
  await waitFor(() => expect(title()).toMatch('2027-01-07'));

  // Meanwhile others may have entered something.
  const reloads = async (isAway: () => void, isBack: () => void) => {
    const count = asked('2027-01-07').length;
    act(isAway);
    await pass(6000);
    act(isBack);
    await waitFor(() => expect(asked('2027-01-07')).toHaveLength(count + 1));
  };
  await reloads(
    () => setAppState('background'),
    () => setAppState('active'),
  );
  await reloads(
    () => void store.dispatch(connectionChange(false)),
    () => void store.dispatch(connectionChange(true)),
  );
});

test('a day stays when it cannot be loaded again, and another organisation has days of its own', async () => {
  const { store, service, change, answer, title } = await start('ann.lee');
  const path = '/me/accounts/500/workouts/2027-01-05';
  answer(path);
  await waitFor(() => expect(title()).toBeDefined());
  service.clearRules();
  service.addRule({ path, status: 400, message: 'Too busy' });
  // Not for a moment does it go: the page would be back at its top.
  const titles = new Set<string | null | undefined>();
  const stop = store.subscribe(() => titles.add(title()));
  await act(async () => void (await store.dispatch(refreshChosenDay())));
  stop();
  expect([store.getState().workouts.ui.workoutsError, ...titles]).toEqual(['Too busy', path]);

  await change(setActiveWorkoutDate('2027-01-06'), clearWorkoutsError());
  await waitFor(() => expect(title()).toBeDefined());
  service.addRule({ path, status: 400, message: 'Still busy' });
  await change(setActiveWorkoutDate('2027-01-05'));
  await waitFor(() => expect(store.getState().workouts.ui.workoutsError).toBe('Still busy'));
  expect(title()).toBe(path);

  answer(path, 1000);
  answer('/me/accounts/700/workouts/2027-01-05');
  const user = { ...store.getState().auth.data.currentUser, accountCode: 700 } as CurrentUser;
  await change(refreshChosenDay());
  await change(authActions.fetchUser.fulfilled(user), changeAccountCode(true));
  await waitFor(() => expect(title()).toMatch('700'));
});
