import { act, waitFor } from '@testing-library/react-native';

import { appleHealthActions, googleFitActions } from '@/modules/wearables/actions';
import { phone } from '@/platform/phone';

import { renderInApp, startApp } from '../../../../tests/unit/app';
import { MainStackEffects } from './MainStackEffects';

test('health data loads when this phone is connected, and not before', async () => {
  const { service, store } = await startApp('ann.lee@example.test');
  const view = renderInApp(<MainStackEffects />, store);
  const asked = () =>
    service
      .requests()
      .map(({ path, query }) => path + (query && `?${query}`))
      .filter((path) => /devices|metrics|scores/.test(path));
  const atFirst = phone === 'ios' ? ['/me/devices'] : ['/me/devices', '/me/metrics/results/summary'];
  await waitFor(() => expect(asked()).toEqual(atFirst));

  const { getAllDeviceConnections } = phone === 'ios' ? appleHealthActions : googleFitActions;
  const connections = [{ id: 1, deviceId: 'this', connectionType: 0, lastSync: 0 }];
  act(() => void store.dispatch(getAllDeviceConnections.fulfilled({ connections, thisDevice: 'this' })));
  const { appleHealthKit, googleFit } = store.getState();
  const today = (phone === 'ios' ? appleHealthKit : googleFit).data.wearableDataDisplayDate.stringFormat;
  const latest = [1, 2, 3, 4, 5, 6].map((id) => `/me/metrics/${id}/results/latest`);
  await waitFor(() =>
    expect(asked()).toEqual(
      expect.arrayContaining([
        ...latest,
        `/me/metrics/results/summary?date=${today}`,
        `/me/scores/exertion?date=${today}`,
      ]),
    ),
  );
  view.unmount();
});
