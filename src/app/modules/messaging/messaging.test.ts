import { waitFor } from '@testing-library/react-native';

import { alerts } from '@/shared/feedback/alerts';
import { type Draft, inForm, underWay, writersKey } from '@/store/drafts';
import { shown } from '@/store/loaded';
import { loadFrom } from '@/store/loadFrom';
import { connectionChange, submitLogoutFulfilled, userReturned } from '@/store/sharedActions';

import { askAs } from '../../../../service/askAs';
import { gmtText } from '../../../../service/dates';
import { pass, startApp, until } from '../../../../tests/unit/app';
import { randomFrom } from '../../../../tests/unit/random';
import { setActiveConversation } from './conversations/conversationsActions';
import {
  deleteConversations,
  fetchConversations,
  fetchPlainConversationMessages,
  markAsRead,
  muteNotifications,
} from './conversations/conversationsOperations';
import { conversationsOf, heldConversation, messagesOf } from './conversations/conversationsReducer';
import { draftKeyOf, type MessageValues, newGif, nothingWritten } from './conversations/draft';
import { messageSender, sendMessage, takeBack } from './conversations/sendMessage';
import { catchUp } from './live/catchUp';
import { holdLink } from './live/holdLink';
import { tellTyping } from './live/tellTyping';
import { notificationsActions, setBulkList } from './notifications/notificationsActions';
import {
  changeChecked,
  deleteNotifications,
  notificationsQuestion,
  updateNotification,
} from './notifications/notificationsOperations';
import type { Conversation, ConversationMessage } from './types';

let letGo = () => {};
afterEach(() => letGo());

/** Ann's conversations, with the live link open. */
async function startMessaging() {
  const app = await startApp('ann.lee@example.test');
  const { store, service } = app;
  const data = () => store.getState().conversations.data;
  const list = () => shown(data().conversations, conversationsOf(500));
  const texts = (id: number) =>
    shown(data().plainConversationMessages, messagesOf({ accountCode: 500, id }))?.map((one) => one.messageBody);
  const conversation = (id: number) => heldConversation(data(), id) as Conversation;
  const turnTo = (id: number) => {
    store.dispatch(setActiveConversation(id));
    return store.dispatch(fetchPlainConversationMessages(messagesOf({ accountCode: 500, id })));
  };
  const open = (id: number) => {
    const opened = turnTo(id);
    return until(opened);
  };
  const loadNotifications = (page = 1) =>
    store.dispatch(
      loadFrom(notificationsActions.fetchNotifications, notificationsQuestion(store.getState()), {
        page,
        held: ({ notifications }) => notifications.data.notifications.data,
      }),
    );
  const drafts = (id: number) =>
    store.getState().drafts[writersKey({ id: 12, accountCode: 500 }, draftKeyOf(id))] ?? [];
  const unsent = (id: number) => drafts(id).map(({ values }) => (values as MessageValues).text);
  await store.dispatch(fetchConversations(conversationsOf(500)));
  letGo = store.dispatch(holdLink('messaging'));
  await waitFor(() => expect(store.getState().sockets.ui.isAuthenticated).toBe(true));
  return {
    ...app,
    data,
    list,
    texts,
    conversation,
    turnTo,
    open,
    loadNotifications,
    drafts,
    unsent,
    cole: await askAs(service, 'cole.hart'),
  };
}

const MESSAGES = 'me/accounts/500/conversations/1/messages';

test('a live message shows where it belongs, once, and moves its conversation up', async () => {
  const { store, open, texts, list, cole } = await startMessaging();
  await open(3);
  const { body } = await cole<ConversationMessage>('POST', MESSAGES, { messageBody: 'Ready?', userId: 7 });
  await waitFor(() =>
    expect(list()?.[0]).toMatchObject({ id: 1, unreadMessages: true, latestMessage: { id: body.id } }),
  );
  expect(texts(3)).not.toContain('Ready?');
  await open(1);
  expect(texts(1)?.filter((text) => text === 'Ready?')).toHaveLength(1);
  await store.dispatch(markAsRead([1]));
  await waitFor(() => expect(store.getState().messaging.data.unreadMessages.data?.conversationsUnread).toBe(0));
});

