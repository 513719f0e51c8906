import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { authActions } from '@/modules/auth/actions';
import { fetchAllUserAccounts } from '@/modules/auth/operations';
import { switchAccounts } from '@/modules/auth/switchAccounts';
import * as listTime from '@/modules/messaging/components/useListTime';
import { updateProfile } from '@/modules/profile/operations';
import { setActiveWorkoutDate } from '@/modules/workouts';
import * as programs from '@/modules/workouts/programs/usePrograms';
import { resetClient } from '@/platform/http';
import { Root } from '@/Root';
import { focusedPath } from '@/shared/navigation/focusedPath';
import { takeLaunchLink } from '@/shared/navigation/launchLink';
import { navigationRef } from '@/shared/navigation/navigationRef';
import { openPage } from '@/shared/navigation/openPage';
import { setDisplayedMedia } from '@/shared/state/actions';
import * as Theme from '@/shared/theme/Theme';
import { overlays } from '@/shared/ui/Overlay';
import { connectionChange } from '@/store/sharedActions';

import { type App, press, renderInApp, setAppState, startApp, until } from '../../../../tests/unit/app';
import { MainStack } from './MainStack';
import { MainStackEffects } from './MainStackEffects';

// It gives its link once a run, and this file is many starts.
jest.mock('@/shared/navigation/launchLink', () => ({ takeLaunchLink: jest.fn(async () => null) }));

let mockIsAwake = false;
jest.mock('expo-keep-awake', () => ({
  useKeepAwake: () =>
    require('react').useEffect(() => {
      mockIsAwake = true;
      return () => {
        mockIsAwake = false;
      };
    }, []),
}));

const metrics = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 47, left: 0, right: 0, bottom: 34 } };

/** The whole app, with a person signed in. */
async function open(email: string, { launchedBy, account }: { launchedBy?: string; account?: number } = {}) {
  const app = await startApp(email);
  if (account) {
    void app.store.dispatch(switchAccounts(account));
    await waitFor(() => expect(app.store.getState().auth.data.currentUser.accountCode).toBe(account));
    app.service.clearRequests();
  }
  if (launchedBy) jest.mocked(takeLaunchLink).mockResolvedValueOnce(launchedBy);
  render(
    <GestureHandlerRootView>
      <SafeAreaProvider initialMetrics={metrics}>
        <Provider store={app.store}>
          <Root />
        </Provider>
      </SafeAreaProvider>
    </GestureHandlerRootView>,
  );
  await waitFor(() => expect(navigationRef.isReady()).toBe(true));
  return app;
}

const place = () => focusedPath(navigationRef.getRootState()).join(' > ');

const requests = ({ service }: App) => service.requests().map(({ method, path }) => `${method} ${path}`);
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

/** In the menu, which counts as hidden: what moves it in doesn't run here. */
const choose = async (name: string) =>
  fireEvent.press(await screen.findByLabelText(name, { includeHiddenElements: true }));

/** The phone hands over a link while the app runs. */
const deliver = (url: string) =>
  act(async () => {
    for (const [, listener] of jest.mocked(Linking.addEventListener).mock.calls) listener({ url });
  });

const ann = 'ann.lee@example.test';
const cole = 'cole.hart@example.test';
const MESSAGING = 'Tabs > MessagingScreens';

describe.each(['cold', 'warm'])('a link, %s', (delivery) => {
  test.each([
    ['feed', ann, 500, 'Tabs > FeedScreens > Feed', []],
    ['feed', ann, 700, 'Tabs > FeedScreens > Feed', []],
    ['feed/1?x=2', ann, 500, 'Tabs > FeedScreens > SingleFeedPostScreen', ['GET /accounts/500/feed/posts/1']],
    ['feed/1', ann, 700, 'Tabs > FeedScreens > SingleFeedPostScreen', ['GET /accounts/700/feed/posts/1']],
    ['feed/..%2Fadmin', cole, 500, 'Tabs > FeedScreens > Feed', []],
    ['conversations', cole, 500, `${MESSAGING} > Messaging`, []],
    [
      'conversations/1',
      ann,
      500,
      `${MESSAGING} > ConversationScreen`,
      ['GET /me/accounts/500/conversations/1/messages', 'PATCH /me/accounts/500/conversations/read'],
    ],
    [
      'feed/notifications/3',
      ann,
      500,
      `${MESSAGING} > NotificationDetails`,
      ['GET /me/accounts/500/notifications/3', 'PUT /me/accounts/500/notifications/3'],
    ],
    ['settings', ann, 500, 'Tabs > ProfileScreens > Settings', []],
    ['journal', cole, 500, 'JournalScreens > Journal', []],
    [
      'journal/500/users/12/entries/2',
      ann,
      500,
      'JournalScreens > SingleJournalEntryScreen',
      ['GET /me/accounts/500/journals/entries/2'],
    ],
    [
      'journal/500/users/12/entries/2',
      cole,
      500,
      'JournalScreens > SingleJournalEntryScreen',
      ['GET /accounts/500/journals/entries/2'],
    ],
    ['notifications', ann, 500, '', []],
    ['journal/5', ann, 500, '', []],
  ])('%s of %s in %i', async (path, email, account, target, loads) => {
    const url = `pelidor://${path}`;
    const app = await open(email, { account, launchedBy: delivery === 'cold' ? url : undefined });
    if (delivery === 'warm') {
      await press('Workouts');
      await deliver(url);
    }
    const isIgnored = target === '';
    const start = delivery === 'warm' ? 'Workouts' : 'WorkoutLanding';
    await waitFor(() => expect(place()).toBe(isIgnored ? `Tabs > WorkoutScreens > ${start}` : target));
    await waitFor(() => expect(requests(app)).toEqual(expect.arrayContaining(loads)));
    // Answers that are under way come to nobody.
    screen.unmount();
  });
});

