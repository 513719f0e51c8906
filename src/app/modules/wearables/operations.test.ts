import { startApp } from '../../../../tests/unit/app';
import {
  androidGetMeLatestMetricResultsById,
  getAllDeviceConnectionsForUser,
  getMeExertionScore,
  getMeLatestMetricResultsById,
  getMeMetricResultsSummary,
} from './operations';
import { METRIC_ID_LIST } from './types';

jest.mock('@/platform/deviceId', () => ({ deviceId: async () => 'this phone' }));

test('this phone is connected when it is the first whose health service the user has connected', async () => {
  const { service, store } = await startApp('ann.lee@example.test');
  const connection = (connectionType: number, deviceId: string) => ({ id: 1, connectionType, deviceId, lastSync: 0 });
  const cases: [ReturnType<typeof connection>[], boolean][] = [
    [[], false],
    [[connection(3, 'this phone')], false],
    [[connection(3, 'a watch'), connection(0, 'this phone'), connection(0, 'another phone')], true],
    [[connection(0, 'another phone'), connection(0, 'this phone')], false],
  ];
  for (const [body, isConnected] of cases) {
    service.addRule({ path: '/me/devices', status: 200, body });
    await store.dispatch(getAllDeviceConnectionsForUser());
    expect([body, store.getState().appleHealthKit.data.isCurrentDeviceConnected]).toEqual([body, isConnected]);
  }
});

test("each phone's health service has its own results, by metric and day", async () => {
  const { service, store } = await startApp('ann.lee@example.test');
  for (const id of Object.values(METRIC_ID_LIST)) await store.dispatch(getMeLatestMetricResultsById(id));
  await store.dispatch(androidGetMeLatestMetricResultsById(METRIC_ID_LIST.STEPS));
  await store.dispatch(getMeMetricResultsSummary());
  await store.dispatch(getMeExertionScore('2024-03-05'));

  const { appleHealthKit, googleFit } = store.getState();
  expect(appleHealthKit.data).toMatchObject({
    latestResultsForHeartRate: { metric: { id: 1 } },
    latestResultsForBasalEnergyBurned: { metric: { id: 4 } },
    latestResultsForHRV: { metric: { id: 6 } },
    exertionScore: { score: null, date: '2024-03-05' },
  });
  expect(appleHealthKit.data.metricsResultsSummary).not.toEqual([]);
  expect(googleFit.data).toMatchObject({
    latestResultsForSteps: { metric: { id: 3 } },
    latestResultsForHeartRate: {},
  });
  expect(service.requests().slice(-2)).toMatchObject([
    { path: '/me/metrics/results/summary', query: '' },
    { path: '/me/scores/exertion', query: 'date=2024-03-05' },
  ]);
});