test('a message that comes while its conversation is marked as read stays unread if the service says so', async () => {
  const { store, service, conversation, cole } = await startMessaging();
  const body = { successful: [1], errors: [] };
  service.addRule({ method: 'PATCH', path: '/me/accounts/500/conversations/read', delayMs: 1000, status: 200, body });
  const marked = store.dispatch(markAsRead([1]));
  await cole('POST', MESSAGES, { messageBody: 'Ready?', userId: 7 });
  await waitFor(() => expect(conversation(1).latestMessage?.messageBody).toBe('Ready?'));
  await until(marked);
  await waitFor(() => expect(conversation(1).unreadMessages).toBe(true));
});

test('a live message leaves the conversation as its reader sees it, and one of another organisation changes nothing', async () => {
  const { service, conversation, texts, open, cole } = await startMessaging();
  await open(1);
  const { body } = await cole<ConversationMessage>('POST', MESSAGES, { messageBody: 'Ready?', userId: 7 });
  await waitFor(() => expect(texts(1)?.[0]).toBe('Ready?'));
  const before = conversation(1);
  const come = (id: number, messageBody: string, accountCode?: number) => {
    const payload = { ...body, id, messageBody, conversation: { id: 1, accountCode, title: 'Ann Lee', muted: true } };
    service.sendSocketEvent({ namespace: 'messaging', event: 'message', payload, userId: 12 });
  };
  come(body.id + 2, 'Elsewhere', 700);
  come(body.id + 1, 'Steady?');
  await waitFor(() => expect(texts(1)?.slice(0, 2)).toEqual(['Steady?', 'Ready?']));
  expect(conversation(1)).toMatchObject({ title: before.title, muted: false, unreadMessages: true });
});

test('a live event that is not whole throws nothing; what it tells of is loaded', async () => {
  const { service, open, texts, cole } = await startMessaging();
  await open(1);
  const told = (event: string, payload?: unknown) =>
    service.sendSocketEvent({ namespace: 'messaging', event, payload, userId: 12 });
  const { body } = await cole<ConversationMessage>('POST', MESSAGES, { messageBody: 'Ready?', userId: 7 });
  await waitFor(() => expect(texts(1)?.[0]).toBe('Ready?'));
  service.clearRequests();
  for (const payload of [undefined, { ...body, conversation: null }]) told('message', payload);
  for (const payload of [undefined, { isTyping: true }]) told('isTyping', payload);
  await waitFor(() => expect(service.requests().some(({ path }) => path === `/${MESSAGES}`)).toBe(true));
});

test.each(['is still loading', 'lacks a message'])(
  'who leaves a conversation that %s as the link comes back sees the next one',
  async (state) => {
    const { store, service, open, turnTo, texts, cole } = await startMessaging();
    if (state === 'lacks a message') {
      await open(1);
      letGo();
      letGo = () => {};
      await cole('POST', MESSAGES, { messageBody: 'Ready?', userId: 7 });
    }
    service.addRule({ path: '/me/**/messages', times: 0, delayMs: 1000 });
    if (state === 'is still loading') void turnTo(1);
    store.dispatch(catchUp('messaging'));
    void turnTo(3);
    await pass(5000);
    expect(texts(3)).toBeDefined();
  },
);

test('what is read, or gone, counts no longer', async () => {
  const { store } = await startMessaging();
  const unread = () => store.getState().messaging.data.unreadMessages.data;
  await waitFor(() => expect(unread()).toEqual({ conversationsUnread: 1, notificationsUnread: 2 }));
  await store.dispatch(updateNotification({ accountCode: 500, id: 1 }, true));
  await store.dispatch(deleteNotifications([{ accountCode: 500, id: 3 }]));
  await store.dispatch(deleteConversations([1]));
  await waitFor(() => expect(unread()).toEqual({ conversationsUnread: 0, notificationsUnread: 0 }));
});