test('a page opens although its stack has yet to be drawn, as on a slow phone', async () => {
  await open(ann);
  act(() => {
    openPage('Feed');
    openPage('SingleFeedPostScreen', { postId: 1 });
  });
  await screen.findByPlaceholderText('Reply to post');
  screen.unmount();
});

test('the second page of a link stays away when the user has gone elsewhere, or the next link has come', async () => {
  await open(ann);
  await deliver('pelidor://feed/1');
  await press('Profile');
  await pass(2000);
  expect(place()).toBe('Tabs > ProfileScreens > Profile');

  await deliver('pelidor://conversations/1');
  await deliver('pelidor://notifications/3');
  await pass(2000);
  expect(place()).toBe(`${MESSAGING} > NotificationDetails`);
  screen.unmount();
});

test('the page of a link lies free, and what was being written there is kept', async () => {
  const { store } = await open(ann);
  act(() => void store.dispatch(setDisplayedMedia('image', 'https://files.test/lake.jpg', true)));
  expect(overlays.items()).toHaveLength(1);
  await deliver('pelidor://journal');
  await press('Add an entry');
  fireEvent.changeText(await screen.findByPlaceholderText('Title'), 'Half a title');
  await deliver('pelidor://journal/500/users/12/entries/2');
  await waitFor(() => expect(place()).toBe('JournalScreens > SingleJournalEntryScreen'));
  await pass(500);
  expect(overlays.items()).toEqual([]);
  await press('Back');
  await press('Add an entry');
  expect(await screen.findByPlaceholderText('Title')).toHaveDisplayValue('Half a title');
  screen.unmount();
});

test('a notification of another organisation opens, and leads there when the user agrees', async () => {
  const app = await open(ann, { account: 700 });
  await until(app.store.dispatch(fetchAllUserAccounts()));
  await deliver('pelidor://notifications/3');
  await press('View Entry');
  await screen.findByText(/^This belongs to Tarnwick Athletics/);
  await press('Cancel');
  await pass(2000);
  expect(place()).toBe(`${MESSAGING} > NotificationDetails`);

  await press('View Entry');
  await press('Switch');
  await waitFor(() => expect(place()).toBe('JournalScreens > SingleJournalEntryScreen'), { timeout: 5000 });
  await screen.findByText(/Strong week/i);
  screen.unmount();
});

test('a link to reset the password signs out when its token holds, whatever words that has, and the user agrees', async () => {
  const app = await open(ann);
  await deliver('pelidor://reset-password/feed-notifications');
  await screen.findByText('Invalid token, please try again');
  await press('OK');
  expect(place()).toBe('Tabs > WorkoutScreens > WorkoutLanding');
  const sent = app.service.requests().find(({ path }) => path === '/public/validate-reset-token');
  expect(sent?.body).toContain('feed-notifications');

  await resetClient.post('/public/forgot-password', { email: ann });
  await deliver('pelidor://reset-password/reset-12');
  await screen.findByText(/^You are signed in as Ann Lee/);
  await press('Cancel');
  await pass(2000);
  expect(place()).toBe('Tabs > WorkoutScreens > WorkoutLanding');
  expect(app.store.getState().auth.data.resetToken).toBeNull();

  await deliver('pelidor://reset-password/reset-12');
  await press('Log Out');
  await waitFor(() => expect(place()).toBe('Welcome'));
  await screen.findByPlaceholderText('New Password');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Submit' })).toBeEnabled());
  screen.unmount();
});

