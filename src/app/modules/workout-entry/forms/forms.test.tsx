import '@/shared/ui/sheets/OpenSheet';

import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import {
  openWorkoutItem,
  setOptOutModalOpen,
  setTimerDuration,
  setTimerModalOpen,
  type WorkoutItem,
} from '@/modules/workouts';
import { workoutsActions } from '@/modules/workouts/actions';
import { loadChosenDay } from '@/modules/workouts/day/dayOperations';

import { renderInApp, startApp } from '../../../../../tests/unit/app';
import { WorkoutEntry } from '../screens/WorkoutEntry';
import { EntrySheets } from '../sheets/EntrySheets';
import { Timer } from '../sheets/Timer';

const Stack = createStackNavigator();
const SAVES = { path: '/**/items/*', method: 'POST' };

/** One item of Ann's day, open. */
async function openItem(title: string, change: (item: WorkoutItem) => WorkoutItem = (item) => item) {
  const app = await startApp('ann.lee@example.test');
  const { store, service } = app;
  await store.dispatch(loadChosenDay());
  const sections = store.getState().workouts.data.currentWorkout?.sections ?? [];
  const section = sections.findIndex((items) => items.some((item) => item.title === title));
  const index = sections[section]?.findIndex((item) => item.title === title) ?? 0;
  const item = change(sections[section]?.[index] as WorkoutItem);
  store.dispatch(openWorkoutItem(item, section, index));
  service.clearRequests();
  const { unmount } = renderInApp(
    <>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="WorkoutEntry" component={WorkoutEntry} />
      </Stack.Navigator>
      <EntrySheets />
    </>,
    store,
  );
  // The item takes two turns to draw.
  pass(0);
  const posts = () => service.requests().flatMap(({ method, body }) => (method === 'POST' ? [JSON.parse(body)] : []));
  /** Leaves the item, and waits for what that saves. */
  const leave = async () => {
    unmount();
    await waitFor(() => expect(store.getState().network.actionQueue).toEqual([]));
  };
  return { ...app, item, posts, leave };
}

const button = (name: string | RegExp) => screen.getByRole('button', { name });
const press = (name: string | RegExp) => fireEvent.press(button(name));
/** As soon as what lay over it has gone. */
async function pressTwice(name: string) {
  await screen.findByRole('button', { name });
  press(name);
  press(name);
}
const pass = (ms: number) => act(() => void jest.advanceTimersByTime(ms));

