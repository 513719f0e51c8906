import { StackActions } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter, View } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

import { endSession, fetchMe } from '@/modules/auth/operations';
import { openWorkoutItem } from '@/modules/workouts';
import { setActiveWorkoutDate } from '@/modules/workouts/calendar/calendarActions';
import { loadChosenDay } from '@/modules/workouts/day/dayOperations';
import { authedClient } from '@/platform/http';
import { navigationRef } from '@/shared/navigation/navigationRef';
import { setSharedAthlete } from '@/shared/state/actions';
import type { UserSummary } from '@/shared/types';
import { connectionChange } from '@/store/sharedActions';

import { renderInApp, startApp } from '../../../../../tests/unit/app';
import { WorkoutEntry } from './WorkoutEntry';

const Stack = createStackNavigator();
const SAVES = { path: '/**/items/*', method: 'POST' };

const showKeyboard = (isShown: boolean) =>
  act(() => void DeviceEventEmitter.emit(isShown ? 'keyboardWillShow' : 'keyboardDidHide', {}));
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const cell = (name: string) => screen.getByLabelText(name);
/** The old item has gone. */
const slid = (title: string) =>
  waitFor(() => expect(screen.getAllByRole('heading').map((one) => one.props.children)).toEqual([title]));

/** An item of a day, `daysAhead` from today, on its screen. */
async function show(title: string, { email = 'ann.lee@example.test', daysAhead = 0 } = {}) {
  const app = await startApp(email);
  const { store, service } = app;
  const dispatch = (action: Parameters<typeof store.dispatch>[0]) => act(async () => void store.dispatch(action));
  if (email.startsWith('cole')) store.dispatch(setSharedAthlete({ id: 12 } as UserSummary));
  const date = new Date(Date.now() + daysAhead * 86_400_000).toISOString().slice(0, 10);
  store.dispatch(setActiveWorkoutDate(date));
  await store.dispatch(loadChosenDay());
  const sections = store.getState().workouts.data.currentWorkout?.sections ?? [];
  const section = sections.findIndex((items) => items.some((item) => item.title === title));
  const index = sections[section]?.findIndex((item) => item.title === title) ?? 0;
  const item = sections[section]?.[index];
  if (!item) throw new Error(`No ${title}`);
  store.dispatch(openWorkoutItem(item, section, index));
  service.clearRequests();
  renderInApp(
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Workouts">{() => <View accessible aria-label="The day" />}</Stack.Screen>
      <Stack.Screen name="WorkoutEntry" component={WorkoutEntry} />
    </Stack.Navigator>,
    store,
  );
  act(() => navigationRef.dispatch(StackActions.push('WorkoutEntry')));
  // The item takes two turns to draw.
  act(() => void jest.advanceTimersByTime(0));
  const posts = () => service.requests().flatMap(({ method, body }) => (method === 'POST' ? [JSON.parse(body)] : []));
  return { ...app, item, dispatch, posts };
}

test('what is typed is saved when the keyboard goes; without a network the item shows as done then', async () => {
  const { posts, dispatch, store } = await show('30 m Sprint');
  await dispatch(connectionChange(false));
  expect(screen.getByRole('button', { name: 'Opt Out' }).props.accessibilityState.disabled).toBe(true);
  for (const set of [1, 2, 3, 4]) {
    act(() => void fireEvent(cell(`Set ${set} SECONDS`), 'focus'));
    showKeyboard(true);
    fireEvent.changeText(cell(`Set ${set} SECONDS`), `4,${set}`);
  }
  screen.getByLabelText('Not completed');
  showKeyboard(false);
  screen.getByLabelText('Completed');
  expect(posts()).toEqual([]);
  await dispatch(connectionChange(true));
  await waitFor(() => expect(store.getState().network.actionQueue).toEqual([]));
  expect(posts()).toEqual([[1, 2, 3, 4].map((setId) => ({ setId, primary1: `4,${setId}` }))]);
  screen.unmount();
});