test('a row that can not be read costs itself, not the rest of its list', async () => {
  const { store, service, loadNotifications } = await startMessaging();
  const path = '/me/accounts/500/notifications';
  const { body } = await (await askAs(service, 'ann.lee'))<object[]>('GET', `${path.slice(1)}?page=1&pageSize=50`);
  service.addRule({ path, status: 200, body: [{}, ...body.slice(1)] });
  await loadNotifications();
  const held = () => store.getState().notifications.data.notifications;
  expect(held()).toMatchObject({ data: { length: 49 }, next: 2 });
  await loadNotifications(2);
  expect(held()).toMatchObject({ data: { length: 51 }, next: undefined });
});

test('marked notifications of several organisations change by a request for each', async () => {
  const { store, service, loadNotifications } = await startMessaging();
  await loadNotifications();
  const rows = () => shown(store.getState().notifications.data.notifications, notificationsQuestion(store.getState()));
  service.clearRequests();
  store.dispatch(setBulkList([7, 8]));
  store.dispatch(changeChecked('delete', rows()?.filter(({ id }) => id === 7 || id === 8) ?? []));
  await waitFor(() => expect(store.getState().notifications.data.bulkList).toBeNull());
  expect(rows()?.some(({ id }) => id === 7 || id === 8)).toBe(false);
  const paths = service.requests().filter(({ method }) => method === 'PATCH');
  expect(paths.map(({ path, body }) => `${path} ${body}`).sort()).toEqual([
    '/me/accounts/500/notifications/delete [7]',
    '/me/accounts/700/notifications/delete [8]',
  ]);
});

test('messages go out in their order; one that is refused brings those behind it back, and stands in the box', async () => {
  const { store, service, open, texts, conversation, drafts, unsent } = await startMessaging();
  await open(1);
  service.addRule({ method: 'POST', path: `/${MESSAGES}`, delayMs: 1000 });
  service.addRule({ method: 'POST', path: `/${MESSAGES}`, status: 403, message: 'Not now' });
  const sent = ['One', 'Two', 'Three', 'Four'].map((text) => store.dispatch(sendMessage(conversation(1), { text })));
  expect(underWay(drafts(1))).toHaveLength(4);
  await open(3);
  await until(Promise.all(sent));
  expect(unsent(1)).toEqual(['Four', 'Three', 'Two']);
  expect(inForm(drafts(1))?.values).toMatchObject({ text: 'Two' });
  expect(alerts.items()).toMatchObject([{ title: 'Sending Message Failed', message: 'Not now' }]);
  await open(1);
  expect(texts(1)?.slice(0, 2)).toEqual(['One', 'Please bring your own belt.']);
});

test.each([
  ['never reached the service', [{ drop: true }, { drop: true }]],
  ['arrived, but its answer got lost', [{ lose: true }]],
] as const)('a message that %s goes out once, before those behind it', async (_, troubles) => {
  const { store, service, open, texts, conversation, drafts } = await startMessaging();
  // An older one of the same text is not it.
  await store.dispatch(sendMessage(conversation(1), { text: 'Ready' }));
  await open(1);
  for (const trouble of troubles) service.addRule({ method: 'POST', path: `/${MESSAGES}`, ...trouble });
  service.addRule({ method: 'GET', path: `/${MESSAGES}`, drop: true });
  const sent = ['Ready', 'Steady'].map((text) => store.dispatch(sendMessage(conversation(1), { text })));
  await until(Promise.all(sent), { timeout: 60_000 });
  expect(texts(1)?.slice(0, 4)).toEqual(['Steady', 'Ready', 'Ready', 'Please bring your own belt.']);
  expect(drafts(1)).toEqual([]);
  expect(alerts.items()).toEqual([]);
});

