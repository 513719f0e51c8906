import type { JournalComment, JournalEntryRecord } from '@/modules/journal/types';

import type { Ask } from './askAs';
import { serviceForEachTest } from './serviceForEachTest';

const as = serviceForEachTest();
const [ann, ben, cole] = [as('ann.lee'), as('ben.roy'), as('cole.hart')];

const titles = async (ask: Ask, path: string) =>
  (await ask<JournalEntryRecord[]>('GET', path)).body.map(({ title }) => title);

test('an entry is read by those for whom it is meant', async () => {
  const [mine, hers] = ['me/accounts/500/journals/entries?page=1', 'accounts/500/journals/entries/?userId=12&page=1'];
  const squats = ['Back Squat', 'Back Squat', 'Back Squat'];
  expect((await titles(ann, mine)).sort()).toEqual([...squats, 'Morning run', 'Strong week', 'slept badly']);
  expect((await titles(cole, hers)).sort()).toEqual([...squats, 'For the next block', 'Morning run', 'Strong week']);
  expect(await titles(cole, mine)).toEqual(['Plan for the throwers']);
  const all = await cole<JournalEntryRecord[]>('GET', 'accounts/500/journals/entries?page=1');
  expect([all.body.length, all.body.some((entry) => entry.private)]).toEqual([50, true]);
  expect((await ann('GET', hers)).status).toBe(403);
  expect((await ben('GET', 'me/accounts/500/journals/entries/1')).status).toBe(404);
});

test.each([
  ['dateRangeStart=2999-01-01', 0],
  ['mediaOnly=true', 2],
  ['exerciseId=201', 3],
])('the list can be narrowed by %s', async (filter, count) => {
  expect(await titles(ann, `me/accounts/500/journals/entries?page=1&${filter}`)).toHaveLength(count);
});

test('an entry is changed by its writer, that of a workout item also by a coach', async () => {
  const path = (id: number) => `accounts/500/journals/entries/${id}`;
  expect((await cole('PUT', path(1), { body: 'Mine' })).status).toBe(403);
  const changed = await cole<JournalEntryRecord>('PUT', path(901), { media: [911] });
  expect(changed.body).toMatchObject({ title: 'Back Squat', media: [{ id: 911 }] });
  const deleted = await ann('PATCH', 'me/accounts/500/journals/entries/delete', { journalEntryIds: [1, 2] });
  expect(deleted.body).toMatchObject({ successful: [1], errors: [{}] });
});

test('a comment is changed by its writer and removed also by a coach', async () => {
  const path = 'me/accounts/500/journals/entries/2/comments';
  const comment = (await ann<JournalComment>('POST', path, { commentText: 'Thanks', mediaId: 913 })).body;
  expect(comment).toMatchObject({ media: { id: 913 }, editAllowed: true });
  const edited = await ann('PUT', `${path}/${comment.id}`, { commentText: 'Thank you', mediaId: null });
  expect(edited.body).toMatchObject({ commentText: 'Thank you', media: null });
  const coachs = `accounts/500/journals/entries/2/comments/${comment.id}`;
  expect((await cole('PUT', coachs, { commentText: '' })).status).toBe(403);
  expect((await cole('PATCH', `${coachs}/delete`)).status).toBe(200);
  const entry = await ann<JournalEntryRecord>('GET', 'me/accounts/500/journals/entries/2');
  expect(entry.body.comments).toEqual([]);
});