test('the bar above the keyboard leads from cell to cell and offers the load of the set before', async () => {
  const { item } = await show('Back Squat');
  act(() => void fireEvent(cell('Set 1 REPS'), 'focus'));
  showKeyboard(true);
  expect(screen.queryByRole('button', { name: '+5 lbs' })).toBeNull();
  press('Next value');
  screen.getByText('Set 2 · WEIGHT');
  const suggested = Number(item.tableData?.[1]?.values[0]?.placeholder);
  press('+5 lbs');
  expect(cell('Set 2 WEIGHT').props.value).toBe(String(suggested + 5));
  press('Next value');
  press('Previous value');
  screen.getByText('Set 2 · WEIGHT');
  showKeyboard(false);
  expect(screen.queryByText('Set 2 · WEIGHT')).toBeNull();
});

test('a slow save of one item holds nobody up, nor does it touch the next one', async () => {
  const { service, posts } = await show('Back Squat');
  service.addRule({ ...SAVES, delayMs: 20_000 });
  fireEvent.changeText(cell('Set 1 WEIGHT'), '140');
  fireEvent.changeText(cell('Set 1 REPS'), '5');
  // The press takes the focus from the cell: what that begins must not undo the press.
  const next = screen.getByRole('button', { name: 'Next item' });
  fireEvent(next, 'pressIn');
  showKeyboard(false);
  press('Next item');
  press('Next item');
  await slid('Romanian Deadlift');
  screen.getByText('SUPERSET 1 OF 2');
  await waitFor(() => expect(posts()).toHaveLength(1));
  fireEvent.changeText(cell('Set 1 WEIGHT'), '90');
  await act(() => jest.advanceTimersByTimeAsync(25_000));
  expect(cell('Set 1 WEIGHT').props.value).toBe('90');
  press('Previous item');
  await slid('Back Squat');
  expect([cell('Set 1 WEIGHT').props.value, cell('Set 1 REPS').props.value]).toEqual(['140', '5']);
  screen.unmount();
});

test('an item that opens the rest of its day leads on to it', async () => {
  await show('Hamstring Check', { daysAhead: 1 });
  expect(screen.getByRole('button', { name: 'Next item' }).props.accessibilityState).toMatchObject({ disabled: true });
  fireEvent.press(screen.getByRole('radio', { name: 'Yes' }));
  const [range] = screen.getAllByLabelText('How tight does it feel?') as [ReactTestInstance];
  fireEvent.changeText(range, '3');
  fireEvent(range, 'blur');
  await screen.findByText('Workouts Unlocked!');
  await slid('Warm-Up');
});

test("another athlete's item closes when a coach turns to the next, and is saved for the first", async () => {
  const { service, dispatch } = await show('Back Squat', { email: 'cole.hart@example.test' });
  act(() => void fireEvent(cell('Set 2 WEIGHT'), 'focus'));
  showKeyboard(true);
  // The athlete's unit need not be the coach's.
  screen.getByRole('button', { name: '+5' });
  showKeyboard(false);
  fireEvent.changeText(cell('Set 1 WEIGHT'), '140');
  fireEvent.changeText(cell('Set 1 REPS'), '5');
  await dispatch(setSharedAthlete({ id: 13 } as UserSummary));
  await waitFor(() => expect(screen.queryAllByLabelText('Set 1 REPS').length).toBe(0));
  await waitFor(() =>
    expect(service.requests().find(({ method }) => method === 'POST')?.path).toMatch('/users/12/workouts/'),
  );
});

test('what is being typed is saved before another phone has turned to another organisation', async () => {
  const { store, posts } = await show('Back Squat');
  fireEvent.changeText(cell('Set 1 WEIGHT'), '140');
  fireEvent.changeText(cell('Set 1 REPS'), '5');
  await authedClient.put('/me/accounts/700/current');
  await act(() => store.dispatch(fetchMe()));
  expect(store.getState().auth.data.currentUser.accountCode).toBe(700);
  await waitFor(() => expect(posts()).toEqual([[{ setId: 1, primary1: '140', reps: '5' }]]));
  screen.unmount();
});

test('what is being typed outlives a sign-out that nobody asked for', async () => {
  const { store } = await show('Back Squat');
  fireEvent.changeText(cell('Set 1 WEIGHT'), '140');
  fireEvent.changeText(cell('Set 1 REPS'), '5');
  await act(async () => void store.dispatch(endSession()));
  expect(store.getState().auth.data.currentUser).toEqual({});
  expect(store.getState().network.actionQueue).toMatchObject([
    { args: { currentUser: { id: 12 }, data: [{ setId: 1, primary1: '140', reps: '5' }] } },
  ]);
  screen.unmount();
});
