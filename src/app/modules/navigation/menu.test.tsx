import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';

import { authActions } from '@/modules/auth/actions';
import { fetchMe } from '@/modules/auth/operations';
import type { UserAccount } from '@/modules/auth/types';
import { messagingActions } from '@/modules/messaging/actions';
import { unreadQuestion } from '@/modules/messaging/operations';
import { focusedPath } from '@/shared/navigation/focusedPath';
import { navigationRef } from '@/shared/navigation/navigationRef';
import { setSharedAthlete } from '@/shared/state/actions';
import type { CurrentUser, UserSummary } from '@/shared/types';
import { enqueue } from '@/store/enqueue';
import { connectionChange } from '@/store/sharedActions';

import { pass, renderInApp, startApp } from '../../../../tests/unit/app';
import { HeaderDrawer } from './HeaderDrawer';
import { MainStack } from './MainStack';
import { TabBar } from './TabBar';

const hidden = { includeHiddenElements: true };

test('offers the two organisations used last, and at first those not used yet, from Z to A', async () => {
  const { store } = await startApp('ann.lee@example.test');
  const user = store.getState().auth.data.currentUser as CurrentUser;
  const accounts: UserAccount[] = ['Tarnwick', 'Arden', 'Brook', 'Crest'].map((name, index) => ({
    id: 500 + index,
    name,
    logo: '',
    primaryColor: '#123456',
  }));
  renderInApp(<HeaderDrawer />, store);
  const offered = () =>
    screen.queryAllByLabelText(/^Switch to/).map(({ props }) => props.accessibilityLabel.replace('Switch to ', ''));
  const use = (name: string) =>
    act(() => {
      const accountCode = accounts.find((account) => account.name === name)?.id ?? 0;
      store.dispatch(authActions.fetchUser.fulfilled({ ...user, accountCode }));
    });

  expect(offered()).toEqual([]);
  act(() => void store.dispatch(authActions.fetchUserAccounts.fulfilled(accounts)));
  expect(offered()).toEqual(['Crest', 'Brook']);
  use('Arden');
  expect(offered()).toEqual(['Tarnwick', 'Crest']);
  use('Brook');
  expect(offered()).toEqual(['Arden', 'Tarnwick']);
  use('Tarnwick');
  expect(offered()).toEqual(['Brook', 'Arden']);
});

test('a coach gets to the calendar and the programs of the athlete he has picked', async () => {
  const { store, service } = await startApp('cole.hart@example.test');
  renderInApp(<MainStack />, store);
  const choose = (name: string, place: string) => {
    fireEvent.press(screen.getByLabelText(name, hidden));
    return waitFor(() => expect(focusedPath(navigationRef.getRootState()).at(-1)).toBe(place));
  };
  const programs = () => service.requests().filter(({ path }) => path.endsWith('/day-based-workouts'));

  await choose('Workout Calendar', 'Workouts');
  act(() => void store.dispatch(setSharedAthlete({ id: 13 } as UserSummary)));
  await choose('Workout Calendar', 'Workout Calendar');
  await waitFor(() => expect(programs().at(-1)?.path).toBe('/accounts/500/users/13/day-based-workouts'));

  // As after each new token.
  const count = programs().length;
  await act(() => store.dispatch(fetchMe()));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(programs()).toHaveLength(count);
  screen.unmount();
});

test('only an organisation with messaging marks unread conversations', async () => {
  const { store } = await startApp('ann.lee@example.test');
  const user = store.getState().auth.data.currentUser as CurrentUser;
  renderInApp(<TabBar focused="WorkoutScreens" isCovered={false} />, store);
  const count = (notificationsUnread: number, conversationsUnread: number) =>
    act(() => {
      const unread = { notificationsUnread, conversationsUnread };
      const meta = { question: unreadQuestion(store.getState()) };
      const { start, fulfilled } = messagingActions.fetchUnreadMessageCount;
      for (const action of [start(), fulfilled(unread)]) store.dispatch({ ...action, meta });
    });

  screen.getByLabelText('Messaging');
  count(0, 2);
  screen.getByLabelText('Messaging, unread');
  const userSettings = { ...user.userSettings, messaging: false };
  act(() => void store.dispatch(authActions.fetchUser.fulfilled({ ...user, userSettings })));
  screen.getByLabelText('Notifications');
  count(1, 0);
  screen.getByLabelText('Notifications, unread');
});

test('who logs out while something waits to be saved is asked first', async () => {
  const { store } = await startApp('ann.lee@example.test');
  const currentUser = store.getState().auth.data.currentUser as CurrentUser;
  const { id: userId, accountCode } = currentUser;
  renderInApp(<MainStack />, store);
  act(() => {
    store.dispatch(connectionChange(false));
    const address = { currentUser, userId, accountCode, workoutDate: '2027-01-01', assignedWorkoutId: 1 };
    store.dispatch(enqueue('submitWorkoutItem', { ...address, data: { complete: true }, about: {} }));
  });
  const logOut = () => fireEvent.press(screen.getByTestId('logoutButton', hidden));

  logOut();
  fireEvent.press(await screen.findByText('Cancel'));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(store.getState().network.actionQueue).toHaveLength(1);
  logOut();
  fireEvent.press(await screen.findByText('Log Out'));
  await waitFor(() => expect(store.getState().auth.data.currentUser).toEqual({}));
  expect(store.getState().network.actionQueue).toEqual([]);
  screen.unmount();
});

test('a screen reader goes into the menu, to the page that is chosen there, and back to the button if none is', async () => {
  const { store } = await startApp('ann.lee@example.test');
  renderInApp(<MainStack />, store);
  const movesAfter = async (act: () => unknown) => {
    const { calls } = jest.mocked(AccessibilityInfo.sendAccessibilityEvent).mock;
    await pass(2000);
    const count = calls.length;
    await act();
    await pass(2000);
    return calls.slice(count).map(([view]) => view);
  };
  const button = { currentTarget: 'the button' };
  const openMenu = () => fireEvent.press(screen.getByLabelText('Open menu'), button);
  const menu = { props: { 'aria-label': 'Menu' } };

  expect(await movesAfter(openMenu)).toMatchObject([menu]);
  expect(await movesAfter(() => fireEvent(screen.getByText('Journal', hidden), 'accessibilityEscape'))).toEqual([
    button.currentTarget,
  ]);
  expect(await movesAfter(openMenu)).toMatchObject([menu]);
  expect(await movesAfter(() => fireEvent.press(screen.getByLabelText('Documents & Links', hidden)))).toMatchObject([
    { props: { 'aria-hidden': false } },
  ]);
});