test('a message with letters in its id goes out once, too, though its answer got lost', async () => {
  const { store, service, open, conversation } = await startMessaging();
  const row = (id: string, messageBody: string) => ({ id, userId: 12, messageBody, sentAt: gmtText(new Date()) });
  const old = row('b1', 'Ready');
  service.addRule({ method: 'GET', path: `/${MESSAGES}`, status: 200, body: [old] });
  await open(1);
  await pass(5000);
  service.clearRequests();
  service.addRule({ method: 'POST', path: `/${MESSAGES}`, lose: true });
  service.addRule({ method: 'GET', path: `/${MESSAGES}`, times: 0, status: 200, body: [row('a2', 'Ready'), old] });
  await until(store.dispatch(sendMessage(conversation(1), { text: 'Ready' })), { timeout: 20_000 });
  expect(service.requests().filter(({ method }) => method === 'POST')).toHaveLength(1);
});

test('what was under way when the app ended is back in its box, unless it has arrived; nothing is sent by itself', async () => {
  const first = await startMessaging();
  await first.open(1);
  first.service.addRule({ method: 'POST', path: `/${MESSAGES}`, lose: true });
  first.service.addRule({ path: `/${MESSAGES}`, times: 0, drop: true });
  for (const text of ['Arrived', 'Waits', 'Waits, too']) {
    void first.store.dispatch(sendMessage(first.conversation(1), { text }));
  }
  await waitFor(() => expect(first.service.requests().some(({ method }) => method === 'POST')).toBe(true));
  const { store } = await first.restart();
  // Stops the first app, which would go on sending.
  first.store.dispatch(submitLogoutFulfilled());
  first.service.clearRules();
  const key = writersKey({ id: 12, accountCode: 500 }, draftKeyOf(1));
  const box = () => inForm(store.getState().drafts[key])?.values;
  expect(box()).toMatchObject({ text: 'Arrived' });
  await until(store.dispatch(fetchPlainConversationMessages(messagesOf({ accountCode: 500, id: 1 }))));
  expect(box()).toMatchObject({ text: 'Waits' });
  await pass(60_000);
  const { body } = await first.cole<ConversationMessage[]>('GET', `${MESSAGES}?page=1`);
  expect(body.slice(0, 2).map(({ messageBody }) => messageBody)).toEqual(['Arrived', 'Please bring your own belt.']);
});

test('a message that may have arrived is found behind all that has come since', async () => {
  const { store, open, conversation, cole } = await startMessaging();
  await open(1);
  const ready = messageSender(conversation(1)).create({ ...nothingWritten, text: 'Ready' }, Date.now());
  const before = await store.dispatch(ready.mark);
  await store.dispatch(sendMessage(conversation(1), { text: 'Ready' }));
  for (let number = 0; number < 16; number += 1) await cole('POST', MESSAGES, { messageBody: 'Go!', userId: 7 });
  const found = await until(store.dispatch(ready.look(before)));
  expect(found).toMatchObject({ status: 'done', result: { messageBody: 'Ready' } });
});

test.each([
  ['finds no network', { drop: true }],
  ['was being looked for', { delayMs: 1000 }],
] as const)(
  'a message that %s as the phone fell asleep for hours comes back, with those behind it',
  async (_, look) => {
    const { store, service, open, conversation, unsent } = await startMessaging();
    await open(1);
    service.clearRequests();
    service.addRule({ method: 'POST', path: `/${MESSAGES}`, drop: true });
    service.addRule({ method: 'GET', path: `/${MESSAGES}`, ...look });
    const sent = ['One', 'Two'].map((text) => store.dispatch(sendMessage(conversation(1), { text })));
    await waitFor(() => expect(service.requests().some(({ method }) => method === 'GET')).toBe(true));
    jest.setSystemTime(Date.now() + 3 * 3_600_000);
    await until(Promise.all(sent), { timeout: 60_000 });
    expect(unsent(1)).toEqual(['Two', 'One']);
    const message = 'There was no connection for an hour.';
    expect(alerts.items()).toMatchObject([{ title: 'Sending Message Failed', message }]);
  },
);

