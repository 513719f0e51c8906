import { StackActions } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { View } from 'react-native';

import { watchConnectivity } from '@/platform/connectivity';
import { connectionChange } from '@/store/sharedActions';

import { renderInApp } from '../../../../tests/unit/app';
import { navigationRef } from '../navigation/navigationRef';
import { Avatar } from '../ui/Avatar';
import { Picture } from '../ui/Picture';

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
