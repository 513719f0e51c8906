import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { switchAccounts } from '@/modules/auth/operations';
import { Root } from '@/Root';
import { takeLaunchLink } from '@/shared/navigation/launchLink';
import { navigationRef } from '@/shared/navigation/navigationRef';

import { type App, startApp } from '../../../../tests/unit/app';
import { focusedPath } from './focusedPath';

// It gives its link once a run, and this file is many starts.
jest.mock('@/shared/navigation/launchLink', () => ({ takeLaunchLink: jest.fn(async () => null) }));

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
const press = async (role: 'tab' | 'button', name: string | RegExp) =>
  fireEvent.press(await screen.findByRole(role, { name }));

/** The phone hands over a link while the app runs. */
const deliver = (url: string) =>
  act(async () => {
    for (const [, listener] of jest.mocked(Linking.addEventListener).mock.calls) listener({ url });
  });

const ann = 'ann.lee@example.test';
const cole = 'cole.hart@example.test';
const MESSAGING = 'Tabs > MessagingScreens';

describe.each(['cold', 'warm'])('a link, %s', (start) => {
  test.each([
    ['feed', ann, 500, 'Tabs > FeedScreens > Feed', []],
    ['feed', ann, 700, 'Tabs > Journal > Feed', []],
    ['feed/1?x=2', ann, 500, 'Tabs > FeedScreens > SingleFeedPostScreen', ['GET /accounts/500/feed/posts/1']],
    ['feed/1', ann, 700, 'Tabs > Journal > SingleFeedPostScreen', ['GET /accounts/700/feed/posts/1']],
    ['feed/..%2Fadmin', cole, 500, 'Tabs > FeedScreens > Feed', []],
    ['conversations', cole, 500, `${MESSAGING} > Messaging`, []],
    [
      'conversations/1',
      ann,
      500,
      `${MESSAGING} > ConversationScreen`,
      ['GET /me/accounts/500/conversations/1', 'PATCH /me/accounts/500/conversations/read'],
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
    ['notifications', ann, 500, 'Tabs > WorkoutScreens > WorkoutLanding', []],
    ['journal/5', ann, 500, 'Tabs > WorkoutScreens > WorkoutLanding', []],
  ])('%s of %s in %i', async (path, email, account, target, loads) => {
    const url = `pelidor://${path}`;
    const app = await open(email, { account, launchedBy: start === 'cold' ? url : undefined });
    if (start === 'warm') {
      await press('tab', 'Workouts');
      await deliver(url);
      if (target.endsWith('WorkoutLanding')) return expect(place()).toBe('Tabs > WorkoutScreens > Workouts');
    }
    await waitFor(() => expect(place()).toBe(target));
    await waitFor(() => expect(requests(app)).toEqual(expect.arrayContaining(loads)));
  });
});
