import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { notices } from '@/shared/feedback/notices';
import { navigationRef } from '@/shared/navigation/navigationRef';
import { addDays } from '@/shared/time/calendarDays';
import { today } from '@/shared/time/dates';
import { enqueue } from '@/store/enqueue';
import { connectionChange } from '@/store/sharedActions';

import { pass, press, renderInApp, sent, startApp } from '../../../../../tests/unit/app';
import {
  setHiddenWorkoutsToggle,
  setIsViewingProgramLibrary,
  setWorkoutAlert,
  type WorkoutAlert,
  workoutsActions,
} from '../actions';
import { AthleteSelectPicker } from '../athlete/AthleteSelectPicker';
import { setActiveWorkoutDate } from '../calendar/calendarActions';
import { openItemAddress } from '../items/openItem';
import type { ItemAddress } from '../operations';
import { Workouts } from './Workouts';

// The browser's: on phones a list of pictures takes the gesture by itself.
jest.mock('@/shared/ui/sideways/SwipeArea', () => jest.requireActual('@/shared/ui/sideways/SwipeArea.web'));

const Stack = createStackNavigator();
const Entry = () => null;
/** The two screens where the app has them. */
const Screens = () => (
  <Stack.Navigator>
    <Stack.Screen name="Workouts" component={Workouts} />
    <Stack.Screen name="WorkoutEntry" component={Entry} />
  </Stack.Navigator>
);
const Tabs = () => (
  <Stack.Navigator>
    <Stack.Screen name="WorkoutScreens" component={Screens} />
  </Stack.Navigator>
);

async function openDay(email: string, before?: (app: Awaited<ReturnType<typeof startApp>>) => void) {
  const app = await startApp(email);
  before?.(app);
  renderInApp(
    <>
      <Stack.Navigator>
        <Stack.Screen name="Tabs" component={Tabs} />
      </Stack.Navigator>
      <AthleteSelectPicker />
    </>,
    app.store,
  );
  return app;
}

const nothing = 'There are no workouts scheduled for selected day';
const ofDay = '/me/accounts/*/workouts/*';

test('an athlete folds a session, and opens an item of it', async () => {
  const { service, store } = await openDay('ann.lee@example.test');
  await screen.findByText('Body Weight');
  await press(/^Check-In, 2 items/);
  expect(screen.queryByText('Body Weight')).toBeNull();
  await press(/^Check-In, 2 items/);
  await press(/^Body Weight/);
  expect(store.getState().workouts.data.currentWorkoutItem?.title).toBe('Body Weight');
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'WorkoutEntry' });

  // Back from there, the date may have another colour.
  await pass(3000);
  service.clearRequests();
  act(() => navigationRef.goBack());
  await waitFor(() => expect(sent({ service }, /overview$/)).toHaveLength(1));
});

test('a slow day is on its way, whatever is heard of the network meanwhile', async () => {
  const { store } = await openDay('ann.lee@example.test', ({ service }) =>
    service.addRule({ path: ofDay, times: 0, delayMs: 2000 }),
  );
  act(() => void store.dispatch(connectionChange(true)));
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(screen.queryByText('This day could not be loaded.')).toBeNull();
  await screen.findByText('Body Weight');
});

test('a failure on the dashboard is not told over the day, which is asked for anew', async () => {
  const failure = 'Unexpected error fetching workouts.';
  await openDay('ann.lee@example.test', ({ store }) => {
    store.dispatch(workoutsActions.fetchWorkouts.rejected(failure));
  });
  await screen.findByText('Body Weight');
  expect(screen.queryByText(failure)).toBeNull();
});

test('a swipe turns to the next day, but not one that moves the pictures of an item', async () => {
  const media = [{ id: 1, type: 'IMAGE', mediaUrl: '/squat.jpg', title: 'Depth' }];
  const item = { id: 1, assignedId: 1, type: 'L', icon: 'lift', title: 'Squat', journalEntries: [{ id: 1, media }] };
  const { store } = await openDay('ann.lee@example.test', ({ service }) =>
    service.addRule({ path: ofDay, times: 0, status: 200, body: { workoutItems: [item] } }),
  );
  const date = () => store.getState().workoutCalendar.data.activeWorkoutDate;
  const today = date();
  const swipe = (name: string) => {
    const at = (pageX: number) => ({ nativeEvent: { changedTouches: [{ pageX, pageY: 0 }] }, stopPropagation() {} });
    fireEvent(screen.getByRole('button', { name }), 'touchStart', at(700));
    fireEvent(screen.getByRole('button', { name }), 'touchEnd', at(10));
  };
  await screen.findByRole('button', { name: 'Depth' });
  await act(() => jest.advanceTimersByTimeAsync(200));
  swipe('Depth');
  expect(date()).toBe(today);
  swipe('Squat');
  expect(date()).toBe(addDays(today, 1));
});

test('the summary of one date never stands under another', async () => {
  const { store } = await openDay('ann.lee@example.test', ({ service }) =>
    service.addRule({ path: `${ofDay}/summary`, times: 0, status: 200, body: { hasData: true, setsCompleted: 4321 } }),
  );
  await screen.findByText('4321');
  act(() => void store.dispatch(connectionChange(false)));
  screen.getByText('4321');
  act(() => void store.dispatch(setActiveWorkoutDate('2027-03-01')));
  expect(screen.queryByText('4321')).toBeNull();
  await screen.findByText('Unavailable while offline');
});

