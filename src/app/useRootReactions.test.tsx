import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { addDays } from '@/shared/time/calendarDays';

import { askAs } from '../../service/askAs';
import { renderInApp, setAppState, startApp } from '../../tests/unit/app';
import { submitLogout } from './modules/auth/operations';
import { loadChosenDay, setActiveWorkoutDate } from './modules/workouts';
import { findIcon, getIconName, setAppIcon } from './platform/appIcon';
import { identifyUser } from './platform/push';
import { setOfflineMode } from './shared/state/actions';
import { today } from './shared/time/dates';
import type { Day } from './shared/types';
import { updateProfileFulfilled } from './store/sharedActions';
import { useRootReactions } from './useRootReactions';

jest.mock('./platform/appIcon', () => ({ findIcon: jest.fn(), getIconName: jest.fn(), setAppIcon: jest.fn() }));
jest.mock('./platform/push', () => ({
  identifyUser: jest.fn(async () => {}),
  onNotificationOpened: () => () => {},
  requestNotificationPermission: async () => {},
}));

function Reactions() {
  useRootReactions();
  return null;
}

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

async function open() {
  const { store } = await startApp('ann.lee@example.test');
  const user = store.getState().auth.data.currentUser as Parameters<typeof updateProfileFulfilled>[0];
  renderInApp(<Reactions />, store);
  return { store, user };
}

test('the push service hears of a user after five seconds, and of none who has left or changed meanwhile', async () => {
  const { user, store } = await open();
  await pass(4000);
  act(() => void store.dispatch(updateProfileFulfilled({ ...user, first: 'Anna' })));
  await pass(4000);
  expect(identifyUser).not.toHaveBeenCalled();
  await pass(1000);
  expect(jest.mocked(identifyUser).mock.calls.map(([{ first }]) => first)).toEqual(['Anna']);

  act(() => void store.dispatch(updateProfileFulfilled(user)));
  act(() => void store.dispatch(submitLogout()));
  await pass(10_000);
  expect(identifyUser).toHaveBeenCalledTimes(1);
});

test.each([
  { icon: 'Tarnwick', inUse: 'default', answer: 'Yes', icons: [['Tarnwick']] },
  { icon: 'Tarnwick', inUse: 'default', answer: 'No', icons: [] },
  { icon: 'Tarnwick', inUse: 'Tarnwick', answer: undefined, icons: [] },
  { icon: undefined, inUse: 'default', answer: undefined, icons: [] },
])('a build with the icon $icon, and "$inUse" in use: "$answer" sets $icons', async (build) => {
  const { icon, inUse, answer, icons } = build;
  jest.mocked(findIcon).mockImplementation((name) => name && icon);
  jest.mocked(getIconName).mockResolvedValue(inUse);
  const { user, store } = await open();
  const skin = { ...user.userSkin, customAppIcon: 'tarnwick' };
  act(() => void store.dispatch(updateProfileFulfilled({ ...user, userSkin: skin })));
  await pass(100);
  const question = 'This account has a custom app icon available. Would you like to use it?';
  expect(screen.queryAllByText(question)).toHaveLength(answer ? 1 : 0);
  if (answer) {
    fireEvent.press(screen.getByRole('button', { name: answer }));
    await waitFor(() => expect(store.getState().auth.data.shouldPromptUserForAppIcon).toBe(false));
  }
  expect(jest.mocked(setAppIcon).mock.calls).toEqual(icons);
});

test('without a network the day is today; another one shows only if it is at hand', async () => {
  const { store } = await open();
  const shown = () => store.getState().workoutCalendar.data.activeWorkoutDate;
  const choose = (date: Day) => act(() => void store.dispatch(setActiveWorkoutDate(date)));
  const [yesterday, tomorrow] = [addDays(today(), -1), addDays(today(), 1)];
  choose(yesterday);
  await act(async () => void (await store.dispatch(loadChosenDay())));
  act(() => void store.dispatch(setOfflineMode(true)));
  expect(shown()).toBe(today());
  choose(yesterday);
  expect(shown()).toBe(yesterday);
  choose(tomorrow);
  expect(shown()).toBe(today());
});

test('an organisation that was chosen on another phone shows here, too, once the app is in front again', async () => {
  const app = await startApp('ann.lee@example.test');
  renderInApp(<Reactions />, app.store);
  const account = () => app.store.getState().auth.data.currentUser.accountCode;
  act(() => setAppState('background'));
  const otherPhone = await askAs(app.service, 'ann.lee');
  await otherPhone('PUT', 'me/accounts/700/current');
  expect(account()).toBe(500);
  act(() => setAppState('active'));
  await waitFor(() => expect(account()).toBe(700));
  expect(await screen.findByText('Account switched to Ostmere Club')).toBeOnTheScreen();
});

test('a workout goes on past midnight, also without a network; the new day comes later in the night', async () => {
  jest.setSystemTime(new Date('2027-01-05T23:30:00'));
  const { store } = await open();
  const shown = () => store.getState().workoutCalendar.data.activeWorkoutDate;
  await pass(3_600_000);
  act(() => void store.dispatch(setOfflineMode(true)));
  expect([today(), shown()]).toEqual(['2027-01-06', '2027-01-05']);
  await pass(2 * 3_600_000);
  expect(shown()).toBe('2027-01-05');
  await pass(3_600_000);
  expect(shown()).toBe('2027-01-06');
});

test.each([
  ['today', 0, 1],
  ['another day', -3, -3],
])('who left the app on %s yesterday finds the right one', async (_, left, found) => {
  // At night the day before would still be in use.
  jest.setSystemTime(new Date('2027-01-05T12:00:00'));
  const { store } = await open();
  const start = today();
  act(() => void store.dispatch(setActiveWorkoutDate(addDays(start, left))));
  act(() => setAppState('background'));
  jest.setSystemTime(Date.now() + 24 * 3_600_000);
  act(() => setAppState('active'));
  expect(store.getState().workoutCalendar.data.activeWorkoutDate).toBe(addDays(start, found));
});