test.each([
  [ann, 500, 'Feed', 'Tabs > FeedScreens > Feed'],
  [ann, 700, 'Journal', 'JournalScreens > Journal'],
  [ann, 500, 'Leaderboard', 'Tabs > Leaderboard > LeaderBoard'],
  [ann, 700, 'Maxes & PRs', 'MaxesScreens > Maxes'],
  [ann, 500, 'Workouts', 'Tabs > WorkoutScreens > Workouts'],
  [ann, 500, 'Messaging, unread', `${MESSAGING} > Messaging`],
  [ann, 700, 'Notifications, unread', `${MESSAGING} > Messaging`],
  [ann, 500, 'Profile', 'Tabs > ProfileScreens > Profile'],
  [cole, 500, 'Settings', 'Tabs > ProfileScreens > Settings'],
])('%s in %i presses the tab "%s"', async (email, account, tab, target) => {
  await open(email, { account });
  await press(tab);
  await waitFor(() => expect(place()).toBe(target));
  screen.unmount();
});

test('what is unread is asked for when the network comes, and in another organisation', async () => {
  const { service, store } = await startApp(ann);
  const asked = () => service.requests().filter(({ path }) => path === '/me/messages/unread');
  service.addRule({ path: '/me/messages/unread', drop: true });
  renderInApp(<MainStackEffects />, store);
  await waitFor(() => expect(asked()).toHaveLength(1));
  act(() => void store.dispatch(connectionChange(false)));
  act(() => void store.dispatch(connectionChange(true)));
  await waitFor(() => expect(asked()).toHaveLength(2));
  act(() => void store.dispatch(switchAccounts(700)));
  await waitFor(() => expect(asked()).toHaveLength(3));
  screen.unmount();
});

test('who looks away loads little anew: nothing for a panel of the phone, and no lists that hardly change', async () => {
  const app = await open(ann);
  const paths = () => requests(app).map((request) => request.replace(/^GET (\/me)?(\/accounts\/500)?/, ''));
  await waitFor(() => expect(paths()).toEqual(expect.arrayContaining(['/day-based-workouts', '/exercises'])));
  const lookAway = async (how: 'inactive' | 'background') => {
    await pass(60_000);
    app.service.clearRequests();
    act(() => setAppState(how));
    act(() => setAppState('active'));
    await pass(5000);
    await waitFor(() => expect(paths()).toContain('/messages/unread'));
  };
  await lookAway('inactive');
  expect(paths()).toEqual(['/messages/unread']);
  act(() => openPage('Feed'));
  await screen.findByText(/First outdoor session/);
  await lookAway('background');
  await waitFor(() => expect(paths()).toContain('/feed/posts'));
  expect(paths()).not.toContain('/day-based-workouts');
  expect(paths()).not.toContain('/exercises');
  screen.unmount();
});

test("an athlete's first program is offered on his empty day once he looks there again", async () => {
  const app = await open(ann);
  const path = '/me/accounts/500/day-based-workouts';
  const lookAway = async () => {
    await pass(60_000);
    act(() => setAppState('background'));
    act(() => setAppState('active'));
    await pass(1000);
  };
  app.service.addRule({ path, times: 0, status: 200, body: [] });
  await lookAway();
  await press('Workouts');
  act(() => void app.store.dispatch(setActiveWorkoutDate('2020-01-01')));
  await screen.findByText('There are no workouts scheduled for selected day');
  expect(screen.queryByText('View Program Library')).toBeNull();
  app.service.clearRules();
  await lookAway();
  expect(screen.getByText('View Program Library')).toBeOnTheScreen();
  screen.unmount();
});

test('a tab that is left is gone, however often and quickly it changes', async () => {
  await open(ann);
  const size = () => screen.UNSAFE_root.findAll(() => true).length;
  const sizes: number[] = [];
  for (let round = 0; round < 5; round += 1) {
    for (const tab of ['Feed', 'Leaderboard', 'Profile', /^Messaging/]) await press(tab);
    await waitFor(() => expect(place()).toBe(`${MESSAGING} > Messaging`));
    sizes.push(size());
  }
  expect(await screen.findAllByTestId('headerMenu', { includeHiddenElements: true })).toHaveLength(1);
  // Rows may still be on their way.
  expect(Math.max(...sizes.slice(1))).toBeLessThan(2 * Math.min(...sizes.slice(1)));
  screen.unmount();
});