test.each<[when: string, happen: (app: Awaited<ReturnType<typeof startMessaging>>) => unknown]>([
  ['the network is back', ({ store }) => store.dispatch(connectionChange(true))],
  ['its writer is back', ({ store }) => store.dispatch(userReturned())],
  ['another one follows', ({ store, conversation }) => store.dispatch(sendMessage(conversation(1), { text: 'Wait' }))],
])('a message is tried ever more rarely, but leaves as soon as %s', async (_, happen) => {
  const app = await startMessaging();
  const { store, service, open, conversation, texts } = app;
  await open(1);
  service.addRule({ path: `/${MESSAGES}`, times: 0, drop: true });
  service.clearRequests();
  void store.dispatch(sendMessage(conversation(1), { text: 'On my way' }));
  await pass(300_000);
  // After 1, 2, 4 seconds and so on.
  expect(service.requests()).toHaveLength(10);
  service.clearRules();
  const back = Date.now();
  void happen(app);
  await waitFor(() => expect(texts(1)).toContain('On my way'));
  expect(Date.now() - back).toBeLessThan(5000);
});

test('a message that is taken back is in its box again, and those behind it go out', async () => {
  const { store, service, open, conversation, drafts, unsent, texts } = await startMessaging();
  await open(1);
  service.addRule({ path: `/${MESSAGES}`, times: 0, drop: true });
  const sent = ['One', 'Two', 'Three', 'Four'].map((text) => store.dispatch(sendMessage(conversation(1), { text })));
  await waitFor(() => expect(drafts(1)[0]?.unanswered).toBeDefined());
  for (const { id } of [drafts(1)[0], drafts(1)[2]] as Draft[]) store.dispatch(takeBack(1, id));
  service.clearRules();
  await until(Promise.all(sent), { timeout: 20_000 });
  await open(1);
  expect(texts(1)?.slice(0, 3)).toEqual(['Four', 'Two', 'Please bring your own belt.']);
  expect(unsent(1)).toEqual(['Three', 'One']);
  expect(alerts.items()).toEqual([]);
});

test('a GIF that is taken back while the service gets to know it does not go out', async () => {
  const { store, service, open, conversation, drafts } = await startMessaging();
  await open(1);
  service.addRule({ path: '/media/url', delayMs: 2000 });
  const gif = newGif(`${service.url}files/gifs/done.gif`);
  const sent = store.dispatch(sendMessage(conversation(1), { media: [gif] }));
  await waitFor(() => expect(service.requests().some(({ path }) => path === '/media/url')).toBe(true));
  store.dispatch(takeBack(1, drafts(1)[0]?.id ?? ''));
  await until(sent);
  expect(service.requests().filter(({ method, path }) => method === 'POST' && path === `/${MESSAGES}`)).toEqual([]);
  expect(alerts.items()).toEqual([]);
});

test('a GIF waits for the network as a text does, and goes out once', async () => {
  const { store, service, open, conversation, data } = await startMessaging();
  await open(1);
  service.addRule({ path: '/media/url', drop: true });
  service.addRule({ method: 'POST', path: `/${MESSAGES}`, lose: true });
  const gif = newGif(`${service.url}files/gifs/done.gif`);
  await until(store.dispatch(sendMessage(conversation(1), { media: [gif] })), { timeout: 20_000 });
  await open(1);
  const shownGifs = data().plainConversationMessages.data?.filter(({ media }) => media?.mediaUrl === gif.mediaUrl);
  expect(shownGifs).toHaveLength(1);
  expect(alerts.items()).toEqual([]);
});

test.each([6, 3])(
  'the first message starts the conversation anew if the other has deleted it meanwhile (as %s)',
  async (now) => {
    const { store, service, open, conversation } = await startMessaging();
    await open(6);
    await (await askAs(service, 'cara.finch'))('PATCH', 'me/accounts/500/conversations/delete', [6]);
    if (now !== 6)
      service.addRule({ method: 'POST', path: '/me/accounts/500/conversations', status: 200, body: { id: now } });
    await until(store.dispatch(sendMessage(conversation(6), { text: 'Hello' })));
    await open(now);
    expect(store.getState().conversations.data.plainConversationMessages.data?.[0]?.messageBody).toBe('Hello');
    expect(alerts.items()).toEqual([]);
  },
);

