import type { UnknownAction } from '@reduxjs/toolkit';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { authActions } from '@/modules/auth/actions';
import { MainStack } from '@/modules/navigation/MainStack';
import { clearSharedAthlete, setSharedAthlete } from '@/shared/state/actions';
import type { CurrentUser, UserSummary } from '@/shared/types';

import { renderInApp, startApp } from '../../../../../tests/unit/app';
import { setIsViewingProgramLibrary } from '../actions';

const ANN = { id: 12, first: 'Ann', last: 'Lee', pic: '' } as UserSummary;
const BEN = { id: 13, first: 'Ben', last: 'Roy', pic: '' } as UserSummary;

/** On Tuesday, 5 January 2027. */
async function start(name: 'ann.lee' | 'cole.hart') {
  jest.setSystemTime(new Date('2027-01-05T12:00:00Z'));
  const { service, store } = await startApp(`${name}@example.test`);
  renderInApp(<MainStack />, store);
  return {
    service,
    store,
    change: (action: UnknownAction) => act(async () => void store.dispatch(action)),
    pass: (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms)),
    asked: (part: RegExp) => service.requests().flatMap(({ path }) => (part.test(path) ? [path] : [])),
    answer: (path: string, delayMs: number, ...titles: string[]) => {
      const workoutItems = titles.map((title, id) => ({ id, title, icon: 'lift' }));
      service.addRule({ path, times: 0, delayMs, status: 200, body: { workoutItems } });
    },
  };
}

/** The phone draws cards as they come near. */
function swipeToEnd(card: string) {
  const layoutMeasurement = { height: 326, width: 750 };
  const contentSize = { height: 326, width: 2600 };
  fireEvent(screen.getByText(card), 'contentSizeChange', contentSize.width, contentSize.height);
  const nativeEvent = { contentOffset: { x: 1850, y: 0 }, contentSize, layoutMeasurement };
  fireEvent.scroll(screen.getByText(card), { nativeEvent });
}

test("a coach sees the chosen athlete's four days, each as soon as it is there", async () => {
  const { service, store, change, pass, asked, answer } = await start('cole.hart');
  screen.getByText('Choose an athlete to view their dashboard.');
  expect(screen.queryByText('Workout Calendar')).toBeNull();
  await pass(1000);
  expect(asked(/workouts\//)).toEqual([]);

  answer('/accounts/500/users/12/workouts/2027-01-05', 5000, "Ann's Squat");
  answer('/accounts/500/users/12/workouts/2027-01-06', 0, "Ann's Press", 'B', 'C', 'D', 'E');
  service.addRule({ path: '/accounts/500/users/12/workouts/2027-01-07', status: 500 });
  answer('/accounts/500/users/12/workouts/2027-01-08', 0);
  await change(setSharedAthlete(ANN));
  screen.getByText("Currently viewing Ann's dashboard.");
  await screen.findByText("Ann's Press");
  screen.getByText('Loading Workout');
  swipeToEnd("Ann's Press");
  await screen.findByText("Thursday's Workout");
  screen.getByText('This day could not be loaded.');
  // Said here, it needs no alert on the day view.
  expect(store.getState().workouts.ui.workoutsError).toBeNull();
  answer('/accounts/500/users/12/workouts/2027-01-07', 0, "Ann's Row");
  fireEvent.press(screen.getByRole('button', { name: 'Try Again' }));
  await screen.findByText("Ann's Row");
  await screen.findByText('No Workout on Friday');
  screen.getByText('D');
  expect(screen.queryByText('E')).toBeNull();

  answer('/accounts/500/users/13/workouts/*', 1000, "Ben's Clean");
  await change(setSharedAthlete(BEN));
  expect(screen.queryByText(/Ann's/)).toBeNull();
  await waitFor(() => expect(screen.getAllByText("Ben's Clean").length).toBeGreaterThan(1));
  await pass(6000);
  expect(screen.queryByText("Ann's Squat")).toBeNull();
  await change(clearSharedAthlete());
  screen.getByText('Choose an athlete to view their dashboard.');
});

test("the days are those of the user's own clock, and each opens with a press", async () => {
  const { store, change, asked, answer } = await start('ann.lee');
  answer('/me/accounts/500/workouts/*', 0, 'Squat');
  const user = { ...store.getState().auth.data.currentUser, userTimeZone: 'Pacific/Kiritimati' } as CurrentUser;
  await change(authActions.fetchUser.fulfilled(user));
  await change(setIsViewingProgramLibrary(true));
  await screen.findByText("Tomorrow's Workout");
  swipeToEnd("Tomorrow's Workout");
  fireEvent.press(await screen.findByText("Friday's Workout"));
  await screen.findByText('January 8th');
  expect(asked(/workouts\/2027-01-09/)).toHaveLength(1);
});

test('a day of the small calendar opens, also after a look into the program library', async () => {
  const { change } = await start('ann.lee');
  await change(setIsViewingProgramLibrary(true));
  fireEvent.press(await screen.findByRole('button', { name: /^Wednesday, January 6/ }));
  await screen.findByText('January 6th');
});

test('a program opens for the athlete whose dashboard a coach sees', async () => {
  const { change, asked } = await start('cole.hart');
  await change(setSharedAthlete(ANN));
  fireEvent.press(await screen.findByText('Winter Strength'));
  const program = '/accounts/500/users/12/day-based-workouts/1';
  await waitFor(() => expect(asked(/weeks|next-session/)).toEqual([`${program}/weeks`, `${program}/next-session`]));
  await screen.findByText('All Workouts');
});
