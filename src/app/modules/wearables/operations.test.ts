import { authedClient } from '@/platform/http';

import { startApp, until } from '../../../../tests/unit/app';
import { isCurrentDeviceConnected } from './health';
import { addNewDeviceConnection, deleteDeviceConnections, getAllDeviceConnectionsForUser } from './operations';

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
    expect([body, isCurrentDeviceConnected(store.getState())]).toEqual([body, isConnected]);
  }
});

test('a connection whose answer got lost is there all the same, and made once', async () => {
  const { service, store } = await startApp('cara.finch@example.test');
  service.addRule({ method: 'POST', path: '/me/devices', lose: true });
  const created = await store.dispatch(addNewDeviceConnection());
  expect(created).toMatchObject({ status: 'done', result: { deviceId: 'this phone', isThisPhone: true } });

  // Of this phone none stays, however many there are.
  const other = { connectionType: 0, deviceId: 'another phone' };
  for (const body of [other, { ...other, deviceId: 'this phone' }]) await authedClient.post('/me/devices', body);
  service.addRule({ method: 'PATCH', path: '/me/devices/*/delete', lose: true });
  await store.dispatch(deleteDeviceConnections());
  expect((await authedClient.get('/me/devices')).data).toEqual([expect.objectContaining(other)]);
  expect(isCurrentDeviceConnected(store.getState())).toBe(false);
});

test('a late answer does not bring back what the user has taken back', async () => {
  const { service, store } = await startApp('cara.finch@example.test');
  await store.dispatch(addNewDeviceConnection());
  const { data: body } = await authedClient.get('/me/devices');
  service.addRule({ path: '/me/devices', status: 200, body, delayMs: 1000 });
  const late = store.dispatch(getAllDeviceConnectionsForUser());
  await store.dispatch(deleteDeviceConnections());
  await until(late);
  expect(isCurrentDeviceConnected(store.getState())).toBe(false);
});
