import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { navigationRef } from '@/shared/navigation/navigationRef';
import { connectionChange } from '@/store/sharedActions';

import { renderInApp, startApp } from '../../../../tests/unit/app';
import { setActiveWorkoutDate } from './calendarActions';
import { addDays } from './calendarDays';
import { AthleteSelectPicker } from './components/AthleteSelectPicker';
import { Workouts } from './screens/Workouts';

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

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const pickAthlete = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

const nothing = 'There are no workouts scheduled for selected day';
const ofDay = '/me/accounts/*/workouts/*';

test('an athlete folds a session, and opens an item of it', async () => {
  const { store } = await openDay('ann.lee@example.test');
  await screen.findByText('Body Weight');
  press(/^Check-In, 2 items/);
  expect(screen.queryByText('Body Weight')).toBeNull();
  press(/^Check-In, 2 items/);
  press(/^Body Weight/);
  expect(store.getState().workouts.data.currentWorkoutItem?.title).toBe('Body Weight');
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'WorkoutEntry' });
});

test('a coach sees the athlete whom he has picked, and never the one before', async () => {
  const { service } = await openDay('cole.hart@example.test');
  await screen.findByText('Select an athlete below to view workouts');
  expect(service.requests().filter(({ path }) => path.includes('/workouts'))).toEqual([]);

  press('Select an Athlete');
  fireEvent.changeText(await screen.findByPlaceholderText('Search athlete by name'), 'ann');
  await pickAthlete('Ann Lee');
  await screen.findByText('Body Weight');

  service.addRule({ path: '/accounts/500/users/13/workouts/*', times: 0, delayMs: 3000 });
  press('Select another athlete');
  // What was searched is still there.
  fireEvent.changeText(await screen.findByDisplayValue('ann'), 'ben');
  await pickAthlete('Ben Roy');
  expect(screen.queryByText('Body Weight')).toBeNull();
  await screen.findByText('Bench Press');
});

test('only a day that has come is said to be empty', async () => {
  const { service, store } = await openDay('cara.finch@example.test', ({ service }) =>
    service.addRule({ path: ofDay, times: 0, status: 500, message: 'The gym is closed' }),
  );
  await screen.findByText('The gym is closed');
  press('OK');
  await screen.findByText('This day could not be loaded.');
  expect(screen.queryByText(nothing)).toBeNull();

  service.clearRules();
  press('Try Again');
  await screen.findByText(nothing);

  act(() => void store.dispatch(connectionChange(false)));
  act(
    () =>
      void store.dispatch(setActiveWorkoutDate(addDays(store.getState().workoutCalendar.data.activeWorkoutDate, 1))),
  );
  expect(screen.queryByText(nothing)).toBeNull();
  screen.getByText('Unavailable while offline');
  act(() => void store.dispatch(connectionChange(true)));
  await screen.findByText(nothing);
});

test.each([
  ['the day', {}, false],
  ['a refusal', { status: 500 }, true],
  ['no answer', { drop: true }, true],
] as const)('a pull to reload ends with %s, and the day stays', async (_, rule, isFailure) => {
  const { service } = await openDay('ann.lee@example.test');
  await screen.findByText('Body Weight');
  service.addRule({ path: ofDay, delayMs: 500, ...rule });

  const control = () => screen.UNSAFE_getByType(RefreshControl).props;
  act(() => control().onRefresh());
  expect(control().refreshing).toBe(true);
  await waitFor(() => expect(control().refreshing).toBe(false));
  if (isFailure) press('OK');
  await screen.findByText('Body Weight');
});