test("the phone's screen stays on for workouts, and goes off by itself on the menu's pages", async () => {
  const { store } = await open(ann);
  act(() => void store.dispatch(updateProfile({ userSettings: { workoutScreenAlwaysOn: true } })));
  await waitFor(() => expect(store.getState().auth.data.currentUser.userSettings?.workoutScreenAlwaysOn).toBe(true));
  expect(mockIsAwake).toBe(false);
  await press('Workouts');
  await waitFor(() => expect(mockIsAwake).toBe(true));
  await press(/^Back Squat/);
  await waitFor(() => expect(place()).toBe('Tabs > WorkoutScreens > WorkoutEntry'));
  expect(mockIsAwake).toBe(true);
  await choose('Journal');
  await waitFor(() => expect(mockIsAwake).toBe(false));
  act(() => navigationRef.goBack());
  await waitFor(() => expect(mockIsAwake).toBe(true));
  screen.unmount();
});

test('another organisation opens its dashboard from any page, and no page of the one before stays', async () => {
  const app = await open(ann);
  await act(() => app.store.dispatch(fetchAllUserAccounts()));
  await deliver('pelidor://journal/500/users/12/entries/2');
  await waitFor(() => expect(place()).toBe('JournalScreens > SingleJournalEntryScreen'));

  await choose('Switch to Ostmere Club');
  await screen.findByText('Account switched to Ostmere Club');
  expect(place()).toBe('Tabs > WorkoutScreens > WorkoutLanding');
  expect(requests(app)).toContain('PUT /me/accounts/700/current');
  await press('Journal');
  await waitFor(() => expect(place()).toBe('JournalScreens > Journal'));
  screen.unmount();
});

test('what can not be drawn is gone at the second try', async () => {
  jest.spyOn(console, 'log').mockImplementation();
  const log = jest.spyOn(console, 'error').mockImplementation();
  const { store } = await open(ann);
  await screen.findByRole('button', { name: 'Workouts' });
  act(() => void store.dispatch(authActions.fetchUserAccounts.fulfilled({} as [])));
  await press('RELOAD');
  await press('RELOAD');
  await screen.findByRole('button', { name: 'Workouts' });
  await waitFor(() => expect(store.getState().auth.data.userAccounts).toHaveLength(2));
  log.mockRestore();
  screen.unmount();
});

test('back leads to the page before, as it was left', async () => {
  await open(ann);
  const back = () => act(() => navigationRef.goBack());
  await press('Profile');
  await choose('Journal');
  await waitFor(() => expect(place()).toBe('JournalScreens > Journal'));
  back();
  expect(place()).toBe('Tabs > ProfileScreens > Profile');
  back();
  expect(place()).toBe('Tabs > WorkoutScreens > WorkoutLanding');

  await choose('Journal');
  await press('Back');
  await press('Feed');
  back();
  expect(place()).toBe('Tabs > WorkoutScreens > WorkoutLanding');

  await press('Feed');
  await choose('Journal');
  await waitFor(() => expect(place()).toBe('JournalScreens > Journal'));
  await choose('Dashboard');
  await waitFor(() => expect(place()).toBe('Tabs > WorkoutScreens > WorkoutLanding'));
  back();
  expect(place()).toBe('JournalScreens > Journal');
  screen.unmount();
});

test('another page makes no other theme, which would draw the whole app again', async () => {
  await open(ann);
  const buildTheme = jest.spyOn(Theme, 'buildTheme');
  await press('Profile');
  await waitFor(() => expect(place()).toBe('Tabs > ProfileScreens > Profile'));
  expect(buildTheme).not.toHaveBeenCalled();
  screen.unmount();
});

test('signs out from the menu', async () => {
  await open(ann);
  await choose('Not Ann? Log Out');
  await waitFor(() => expect(place()).toBe('Welcome'));
  screen.unmount();
});

test('a fault takes its own page or card only', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const fault = () => {
    throw new Error('A fault');
  };
  const card = jest.spyOn(programs, 'usePrograms').mockImplementation(fault);
  const row = jest.spyOn(listTime, 'useListTime').mockImplementation(fault);
  const app = await startApp(ann);
  renderInApp(<MainStack />, app.store);
  await screen.findByText('This could not be shown.');
  await screen.findByText('Workout Calendar');
  card.mockRestore();
  await press('Try Again');
  await screen.findByText('Winter Strength');

  await press('Messaging');
  await waitFor(() => expect(place()).toMatch('MessagingScreens'));
  await screen.findByText('This could not be shown.');
  row.mockRestore();
  await press('Try Again');
  await screen.findByText('Cole Hart');
});
