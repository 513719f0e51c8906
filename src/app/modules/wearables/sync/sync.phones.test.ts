import { waitFor } from '@testing-library/react-native';

import { submitLogout } from '@/modules/auth/operations';
import { openHealthAccess, requestHealthAccess } from '@/platform/healthSource';
import { authedClient, readAnswer } from '@/platform/http';
import { list } from '@/platform/schema';
import { alerts } from '@/shared/feedback/alerts';
import { DeviceConnection } from '@/shared/types';

import { type App, startApp, until } from '../../../../../tests/unit/app';
import { isCurrentDeviceConnected } from '../health';
import { deleteDeviceConnections } from '../operations';
import { type MetricResult, MetricResultSample } from '../types';
import { piecesOf } from './piecesOf';
import { syncHealthData, syncHealthDataInBackground } from './syncHealthData';

jest.mock('@/platform/deviceId', () => ({ deviceId: async () => 'browser' }));
jest.mock('@/platform/healthSource', () => {
  const source = jest.requireActual('@/platform/healthSource.web');
  return { ...source, requestHealthAccess: jest.fn(), openHealthAccess: jest.fn() };
});

// One a minute, in ten hours, of which the last minute is not over.
const MEASURED = 599;
const UPLOAD = { method: 'POST', path: '/me/metrics/results' };

const uploads = ({ service }: App) =>
  service
    .requests()
    .filter(({ method, path }) => method === UPLOAD.method && path === UPLOAD.path)
    .map(({ body, headers }) => ({ results: JSON.parse(body) as MetricResult[], headers }));

/** Of what this phone has measured in ten hours nothing is stored yet. */
async function startUnsynced() {
  const app = await startApp('cara.finch@example.test');
  const connection = await authedClient.post('/me/devices', { connectionType: 0, deviceId: 'browser' });
  const body = [{ ...readAnswer(DeviceConnection, connection), lastSync: Date.now() / 1000 - 10 * 60 * 60 }];
  app.service.addRule({ method: 'GET', path: '/me/devices', status: 200, body, times: 0 });
  app.service.clearRequests();
  return app;
}

const storedHeartRates = async () =>
  readAnswer(list(MetricResultSample), await authedClient.get('/me/metrics/1/results?pageSize=10000')).length;

beforeEach(() => {
  // The same moment in every time zone: the samples follow from it.
  jest.setSystemTime(new Date('2027-01-15T21:00:30Z'));
  jest.mocked(requestHealthAccess).mockResolvedValue('given');
});

test('samples go out in pieces, oldest first; where one fails, the next sync goes on', async () => {
  const app = await startUnsynced();
  const heartRates = () => uploads(app).flatMap(({ results }) => (results[0]?.metricId === 1 ? [results] : []));
  app.service.addRule({ path: '/me/metrics/2/results/latest', status: 200, body: { metric: null }, times: 0 });
  // The first of each and the sums arrive, and some of the heart rates.
  app.service.addRule({ ...UPLOAD, times: 5 });
  app.service.addRule({ ...UPLOAD, status: 500 });
  await app.store.dispatch(syncHealthData());
  expect(heartRates().length).toBeGreaterThan(1);
  expect(await storedHeartRates()).toBe(200 * (heartRates().length - 1));

  await app.store.dispatch(syncHealthData());
  expect(await storedHeartRates()).toBe(MEASURED);
  const times = heartRates().flatMap((results) => results.map(({ startTimestamp }) => startTimestamp));
  expect(new Set(times).size).toBe(MEASURED);
});

test.each<[string, (app: App) => unknown]>([
  ['signs out', ({ store }) => store.dispatch(submitLogout())],
  ['takes back the connection', ({ store }) => store.dispatch(deleteDeviceConnections())],
])('a sync ends when the user %s', async (_, leave) => {
  const app = await startUnsynced();
  app.service.addRule({ ...UPLOAD, delayMs: 1000 });
  const sync = app.store.dispatch(syncHealthData());
  await waitFor(() => expect(uploads(app)).toHaveLength(1));
  // While one runs, no other begins.
  await app.store.dispatch(syncHealthData());
  await leave(app);
  await until(sync);
  expect(uploads(app)).toHaveLength(1);
});

test.each([
  ['will not tell of', { path: '/me/metrics/3/results/latest', status: 400 }],
  // After the first samples of all metrics together.
  ['will not take', { ...UPLOAD, status: 400, times: 2 }],
])('a metric that the service %s holds back no other', async (_, rule) => {
  const app = await startUnsynced();
  app.service.addRule(rule);
  await app.store.dispatch(syncHealthData());
  expect(await storedHeartRates()).toBe(MEASURED);
});

test('nothing is read and sent for another phone', async () => {
  const app = await startApp('ben.roy@example.test');
  await app.store.dispatch(syncHealthData());
  expect(requestHealthAccess).not.toHaveBeenCalled();
  expect(uploads(app)).toEqual([]);
});

test.each([
  ['browser', []],
  ['another phone', [expect.objectContaining({ deviceId: 'another phone' })]],
])('a refusal takes back the connection of this phone, and of no other: %s', async (deviceId, left) => {
  jest.mocked(requestHealthAccess).mockResolvedValue('refused');
  const app = await startApp('ann.lee@example.test');
  const sync = app.store.dispatch(syncHealthData());
  await waitFor(() => expect(alerts.items()).toHaveLength(1));
  await authedClient.put('/me/devices/1', { deviceId });
  alerts.items()[0]?.answer(false);
  await until(sync);
  expect((await authedClient.get('/me/devices')).data || []).toEqual(left);
  expect(isCurrentDeviceConnected(app.store.getState())).toBe(false);
  expect(uploads(app)).toEqual([]);
});

test('who goes to allow it keeps his connection', async () => {
  jest.mocked(requestHealthAccess).mockResolvedValue('not installed');
  const app = await startApp('ann.lee@example.test');
  const sync = app.store.dispatch(syncHealthData());
  await waitFor(() => expect(alerts.items()).toMatchObject([{ confirm: 'Get It' }]));
  // The phone's question has closed, and the app is in front again.
  await app.store.dispatch(syncHealthData());
  expect(requestHealthAccess).toHaveBeenCalledTimes(1);
  alerts.items()[0]?.answer(true);
  await until(sync);
  expect(openHealthAccess).toHaveBeenCalled();
  expect(isCurrentDeviceConnected(app.store.getState())).toBe(true);
});

test('what has ended in the same second is not torn apart', () => {
  const at = (second: number) => ({ value: 60, start: new Date(second * 1000), end: new Date(second * 1000) });
  const seconds = piecesOf([1, 2, 3, 3, 4].map(at), 3).map((piece) => piece.map(({ end }) => end.getTime() / 1000));
  expect(seconds).toEqual([
    [1, 2],
    [3, 3, 4],
  ]);
});

test('in the background a locked phone is asked again, and the service is told', async () => {
  const app = await startUnsynced();
  const post = jest.spyOn(authedClient, 'post');
  for (let attempt = 1; attempt < 5; attempt += 1)
    post.mockRejectedValueOnce(new Error('User interaction is not allowed.'));
  await until(app.store.dispatch(syncHealthDataInBackground()));
  expect(await storedHeartRates()).toBe(MEASURED);
  expect(uploads(app).every(({ headers }) => headers['x-pl-mobile-source'] === 'background-sync')).toBe(true);
  post.mockRestore();
});
