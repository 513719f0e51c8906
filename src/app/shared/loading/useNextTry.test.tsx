import { StackActions } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { View } from 'react-native';
import { Provider } from 'react-redux';

import { watchConnectivity } from '@/platform/connectivity';
import { connectionChange } from '@/store/sharedActions';
import { createAppStore } from '@/store/store';

import { renderInApp, setAppState } from '../../../../tests/unit/app';
import { navigationRef } from '../navigation/navigationRef';
import { Avatar } from '../ui/Avatar';
import { Picture } from '../ui/Picture';
import { useNextTry } from './useNextTry';

jest.mock('@/platform/networkChange', () => ({
  onNetworkChange: (listener: () => void) => {
    listener();
    return () => {};
  },
}));

test('a picture that fails makes the app look for its network, and comes once that is back', async () => {
  const probe = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response());
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  const { store } = renderInApp(<Picture source="https://service/ann.jpg" />);
  const stop = watchConnectivity('https://service/ping', (isOnline) => store.dispatch(connectionChange(isOnline)));
  await pass(60_000);

  probe.mockRejectedValue(new Error('No network'));
  const first = screen.UNSAFE_getByType(Image);
  fireEvent(first, 'error');
  await pass(2000);
  expect(store.getState().network.isConnected).toBe(false);
  probe.mockImplementation(async () => new Response());
  await pass(15_000);
  expect(store.getState().network.isConnected).toBe(true);
  expect(screen.UNSAFE_getByType(Image)).not.toBe(first);
  stop();
});

test('what fails is tried ever more rarely, but not behind other apps, and soon again after it has worked', async () => {
  const tries: number[] = [];
  const start = Date.now();
  const { store } = createAppStore();
  const { rerender } = renderHook(
    (hasFailed: boolean) => useNextTry(hasFailed, () => tries.push((Date.now() - start) / 1000)),
    { initialProps: true, wrapper: ({ children }) => <Provider store={store}>{children}</Provider> },
  );
  const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
  await pass(40);
  act(() => setAppState('background'));
  await pass(3600);
  expect(tries).toEqual([5, 15, 35]);
  await act(async () => setAppState('active'));
  expect(tries.splice(0)).toHaveLength(4);

  rerender(false);
  await pass(100);
  rerender(true);
  await pass(6);
  expect(tries).toHaveLength(1);
});

const Pages = createStackNavigator();
const Faces = () => <Avatar data={{ first: 'Ann', last: 'Lee' }} source={{ uri: 'https://service/ann.jpg' }} />;

test('a face whose request was lost comes when the user is back on its page', () => {
  renderInApp(
    <Pages.Navigator>
      <Pages.Screen component={Faces} name="Feed" />
      <Pages.Screen component={View} name="SingleFeedPost" />
    </Pages.Navigator>,
  );
  const initials = () => screen.queryByText('AL', { includeHiddenElements: true });
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  act(() => navigationRef.dispatch(StackActions.push('SingleFeedPost')));
  expect(initials()).not.toBeNull();
  act(() => navigationRef.dispatch(StackActions.pop()));
  expect(initials()).toBeNull();
});