test('an answer is saved when it is given; a refused one goes with the next', async () => {
  const { service, posts, leave } = await openItem('Readiness');
  fireEvent(screen.getByRole('adjustable'), 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  await waitFor(() => expect(posts()).toEqual([[{ questionId: 3, value: 2 }]]));

  service.addRule({ ...SAVES, status: 400, message: 'Not now' });
  press(/legs feel/);
  fireEvent.press(await screen.findByRole('radio', { name: 'Heavy' }));
  await waitFor(() => expect(posts()[1]).toEqual([{ questionId: 2, value: 5 }]));
  await waitFor(() => expect(screen.queryByRole('radio', { name: 'Heavy' }) === null).toBe(true));
  expect(button('How do your legs feel? Heavy')).toBeTruthy();

  const text = screen.getByLabelText(/your coach/);
  fireEvent.changeText(text, 'Tired');
  expect(posts()).toHaveLength(2);
  fireEvent(text, 'blur');
  await waitFor(() =>
    expect(posts()[2]).toEqual([
      { questionId: 2, value: 5 },
      { questionId: 4, value: 'Tired' },
    ]),
  );
  fireEvent(text, 'blur');
  pass(1000);
  expect(posts()).toHaveLength(3);
  await leave();
});

test('after a save the answers are those of the service, but for the one that is being typed', async () => {
  const { service, item, leave } = await openItem('Readiness');
  const questions = item.questions?.map((question) => ({ ...question, ...(question.id > 2 && { value: 9 }) }));
  service.addRule({ ...SAVES, status: 200, body: { workoutItem: { ...item, questions }, additionalData: {} } });
  fireEvent.press(screen.getByRole('radio', { name: 'No' }));
  const text = screen.getByLabelText(/your coach/);
  fireEvent.changeText(text, 'Ti');
  await screen.findByDisplayValue('9');
  expect(text.props.value).toBe('Ti');
  await leave();
});

test('a health value is sent as typed, and shows as saved only when it is', async () => {
  const { service, posts, leave } = await openItem('Body Weight');
  const isDone = () => button('Confirm').props.accessibilityState.selected;
  const field = screen.getByLabelText('Body Weight');
  press('Confirm');
  expect([field.props.value, isDone()]).toEqual(['', false]);

  service.addRule({ ...SAVES, status: 400, message: 'Not now' });
  fireEvent.changeText(field, '62,5');
  press('Confirm');
  expect(isDone()).toBe(true);
  await waitFor(() => expect(isDone()).toBe(false));

  press('Confirm');
  await waitFor(() => expect(posts()).toEqual([{ primary1: '62,5' }, { primary1: '62,5' }]));
  await screen.findByRole('button', { name: 'Confirm', busy: false });
  expect(isDone()).toBe(true);
  fireEvent.changeText(field, '63');
  expect(isDone()).toBe(false);
  await leave();
});

test('an item offers the exercises of its own tag only, and saves the chosen one once', async () => {
  const { store, service, posts, leave } = await openItem('Single-Leg Strength');
  const old = [{ id: 1, name: 'Bench Press', type: 'L' as const }];
  act(() => void store.dispatch(workoutsActions.fetchTagExercises.fulfilled(old)));
  service.addRule({ path: '/accounts/500/exercises', delayMs: 1000 });
  press('Select an Exercise');
  expect(screen.queryByText('Bench Press')).toBeNull();
  fireEvent.press(await screen.findByRole('button', { name: 'Reverse Lunge' }));
  await pressTwice('Confirm');
  await screen.findByRole('button', { name: 'Select an Exercise' });
  screen.getByText('Reverse Lunge');
  expect(posts()).toHaveLength(1);
  await leave();
});

test('a shortened address leads where the whole one does, and a document that does not open says so', async () => {
  const address = `https://training.example/${'a'.repeat(80)}`;
  const { store, service, leave } = await openItem('Back Squat', (item) => ({
    ...item,
    additionalInformation: address,
  }));
  const link = screen.getByRole('link');
  expect(link.props.children).toBe(address.slice(0, 75));
  fireEvent.press(link);
  expect(store.getState().shared.data.embeddedUrl).toBe(address);
  for (const answer of [{ status: 404 }, { status: 200, body: { name: 'Checklist' } }]) {
    service.addRule({ path: '/**/documents/*', ...answer });
    press(/checklist/i);
    await screen.findByText('This document could not be opened. Please try again.');
    press('OK');
  }
  await leave();
});

test('a second press on a running opt-out does nothing', async () => {
  const { store, service, posts, item, leave } = await openItem('Back Squat');
  service.addRule({ path: '/**/opt-out', delayMs: 500 });
  act(() => void store.dispatch(setOptOutModalOpen(true)));
  await screen.findByText('Opt Out');
  press('Select a Reason');
  fireEvent.press(await screen.findByRole('radio', { name: 'Other' }));
  fireEvent.press(await screen.findByRole('button', { name: 'Select an Exercise' }));
  fireEvent.press(await screen.findByRole('button', { name: 'Front Squat' }));
  await pressTwice('Confirm');
  await waitFor(() => expect(store.getState().workouts.data.isOptOutModalOpen).toBe(false));
  expect(posts()).toEqual([{ optOut: 5, substitutedExerciseId: expect.any(Number) }]);
  expect(store.getState().workouts.data.currentWorkoutItem).toMatchObject({ id: item.id, optedOut: true });
  await leave();
});

test('an opt-out that fails is named, and neither that nor a touch beside its sheet loses what was chosen', async () => {
  const { store, service, posts, leave } = await openItem('Back Squat');
  const open = (isOpen: boolean) => act(async () => void store.dispatch(setOptOutModalOpen(isOpen)));
  await open(true);
  fireEvent.press(await screen.findByRole('button', { name: 'Select a Reason' }));
  fireEvent.press(await screen.findByRole('radio', { name: 'Injury' }));
  fireEvent.changeText(await screen.findByLabelText('Note'), 'My knee');
  await open(false);
  await open(true);
  service.addRule({ path: '/**/opt-out', times: 1, delayMs: 1000, status: 500 });
  fireEvent.press(await screen.findByRole('button', { name: 'Confirm' }));
  await open(false);
  await screen.findByText(/^Your opt-out of Back Squat waits where you left it/);
  press('OK');
  await open(true);
  fireEvent.press(await screen.findByRole('button', { name: 'Confirm' }));
  await waitFor(() => expect(store.getState().workouts.data.isOptOutModalOpen).toBe(false));
  expect(posts()).toEqual([1, 2].map(() => ({ optOut: 1, optOutReason: 'My knee' })));
  await leave();
});

test('the rest goes on while the phone sleeps, stands while it is paused, and its end closes the sheet', async () => {
  const { store, leave } = await openItem('Back Squat');
  act(() => {
    store.dispatch(setTimerDuration(90));
    store.dispatch(setTimerModalOpen(true));
  });
  await screen.findByText('90');
  const sleep = (seconds: number) => {
    jest.setSystemTime(Date.now() + seconds * 1000);
    pass(100);
  };
  sleep(59.9);
  screen.getByText('30');
  press('Pause');
  sleep(300);
  press('Play');
  sleep(9.9);
  screen.getByText('20');
  press('Restart');
  screen.getByText('90');
  sleep(600);
  expect(store.getState().workouts.data).toMatchObject({ isTimerModalOpen: false, timerDuration: null });
  await leave();
});

test('a rest goes on behind other pages; one that has ended there does not come back', async () => {
  const { store } = await startApp('ann.lee@example.test');
  store.dispatch(setTimerDuration(90));
  store.dispatch(setTimerModalOpen(true));
  renderInApp(<Timer />, store);
  await screen.findByText('90');
  screen.unmount();
  jest.setSystemTime(Date.now() + 30_000);
  renderInApp(<Timer />, store);
  await screen.findByText('60');
  screen.unmount();
  jest.setSystemTime(Date.now() + 60_000);
  renderInApp(<Timer />, store);
  pass(1000);
  expect(screen.queryByText('Set Rest Timer')).toBeNull();
});