test('the others no longer see somebody type who has closed the page, or whose link was down as he paused', async () => {
  const { store, service, conversation } = await startMessaging();
  const told = () =>
    service.requests().flatMap(({ path, body }) => (path === '/messaging/isTyping' ? JSON.parse(body).isTyping : []));
  store.dispatch(tellTyping(conversation(1)));
  store.dispatch(tellTyping(conversation(1)));
  await waitFor(() => expect(told()).toEqual([true]));
  service.sendSocketEvent({ namespace: 'messaging', event: 'disconnect' });
  await waitFor(() => expect(told()).toEqual([true, false]), { timeout: 20_000 });
  store.dispatch(tellTyping(conversation(1)));
  letGo();
  letGo = () => {};
  await waitFor(() => expect(told()).toEqual([true, false, true, false]));
});

test('what was deleted on another phone goes here, too', async () => {
  const { store, service, list, loadNotifications } = await startMessaging();
  const secondPhone = await askAs(service, 'ann.lee');
  await loadNotifications();
  await secondPhone('PATCH', 'me/accounts/500/conversations/delete', [2]);
  await secondPhone('PATCH', 'me/accounts/500/notifications/delete', [3]);
  // The first answer gets lost.
  service.addRule({ method: 'PATCH', path: '/me/accounts/*/conversations/delete', lose: true });
  await until(store.dispatch(deleteConversations([2, 4])));
  await until(store.dispatch(deleteNotifications([{ accountCode: 500, id: 3 }])));
  expect(list()?.filter(({ id }) => id === 2 || id === 4)).toEqual([]);
  const { notifications } = store.getState().notifications.data;
  expect(notifications.data?.some(({ id }) => id === 3)).toBe(false);
  expect(alerts.items()).toEqual([]);
});

test('what has letters in its id leaves its list, too', async () => {
  const { store, service, list } = await startMessaging();
  service.addRule({ path: '/me/conversations', status: 200, body: [{ id: 'b3' }, { id: 4 }] });
  await store.dispatch(fetchConversations(conversationsOf(500)));
  service.addRule({ method: 'PATCH', path: '/me/accounts/500/conversations/delete', status: 200, body: 'OK' });
  await store.dispatch(deleteConversations(['b3' as never]));
  expect(list()?.map(({ id }) => id)).toEqual([4]);
});

test('messages with letters in their ids are in order, also after their first page has come anew', async () => {
  const { store, service, conversation, data } = await startMessaging();
  const ids = Array.from({ length: 30 }, (_, place) => `${(place * 7) % 10}x${place}`);
  const rows = ids.map((id, place) => ({ id, sentAt: gmtText(new Date(Date.now() - place * 60_000)) }));
  for (const page of [1, 2, 1]) {
    const body = rows.slice(15 * (page - 1), 15 * page);
    service.addRule({ path: `/${MESSAGES}`, status: 200, body });
    await store.dispatch(fetchPlainConversationMessages(messagesOf(conversation(1)), page));
  }
  expect(data().plainConversationMessages.data?.map(({ id }) => id)).toEqual(ids);
});

test('of a deletion that the service refuses in part the rest counts, and the reason is told', async () => {
  const { store, service, list } = await startMessaging();
  const body = { successful: [4], errors: [{ message: 'Your coach keeps it.' }] };
  service.addRule({ method: 'PATCH', path: '/me/accounts/500/conversations/delete', status: 200, body });
  const outcome = await until(store.dispatch(deleteConversations([2, 4])));
  expect(outcome).toMatchObject({ status: 'failed', text: 'Your coach keeps it.' });
  expect(list()?.map(({ id }) => id)).toEqual([1, 3, 2, 5, 6]);
});

