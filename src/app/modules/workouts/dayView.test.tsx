import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { BottomTabsStack } from '@/modules/navigation/BottomTabsStack';
import { navigate, navigationRef } from '@/shared/navigation/navigationRef';
import { connectionChange } from '@/store/sharedActions';

import { renderInApp, startApp } from '../../../../tests/unit/app';
import { setIsViewingProgramLibrary } from './actions';
import { setActiveWorkoutDate } from './calendarActions';
import { addDays } from './calendarDays';
import { AthleteSelectPicker } from './components/AthleteSelectPicker';

const Stack = createStackNavigator();

async function openDay(email: string, before?: (app: Awaited<ReturnType<typeof startApp>>) => void) {
  const app = await startApp(email);
  before?.(app);
  renderInApp(
    <>
      <Stack.Navigator>
        <Stack.Screen name="Tabs" component={BottomTabsStack} />
      </Stack.Navigator>
      <AthleteSelectPicker />
    </>,
    app.store,
  );
  act(() => navigate('Tabs', { screen: 'WorkoutScreens', params: { screen: 'Workouts' } }));
  return app;
}

const press = (name: string | RegExp) => act(() => fireEvent.press(screen.getByRole('button', { name })));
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
  expect(navigationRef.getCurrentRoute()?.name).toBe('WorkoutEntry');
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
  ['a refusal', { status: 500 }, false],
  ['no answer', { drop: true }, false],
  ['nothing, for want of a program day', {}, true],
] as const)('a pull to reload ends with %s', async (_, rule, isProgram) => {
  const { service, store } = await openDay('ann.lee@example.test');
  await screen.findByText('Body Weight');
  if (isProgram) act(() => void store.dispatch(setIsViewingProgramLibrary(true)));
  service.addRule({ path: ofDay, delayMs: 500, ...rule });

  const control = () => screen.UNSAFE_getByType(RefreshControl).props;
  act(() => control().onRefresh());
  expect(control().refreshing).toBe(true);
  await waitFor(() => expect(control().refreshing).toBe(false));
});
