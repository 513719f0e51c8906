import type { Conversation, ConversationMessage, NotificationRow } from '@/modules/messaging/types';

import type { Ask } from './askAs';
import { serviceForEachTest } from './serviceForEachTest';

const as = serviceForEachTest();
const [ann, cole] = [as('ann.lee'), as('cole.hart')];

const conversations = async (ask: Ask) => (await ask<Conversation[]>('GET', 'me/conversations?page=1')).body;
const titles = async (ask: Ask) => (await conversations(ask)).map(({ title }) => title);

test('a message reaches its conversation, and brings it back to who has deleted it', async () => {
  const path = 'me/accounts/500/conversations';
  expect((await ann('PATCH', `${path}/delete`, [2, 99])).body).toMatchObject({ successful: [2], errors: [{}] });
  expect(await titles(ann)).not.toContain('Ben Roy, Eva Stone');
  const eva = as('eva.stone');
  const sent = await eva<ConversationMessage>('POST', `${path}/2/messages`, { messageBody: 'I do', userId: 16 });
  expect(sent.body).toMatchObject({ messageBody: 'I do', userId: 16, conversationId: 2 });
  expect((await conversations(ann))[0]).toMatchObject({
    id: 2,
    unreadMessages: true,
    latestMessage: { messageBody: 'I do' },
  });
  const refused = await ann('POST', `${path}/5/messages`, { messageBody: 'Hello', userId: 12 });
  expect([refused.status, refused.message]).toEqual([403, 'You cannot write here']);
});

test('a conversation with the same people is the one that exists', async () => {
  const start = (ask: Ask, memberGroupingType: number, memberIds: number[]) =>
    ask<Conversation>('POST', 'me/accounts/500/conversations', { userId: 0, memberGroupingType, memberIds });
  expect((await start(ann, 1, [7])).body).toMatchObject({ id: 1, latestMessage: { userId: 7 } });
  expect((await start(ann, 1, [101])).body).toMatchObject({ title: 'Ada Bright', latestMessage: null });
  expect((await start(cole, 2, [21, 22])).body.title).toBe('Sprint, Throws');
  expect((await start(ann, 2, [21])).status).toBe(403);
  expect((await start(as('dana.moss'), 4, [])).status).toBe(403);
});

test('notifications are filtered by type, and arise only where they are switched on', async () => {
  const path = 'me/accounts/500/notifications';
  const ofTypes = async (type: string) =>
    (await ann<NotificationRow[]>('GET', `${path}?page=1&pageSize=50${type}`)).body;
  expect(await ofTypes('')).toHaveLength(50);
  expect((await ofTypes('&type=4,9')).map(({ id }) => id)).toEqual([6]);
  const comment = () => cole('POST', 'accounts/500/journals/entries/1/comments', { commentText: 'Well run' });
  await comment();
  await ann('PUT', 'me/settings/notifications', { journalComment: false });
  await comment();
  expect((await ofTypes('&type=4')).map(({ body }) => body)).toEqual(['Well run']);
});

test('an answer in the feed tells the writer of the post, and whom it mentions', async () => {
  const posts = 'accounts/500/feed/posts';
  const told = async (ask: Ask) =>
    (await ask<NotificationRow[]>('GET', 'me/accounts/500/notifications?page=1&pageSize=3')).body.map(
      ({ title }) => title,
    );
  const { id } = (await ann<{ id: number }>('POST', posts, { postText: 'Look, [u=7|Cole Hart]&nbsp;' })).body;
  expect((await told(cole))[0]).toBe('Ann Lee mentioned you');
  await cole('POST', `${posts}/${id}/comments`, { postText: 'I saw it' });
  await ann('POST', `${posts}/${id}/comments`, { postText: 'Thanks' });
  expect((await told(ann))[0]).toBe('Cole Hart commented on your post');
  expect(await told(cole)).not.toContain('Ann Lee commented on your post');
});