test('after a lost answer the bell shows whether the service has muted the conversation', async () => {
  const { store, service, conversation } = await startMessaging();
  service.addRule({ method: 'PUT', path: '/me/accounts/500/conversations/1', lose: true });
  await until(store.dispatch(muteNotifications(conversation(1), true)));
  expect(conversation(1).muted).toBe(true);
});

/** More of them: `SEEDS=4,5,6 npx jest messaging`. */
const seeds: string[] = (process.env.SEEDS ?? '1,2,3').split(',');

test.each(seeds)(
  'an hour on a bad network: the app holds what the service holds, each message once (%s)',
  async (seed) => {
    const { store, service, data, list, texts, conversation, turnTo, open, drafts, unsent, cole } =
      await startMessaging();
    // Its token ends with that of the first one.
    const secondPhone = async <T>(method: string, path: string, body?: unknown) =>
      (await askAs(service, 'ann.lee'))<T>(method, path, body);
    const random = randomFrom(Number(seed));
    const trouble = [
      { status: 500 },
      { status: 400, message: 'No' },
      { drop: true },
      { lose: true },
      { delayMs: 20_000 },
    ] as const;
    const shared = [1, 3, 4];
    const written: { id: number; text: string }[] = [];
    const sent: Promise<unknown>[] = [];
    await open(1);

    for (let minute = 0; minute < 60; minute += 1) {
      const id = shared[random(3)] as number;
      const path = `me/accounts/500/conversations/${id}/messages`;
      const text = `Minute ${minute}`;
      const acts = [
        () => {
          const active = data().activeConversationId ?? 1;
          written.push({ id: active, text });
          sent.push(store.dispatch(sendMessage(conversation(active), { text })));
        },
        () => cole('POST', path.replace('/3/', '/1/'), { messageBody: `Cole's ${text}`, userId: 7 }),
        () => secondPhone('POST', path, { messageBody: `Ann's other ${text}`, userId: 12 }),
        () => void turnTo(id),
        () => service.addRule({ method: 'POST', path: '/me/**/messages', times: 1 + random(3), ...trouble[random(5)] }),
        () => service.addRule({ path: '/me/**/messages', times: 2, ...trouble[2 + random(3)] }),
        () => service.addRule({ path: '/me/conversations', ...trouble[random(5)] }),
        () => service.sendSocketEvent({ namespace: 'messaging', event: 'disconnect' }),
        () => service.tokens({ action: 'expire', userId: 12 }),
        () => void store.dispatch(deleteConversations([2])),
      ];
      const act = acts[random(2) ? 0 : random(acts.length)]?.();
      // The others' phones stand in the same hall.
      await until(
        Promise.resolve(act).catch(() => {}),
        { timeout: 60_000 },
      );
      await pass(1000 * random(60));
    }
    service.clearRules();
    await pass(60_000);
    await until(Promise.all(sent));
    await waitFor(() => expect(store.getState().sockets.ui.isAuthenticated).toBe(true), { timeout: 30_000 });
    await until(store.dispatch(fetchConversations(conversationsOf(500), 1, 'wait')));

    const { body: rows } = await secondPhone<Conversation[]>('GET', 'me/conversations?page=1&pageSize=25');
    expect(list()?.map((one) => [one.id, one.latestMessage?.id])).toEqual(
      rows.map((one) => [one.id, one.latestMessage?.id]),
    );
    for (const id of shared) {
      const path = `me/accounts/500/conversations/${id}/messages?page=1&pageSize=200`;
      const held = (await secondPhone<ConversationMessage[]>('GET', path)).body.map((one) => one.messageBody);
      expect(underWay(drafts(id))).toEqual([]);
      for (const { text } of written.filter((one) => one.id === id)) {
        expect([text, [...held, ...unsent(id)].filter((one) => one === text).length]).toEqual([text, 1]);
      }
      await open(id);
      expect(texts(id)).toEqual(held.slice(0, texts(id)?.length));
    }
  },
);