test('the notice of a skip ends, and leaves alone what an item unlocks meanwhile', async () => {
  const { store } = await openDay('ann.lee@example.test');
  const say = (alert: WorkoutAlert) => act(() => void store.dispatch(setWorkoutAlert(alert)));
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  const skipped = { workoutId: 1, text: 'Workout Skipped!' };
  const unlocked = { completionId: 7, text: 'Workouts Unlocked!' };
  say(skipped);
  expect(notices.items()).toMatchObject([{ text: 'Workout Skipped!' }]);
  await pass(2500);
  expect([notices.items(), store.getState().workouts.ui.workoutAlert]).toEqual([[], {}]);

  say(skipped);
  say(unlocked);
  await pass(2500);
  expect([notices.items(), store.getState().workouts.ui.workoutAlert]).toEqual([[], unlocked]);
});

test('a coach sees the athlete whom he has picked, and never the one before', async () => {
  const { service, store } = await openDay('cole.hart@example.test');
  await screen.findByText('Select an athlete below to view workouts');
  expect(service.requests().filter(({ path }) => path.includes('/workouts'))).toEqual([]);

  await press('Select an Athlete');
  fireEvent.changeText(await screen.findByPlaceholderText('Search athlete by name'), 'ann');
  await press('Ann Lee');
  await screen.findByText('Body Weight');

  service.addRule({ path: '/accounts/500/users/13/workouts/*', times: 0, delayMs: 3000 });
  await press('Select another athlete');
  // What was searched is still there.
  fireEvent.changeText(await screen.findByDisplayValue('ann'), 'ben');
  await press('Ben Roy');
  expect(screen.queryByText('Body Weight')).toBeNull();
  await screen.findByText('Bench Press');

  await press('Select another athlete');
  act(() => void store.dispatch(setHiddenWorkoutsToggle(true)));
  await press('Close');
  await waitFor(() => expect(sent({ service }, /13\/workouts\/\d/).at(-1)?.query).toContain('showHiddenItems=true'));
});

test('the status of the date and its summary follow results that waited for the network', async () => {
  const { service, store } = await openDay('ann.lee@example.test');
  const status = () => store.getState().workoutCalendar.data.workoutCalendarAccum[today()]?.statusDescription;
  const hasSummary = () => store.getState().profile.data.latestSession.data?.hasData;
  await waitFor(() => expect(status()).toBe('NOT_STARTED'));
  const squat = await screen.findByRole('button', { name: /^Back Squat/ });
  act(() => fireEvent.press(squat));
  const result = { ...(openItemAddress(store.getState()) as ItemAddress), data: [{ setId: 1, reps: 5 }], about: {} };
  act(() => void store.dispatch(connectionChange(false)));
  act(() => void store.dispatch(enqueue('submitWorkoutItem', result)));
  act(() => navigationRef.goBack());
  service.addRule({ path: '/**/items/*', delayMs: 3000 });
  act(() => void store.dispatch(connectionChange(true)));
  await waitFor(() => expect([status(), hasSummary()]).toEqual(['IN_PROGRESS', true]), { timeout: 10_000 });
});

test('only a day that has come is said to be empty', async () => {
  const { service, store } = await openDay('cara.finch@example.test', ({ service }) =>
    service.addRule({ path: ofDay, times: 0, status: 500, message: 'The gym is closed' }),
  );
  await screen.findByText('The gym is closed');
  await press('OK');
  await screen.findByText('This day could not be loaded.');
  expect(screen.queryByText(nothing)).toBeNull();

  service.clearRules();
  service.addRule({ path: '/me/accounts/*/day-based-workouts', times: 0, drop: true });
  await press('Try Again');
  await screen.findByText(nothing);

  act(() => void store.dispatch(connectionChange(false)));
  act(
    () =>
      void store.dispatch(setActiveWorkoutDate(addDays(store.getState().workoutCalendar.data.activeWorkoutDate, 1))),
  );
  expect(screen.queryByText(nothing)).toBeNull();
  screen.getByText('Unavailable while offline');
  expect(screen.getAllByText(/offline/)).toHaveLength(1);
  act(() => void store.dispatch(connectionChange(true)));
  await screen.findByText(nothing);

  // Nor are programs that have not come.
  act(() => void store.dispatch(setIsViewingProgramLibrary(true)));
  await screen.findByText('Please select a workout from Program Library.');
});

test('a page keeps its pull to refresh without a network: phones would draw it anew', async () => {
  const { store } = await openDay('ann.lee@example.test');
  await screen.findByText('Body Weight');
  act(() => void store.dispatch(connectionChange(false)));
  expect(screen.UNSAFE_getByType(RefreshControl).props).toMatchObject({ enabled: false, onRefresh: undefined });
});

test.each([
  ['the day', {}, false],
  ['a refusal', { status: 500 }, true],
  ['no answer', { drop: true }, true],
  ['a page in its place', { status: 200, body: '<html>Welcome to this network</html>' }, true],
  ['a list in its place', { status: 200, body: [{}] }, true],
] as const)('a pull to reload ends with %s, and the day stays', async (_, rule, isFailure) => {
  const { service } = await openDay('ann.lee@example.test');
  await screen.findByText('Body Weight');
  service.addRule({ path: ofDay, delayMs: 500, ...rule });

  const control = () => screen.UNSAFE_getByType(RefreshControl).props;
  act(() => control().onRefresh());
  expect(control().refreshing).toBe(true);
  await waitFor(() => expect(control().refreshing).toBe(false));
  if (isFailure) await press('OK');
  await screen.findByText('Body Weight');
});

test.each([
  { status: 204, body: '' },
  { status: 200, body: { title: 'Rest day', workoutItems: null } },
])('a day without items is an empty one, however it comes (%j)', async (rule) => {
  await openDay('ann.lee@example.test', ({ service }) => service.addRule({ path: ofDay, times: 0, ...rule }));
  await screen.findByText(nothing);
});
