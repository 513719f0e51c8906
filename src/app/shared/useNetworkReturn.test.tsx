import { act, fireEvent, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';

import { watchConnectivity } from '@/platform/connectivity';
import { connectionChange } from '@/store/sharedActions';

import { renderInApp } from '../../../tests/unit/app';
import { Picture } from './ui/Picture';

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
