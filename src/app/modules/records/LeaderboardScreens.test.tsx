import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, screen, waitFor } from '@testing-library/react-native';

import { allowTurning, lockPortrait } from '@/platform/orientation';
import { sharePicture } from '@/platform/sharePicture';
import { today } from '@/shared/time/dates';
import { create } from '@/store/creation';
import { connectionChange } from '@/store/sharedActions';

import { pass, press, renderInApp, startApp } from '../../../../tests/unit/app';
import { FilterSheet } from './components/FilterSheet';
import { LeaderboardScreens } from './LeaderboardScreens';
import { createMaxRecordForExercise } from './maxesOperations';

jest.mock('@/platform/orientation', () => ({ allowTurning: jest.fn(), lockPortrait: jest.fn() }));
jest.mock('@/platform/sharePicture', () => ({ sharePicture: jest.fn() }));

const Tabs = createNativeStackNavigator();
const Inner = createNativeStackNavigator();
const AllTabs = () => (
  <Inner.Navigator>
    <Inner.Screen component={LeaderboardScreens} name="Leaderboard" />
  </Inner.Navigator>
);

async function startLeaderboard(email = 'ann.lee@example.test') {
  const app = await startApp(email);
  renderInApp(
    <>
      <Tabs.Navigator>
        <Tabs.Screen component={AllTabs} name="Tabs" />
      </Tabs.Navigator>
      <FilterSheet />
    </>,
    app.store,
  );
  const { service } = app;
  return {
    ...app,
    rankings: () => service.requests().flatMap(({ path, query }) => (path.endsWith('leaderboard') ? [query] : [])),
  };
}

const isShown = async (text: string | RegExp) => expect(await screen.findByText(text)).toBeOnTheScreen();

async function chooseSquat() {
  await press('Select an Exercise');
  await press('Back Squat');
  await isShown('Your Current Ranking');
}

test('a ranking loads once, a next page repeats its query, and its end asks for nothing', async () => {
  const { store, rankings } = await startLeaderboard();
  await isShown('Select an exercise below to view a leaderboard');
  await chooseSquat();
  await isShown('End of list');
  const query = 'pageSize=50&mustBeInAllGroups=false';
  expect(rankings()).toEqual([`page=1&${query}`, `page=2&${query}`]);

  // The ranking is not loaded again at each visit, but after a new max.
  const leaveAndReturn = async () => {
    await press('Change exercise');
    await press('Back');
  };
  await leaveAndReturn();
  expect(rankings()).toHaveLength(2);
  const max = { day: today(), isCurrent: true, values: { weight: 700, reps: 1 } };
  await store.dispatch(create(createMaxRecordForExercise({ userId: 12, exerciseId: 201 }, max)));
  await leaveAndReturn();
  await waitFor(() => expect(screen.getAllByText('700 lbs')).toHaveLength(2));
});

test('filters count once their ranking has come, and a failure is told once', async () => {
  const { service, store, rankings } = await startLeaderboard();
  const ann = {
    userId: 12,
    userName: 'Ann Lee',
    userPic: '',
    userGradientColors: [],
    rank: 1,
    displayValue: '205 lbs',
  };
  service.addRule({ path: '/accounts/500/exercises/201/leaderboard', status: 200, body: [ann], times: 2 });
  await chooseSquat();
  await press('Filter results');
  await press('Choose Gender');
  await press('Male', 'radio');
  await press('Select Groups');
  await press('Throws');
  await press('Sprint');
  await press('Confirm Selected Groups');
  await press('ALL Of Selected Groups', 'checkbox');
  service.clearRequests();
  const isRefused = async (reason: string) => {
    await press('Apply Filters');
    await isShown(reason);
    await press('OK');
    expect(screen.getByText('Your Current Ranking', { includeHiddenElements: true })).toBeTruthy();
  };
  act(() => void store.dispatch(connectionChange(false)));
  await isRefused('Unavailable while offline');
  await pass(3000);
  act(() => void store.dispatch(connectionChange(true)));
  // The ranking that shows is loaded anew.
  await waitFor(() => expect(rankings()).toHaveLength(1));
  service.clearRequests();
  service.addRule({ path: '/accounts/500/exercises/201/leaderboard', status: 400, message: 'Too many filters' });
  await isRefused('Too many filters');
  await press('Apply Filters');
  await waitFor(() => expect(screen.queryAllByText('Clear All').length).toBe(0));
  expect(screen.queryByText('Your Current Ranking')).toBeNull();
  const query = 'page=1&pageSize=50&gender=1&groupIds[]=21&groupIds[]=22&mustBeInAllGroups=true';
  expect(rankings()).toEqual([query, query]);
});

test('only the ranking in front may turn, and a picture of it is shared', async () => {
  jest
    .mocked(sharePicture)
    .mockImplementation(() => new Promise((_, reject) => setTimeout(() => reject(new Error('No room')), 100)));
  const mayTurn = () => {
    const turns = jest.mocked(allowTurning).mock.invocationCallOrder.at(-1) ?? 0;
    return turns > (jest.mocked(lockPortrait).mock.invocationCallOrder.at(-1) ?? 0);
  };
  await startLeaderboard();
  await isShown('Select an exercise below to view a leaderboard');
  expect(mayTurn()).toBe(false);
  await chooseSquat();
  expect(mayTurn()).toBe(true);
  await press('Change exercise');
  await waitFor(() => expect(mayTurn()).toBe(false));
  await press('Back');
  await waitFor(() => expect(mayTurn()).toBe(true));
  await press('Share results');
  expect(mayTurn()).toBe(false);
  await isShown('The leaderboard could not be shared. Please try again.');
  await press('OK');
  expect(mayTurn()).toBe(true);
  const words = { message: 'Back Squat', title: 'Share Leaderboard Results' };
  expect(jest.mocked(sharePicture).mock.calls).toEqual([[expect.anything(), words]]);
  await press('Filter results');
  expect(mayTurn()).toBe(false);
});

test('nothing is said to be missing before an answer', async () => {
  const { service, store } = await startLeaderboard();
  act(() => void store.dispatch(connectionChange(false)));
  await isShown('Unavailable while offline');
  // Always: a request that set out before may come only now.
  service.addRule({ path: '/accounts/500/groups', status: 200, body: [], times: 0 });
  // What has just been loaded is not asked for again.
  await pass(3000);
  act(() => void store.dispatch(connectionChange(true)));
  await isShown('No leaderboards are enabled on your account');
  await press('Select an Exercise');
  await press('SAQ+C');
  service.addRule({ path: '/accounts/500/exercises/223/leaderboard', drop: true });
  await press('Sled Sprint');
  await isShown('The leaderboard could not be loaded.');
  await press('Try Again');
  await isShown('No rankings available for Sled Sprint');
});
