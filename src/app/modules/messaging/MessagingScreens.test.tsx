import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { MainStack } from '@/modules/navigation/MainStack';
import { openPage } from '@/shared/navigation/openPage';
import { draftWritten, hasDrafts, writersKey } from '@/store/drafts';

import { askAs } from '../../../../service/askAs';
import { openPages, pass, press, renderInApp, renderPage, sent, startApp, until } from '../../../../tests/unit/app';
import { setCopies, setRecipientType, setSelectedActiveRecipients } from './conversations/conversationsActions';
import { createNewConversation, fetchConversations } from './conversations/conversationsOperations';
import { conversationsOf } from './conversations/conversationsReducer';
import { draftKeyOf, nothingWritten } from './conversations/draft';
import { NotificationDetails } from './notifications/NotificationDetails';
import { NotificationList } from './notifications/NotificationList';
import { deleteNotifications, updateNotification } from './notifications/notificationsOperations';

async function openMessages(conversationId?: number, email = 'ann.lee@example.test') {
  const app = await startApp(email);
  renderInApp(<MainStack />, app.store);
  act(() => (conversationId ? openPage('ConversationScreen', { conversationId }) : openPage('Messaging')));
  return app;
}

test('lists and unread messages are loaded once as they open', async () => {
  const app = await openMessages();
  // The live link that follows looks only whether something newer has come.
  const whole = () => sent(app, /conversations/, 'GET').filter(({ query }) => !query.endsWith('pageSize=1'));
  await screen.findByText('End of Conversations');
  await pass(3000);
  expect(whole()).toHaveLength(1);
  app.service.clearRequests();
  app.service.addRule({ method: 'GET', path: '/**/messages', delayMs: 2000, times: 0 });
  await press(/^Unread/);
  await screen.findByLabelText('Message');
  await pass(5000);
  expect(whole()).toHaveLength(1);
  screen.unmount();
});

test('a list that has shown its end while its first page came anew still asks for the next one', async () => {
  const app = await startApp('cole.hart@example.test');
  await app.store.dispatch(fetchConversations(conversationsOf(500)));
  await pass(3000);
  app.service.addRule({ path: '/me/conversations', delayMs: 2000 });
  renderInApp(<MainStack />, app.store);
  act(() => openPage('Messaging'));
  await screen.findByText('End of Conversations');
  screen.unmount();
});

test('a refused message says why, and is back in its box', async () => {
  const { service } = await openMessages(1);
  service.addRule({ method: 'POST', path: '/me/accounts/**', status: 400, message: 'No' });
  fireEvent.changeText(await screen.findByLabelText('Message'), 'Hello');
  fireEvent.press(screen.getByLabelText('Send'));
  await screen.findByText('Sending Message Failed');
  expect(screen.getByText('No')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('OK'));
  expect(await screen.findByLabelText('Message')).toHaveProp('value', 'Hello');
  screen.unmount();
});

test('nobody goes on looking for an unsent message once its page is closed', async () => {
  const { service, store } = await openMessages();
  await press(/, Cole Hart,/);
  await screen.findByLabelText('Message');
  await press('Back');
  const key = writersKey({ id: 12, accountCode: 500 }, draftKeyOf(1));
  const values = { ...nothingWritten, text: 'Hello' };
  store.dispatch(draftWritten({ key, draft: { id: 'one', values, unanswered: { since: 1, values } } }));
  service.addRule({ path: '/me/accounts/500/conversations/1/messages', times: 0, drop: true });
  await press(/^Cole Hart/);
  await screen.findByLabelText('Message');
  await press('Back');
  await pass(10_000);
  service.clearRequests();
  await pass(120_000);
  expect(sent({ service }, /messages$/, 'GET')).toEqual([]);
  screen.unmount();
});

test('what was on its way as the app ended is in its row, and in its box', async () => {
  const first = await startApp('ann.lee@example.test');
  const key = writersKey({ id: 12, accountCode: 500 }, draftKeyOf(1));
  const draft = { id: 'one', values: { ...nothingWritten, text: 'I cannot come' }, sending: 'now' };
  first.store.dispatch(draftWritten({ key, draft }));
  const { store } = await first.restart();
  renderInApp(<MainStack />, store);
  act(() => openPage('Messaging'));
  await press('Unread, Cole Hart, Please bring your own belt., Not sent');
  expect(await screen.findByLabelText('Message')).toHaveProp('value', 'I cannot come');
  await press('Back');
  await screen.findByRole('button', { name: 'Cole Hart, I cannot come, Not sent' });
  screen.unmount();
});

test("another person's photo, video or GIF can be reported by a long press on it", async () => {
  await openMessages(4);
  fireEvent(await screen.findByRole('button', { name: 'Play video' }), 'longPress');
  await press('Report Message');
  expect(screen.queryByRole('button', { name: 'Report Message' })).toBeNull();
  screen.unmount();
});

