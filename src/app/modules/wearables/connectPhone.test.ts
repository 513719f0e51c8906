import { waitFor } from '@testing-library/react-native';

import { endSession } from '@/modules/auth';
import { alerts } from '@/shared/feedback/alerts';

import { askAs } from '../../../../service/askAs';
import { type App, signIn, startApp, until } from '../../../../tests/unit/app';
import { connectPhone, disconnectPhone } from './connectPhone';
import { isCurrentDeviceConnected } from './health';
import { addNewDeviceConnection, getAllDeviceConnectionsForUser } from './operations';

jest.mock('@/platform/deviceId', () => ({ deviceId: async () => 'this phone' }));

/** Ben's other phone takes back its connection. */
const takeBack = async ({ service }: App) => (await askAs(service, 'ben.roy'))('PATCH', 'me/devices/2/delete');
const answer = async () => {
  await waitFor(() => expect(alerts.items()).toMatchObject([{ confirm: 'Update' }]));
  alerts.items()[0]?.answer(true);
};

test.each([
  ['before this one connects', true],
  ['while that is asked', false],
])('the old phone takes back its connection %s', async (_, isBefore) => {
  const app = await startApp('ben.roy@example.test');
  await app.store.dispatch(getAllDeviceConnectionsForUser());
  if (isBefore) await takeBack(app);
  const connecting = app.store.dispatch(connectPhone());
  if (!isBefore) {
    await waitFor(() => expect(alerts.items()).toHaveLength(1));
    await takeBack(app);
    await answer();
  }
  await waitFor(async () => expect(await connecting).toBe(true));
  expect(isCurrentDeviceConnected(app.store.getState())).toBe(true);
  expect(alerts.items()).toEqual([]);
});

test('a connection that was taken back elsewhere is gone here, too', async () => {
  const app = await startApp('cara.finch@example.test');
  await app.store.dispatch(addNewDeviceConnection());
  await (await askAs(app.service, 'cara.finch'))('PATCH', 'me/devices/3/delete');
  await app.store.dispatch(disconnectPhone());
  expect(isCurrentDeviceConnected(app.store.getState())).toBe(false);
  expect(alerts.items()).toEqual([]);
});

test('who leaves the page and connects once more has one connection, and can take it back', async () => {
  const { store } = await startApp('cara.finch@example.test');
  await store.dispatch(getAllDeviceConnectionsForUser());
  const connect = () => store.dispatch(connectPhone());
  const both = Promise.all([connect(), connect()]);
  await until(both);
  await store.dispatch(disconnectPhone());
  await store.dispatch(getAllDeviceConnectionsForUser());
  expect(isCurrentDeviceConnected(store.getState())).toBe(false);
});

test('what one user has begun connects no phone of the next', async () => {
  const app = await startApp('ben.roy@example.test');
  app.service.addRule({ method: 'GET', path: '/me/devices', delayMs: 5000 });
  const connecting = app.store.dispatch(connectPhone());
  app.store.dispatch(endSession());
  await signIn(app, 'cara.finch@example.test');
  await app.store.dispatch(getAllDeviceConnectionsForUser());
  await waitFor(async () => expect(await connecting).toBe(false));
  expect(app.service.requests().filter(({ method }) => method !== 'GET')).toEqual([]);
});
