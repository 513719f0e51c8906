import type { NotificationResponse } from 'expo-notifications';

import { onNotificationOpened } from './push';

type Listener = (response: NotificationResponse) => void;
const mockListeners = new Set<Listener>();
const mockLast: { response: unknown } = { response: null };
jest.mock('expo-notifications', () => ({
  addNotificationResponseReceivedListener(listener: Listener) {
    mockListeners.add(listener);
    return { remove: () => mockListeners.delete(listener) };
  },
  getLastNotificationResponse: () => mockLast.response,
  clearLastNotificationResponse() {
    mockLast.response = null;
  },
}));

const opened = (identifier: string, content: object, trigger: object | null = null) =>
  ({ notification: { date: 1, request: { identifier, content, trigger } } }) as unknown as NotificationResponse;
const open = (response: NotificationResponse) => {
  for (const listener of mockListeners) listener(response);
};

async function follow() {
  const links: string[] = [];
  const stop = onNotificationOpened((link) => links.push(link));
  await settled();
  return { links, stop };
}

const settled = () => new Promise(setImmediate);

afterEach(() => mockListeners.clear());

test.each<[string, object, object | null]>([
  ['a record', { data: { pinpoint: { deeplink: 'pelidor://feed' } } }, null],
  ['JSON text inside', { data: { pinpoint: '{"deeplink":"pelidor://feed"}' } }, null],
  ['JSON text', { data: '{"pinpoint":{"deeplink":"pelidor://feed"}}' }, null],
  ["iOS's payload", { data: null }, { payload: { data: { pinpoint: { deeplink: 'pelidor://feed' } } } }],
])('finds the link in %s', async (_, content, trigger) => {
  const { links } = await follow();
  open(opened('a', content, trigger));
  expect(links).toEqual(['pelidor://feed']);
});

test('notifications without a link open nothing', async () => {
  const { links } = await follow();
  for (const data of [null, {}, 'text', { pinpoint: 'text' }, { pinpoint: { deeplink: '' } }])
    open(opened('a', { data }));
  expect(links).toEqual([]);
});

test('the notification that started the app counts once', async () => {
  const first = opened('first', { data: { pinpoint: { deeplink: 'pelidor://feed' } } });
  mockLast.response = first;
  const { links } = await follow();
  open(first);
  expect(links).toEqual(['pelidor://feed']);
  expect((await follow()).links).toEqual([]);
});

test('who left before the library had loaded hears nothing', async () => {
  const stop = onNotificationOpened(() => {});
  stop();
  await settled();
  expect(mockListeners.size).toBe(0);
});