test('what came today came yesterday once midnight has passed', async () => {
  const { service } = await openMessages();
  await screen.findByText('Please bring your own belt.');
  const cole = await askAs(service, 'cole.hart');
  await cole('POST', 'me/accounts/500/conversations/1/messages', { messageBody: 'Good night', userId: 7 });
  const row = await screen.findByRole('button', { name: /Good night, \d\d:\d\d [AP]M$/ });
  jest.setSystemTime(Date.now() + 24 * 3_600_000);
  await pass(61_000);
  expect(row).toHaveAccessibleName(/Good night, Yesterday$/);
  expect(screen.queryAllByText(/\d [AP]M$/)).toEqual([]);
  screen.unmount();
});

test('a new conversation in which nobody has written goes when its page is left, and so does one that comes too late', async () => {
  const { service, store } = await openMessages();
  const start = (id: number) =>
    act(() => {
      store.dispatch(setRecipientType('Users'));
      store.dispatch(setSelectedActiveRecipients([id]));
      openPage('ConversationScreen', {});
      void store.dispatch(createNewConversation(false));
    });
  const deleted = () => sent({ service }, /conversations\/delete$/);
  const POST = { method: 'POST', path: '/me/accounts/500/conversations' };

  start(101);
  fireEvent.changeText(await screen.findByLabelText('Message'), 'Hel');
  await press('Back');
  await waitFor(() => expect(deleted()).toHaveLength(1));
  // Log-out asks no more about what was half written there.
  await waitFor(() => expect(hasDrafts(store.getState())).toBe(false));

  service.addRule({ ...POST, delayMs: 2500 });
  start(102);
  await waitFor(() => expect(openPages()).toEqual(['Messaging', 'ConversationScreen']));
  await press('Back');
  await waitFor(() => expect(deleted()).toHaveLength(2), { timeout: 10_000 });

  // An old one, with messages in it.
  service.addRule({ ...POST, delayMs: 2500 });
  start(7);
  await press('Back');
  const started = () => service.requests().filter(({ method, path }) => method === POST.method && path === POST.path);
  await waitFor(() => expect(started()).toHaveLength(3), { timeout: 10_000 });
  await pass(3000);
  expect(deleted()).toHaveLength(2);

  // Whoever starts another one meanwhile, or the same again, gets that one.
  for (const [first, second, title, gone] of [
    [103, 104, /^Bartholomew/, 3],
    [105, 105, /^Carla/, 4],
  ] as const) {
    service.addRule({ ...POST, delayMs: 2500 });
    start(first);
    await press('Back');
    start(second);
    await screen.findByLabelText('Message');
    await pass(5000);
    screen.getByText(title);
    expect(deleted()).toHaveLength(gone);
    await press('Back');
    await waitFor(() => expect(deleted()).toHaveLength(gone + 1));
  }
  screen.unmount();
});

test('a conversation that is started once more, with copies, keeps what is half written in it, but no ticks alone', async () => {
  const { store } = await openMessages(undefined, 'cole.hart@example.test');
  await press(/^Ann Lee/);
  fireEvent.press(await screen.findByRole('checkbox', { name: 'Send as (SMS)' }));
  await press('Back');
  expect(hasDrafts(store.getState())).toBe(false);

  await press(/^Ann Lee/);
  fireEvent.changeText(await screen.findByLabelText('Message'), 'Half a te');
  await press('Back');
  act(() => {
    store.dispatch(setRecipientType('Users'));
    store.dispatch(setSelectedActiveRecipients([12]));
    store.dispatch(setCopies({ isEmailChecked: true }));
    openPage('ConversationScreen', {});
    void store.dispatch(createNewConversation(false));
  });
  expect(await screen.findByLabelText('Message')).toHaveProp('value', 'Half a te');
  expect(screen.getByRole('checkbox', { name: 'Send as Email' })).toBeChecked();
  screen.unmount();
});

test('a notification that is gone offers its deletion, also once marking it as read has failed for that', async () => {
  const app = await startApp('ann.lee@example.test');
  const gone = { accountCode: 500, id: 999 };
  renderPage(NotificationDetails, app.store, { accountCode: 500, notificationId: 999 });
  await screen.findByText('Delete Notification');
  await until(app.store.dispatch(updateNotification(gone, true)));
  expect(screen.getByText('Delete Notification')).toBeOnTheScreen();
});

test('a notification that cannot be marked says so, and one that is being deleted shows that in the list', async () => {
  const { service, store } = await startApp('ann.lee@example.test');
  const notification = { accountCode: 500, id: 3 };
  const PUT = { method: 'PUT', path: '/me/accounts/500/notifications/3' };
  // It is marked as it opens, and again by hand.
  service.addRule({ ...PUT, status: 500, times: 2 });
  const details = renderPage(NotificationDetails, store, { accountCode: 500, notificationId: 3 });
  const mark = async () => {
    await press('Options for this notification');
    await press('Mark as read');
  };
  await mark();
  await press('OK');
  service.addRule({ ...PUT, lose: true });
  await mark();
  await waitFor(() => expect(store.getState().notifications.data.notificationAsset.data?.read).toBe(true));
  details.unmount();

  service.addRule({ method: 'PATCH', path: '/me/accounts/500/notifications/delete', delayMs: 2000 });
  renderPage(NotificationList, store, {});
  await screen.findByText('Strong week');
  void store.dispatch(deleteNotifications([notification]));
  await screen.findByText('Deleting…');
  await waitFor(() => expect(screen.queryAllByText('Strong week').length).toBe(0));
});
