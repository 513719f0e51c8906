import { act, waitFor } from '@testing-library/react-native';

import { submitLogout } from '@/modules/auth/operations';
import { forgetNewSamples, onNewSamples } from '@/platform/healthSource';
import { settings } from '@/platform/settings';
import { setCurrentNavigation } from '@/shared/state/actions';
import { useSignedInUser } from '@/store/hooks';

import { renderInApp, setAppState, startApp } from '../../../../tests/unit/app';
import { deleteDeviceConnections } from './operations';
import { useWearablesBackground } from './useWearablesBackground';

const mockStop = jest.fn();
jest.mock('@/platform/deviceId', () => ({ deviceId: async () => 'browser' }));
jest.mock('@/platform/healthSource', () => ({
  ...jest.requireActual('@/platform/healthSource.web'),
  onNewSamples: jest.fn(() => mockStop),
  forgetNewSamples: jest.fn(),
}));

function Background() {
  useWearablesBackground();
  return null;
}
const Shell = () => (useSignedInUser() ? <Background /> : null);

beforeEach(() => {
  settings.developmentFlags = '{"wearables":true,"ios-background-wearable-sync":true}';
});
afterEach(() => {
  settings.developmentFlags = '';
});

test.each([
  ['signs out', () => submitLogout()],
  ['takes back the connection', () => deleteDeviceConnections()],
])('the phone tells of new samples until the user %s', async (_, leave) => {
  const { service, store } = await startApp('ann.lee@example.test');
  renderInApp(<Shell />, store);
  await waitFor(() => expect(onNewSamples).toHaveBeenCalledTimes(1));
  service.clearRequests();
  act(() => jest.mocked(onNewSamples).mock.calls[0]?.[0]());
  await waitFor(() =>
    expect(service.requests()).toContainEqual(expect.objectContaining({ path: '/me/metrics/results', status: 200 })),
  );
  await waitFor(() => expect(store.getState().appleHealthKit.ui.isRecentlySyncedDataLoading).toBe(false));
  await act(async () => void (await store.dispatch(leave())));
  await waitFor(() => expect(mockStop).toHaveBeenCalledTimes(1));
});

test('a watch that tells of every heart rate is read rarely while the app is in front, but for who looks at that', async () => {
  const { service, store } = await startApp('ann.lee@example.test');
  renderInApp(<Shell />, store);
  await waitFor(() => expect(onNewSamples).toHaveBeenCalledTimes(1));
  const reads = () => service.requests().filter(({ path }) => path === '/me/metrics/1/results/latest').length;
  const tell = async (times: number) => {
    for (let time = 0; time < times; time += 1) {
      act(() => jest.mocked(onNewSamples).mock.calls[0]?.[0]());
      await act(() => jest.advanceTimersByTimeAsync(10_000));
      await waitFor(() => expect(store.getState().appleHealthKit.ui.isRecentlySyncedDataLoading).toBe(false));
    }
  };
  service.clearRequests();
  await tell(20);
  expect(reads()).toBe(1);
  await tell(20);
  expect(reads()).toBe(2);
  act(() => void store.dispatch(setCurrentNavigation({ name: 'Wearables' })));
  await tell(6);
  expect(reads()).toBe(5);
});

test('a closed app that the phone starts for new samples sends them, also if nothing answers at first', async () => {
  const { service, store } = await startApp('ann.lee@example.test');
  service.addRule({ path: '/me/devices', drop: true });
  setAppState('background');
  renderInApp(<Shell />, store);
  await waitFor(() => expect(onNewSamples).toHaveBeenCalledTimes(1));
  const upload = expect.objectContaining({ path: '/me/metrics/results', status: 200 });
  await waitFor(() => {
    act(() => jest.mocked(onNewSamples).mock.calls[0]?.[0]());
    expect(service.requests()).toContainEqual(upload);
  });
  expect(mockStop).not.toHaveBeenCalled();
  act(() => setAppState('active'));
});

test('what the phone remembers from an earlier connection is taken back', async () => {
  const { store } = await startApp('ben.roy@example.test');
  renderInApp(<Shell />, store);
  await waitFor(() => expect(forgetNewSamples).toHaveBeenCalled());
  expect(onNewSamples).not.toHaveBeenCalled();
});
