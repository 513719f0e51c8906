import { setSharedAthlete } from '@/shared/state/actions';
import { create } from '@/store/creation';
import { shown } from '@/store/loaded';
import type { Operation } from '@/store/serverOperation';

import { askAs } from '../../../../service/askAs';
import { startApp, until } from '../../../../tests/unit/app';
import { randomFrom } from '../../../../tests/unit/random';
import { setAppliedFilters, setCurrentPage } from './actions';
import { createJournalEntryComment, deleteJournalEntryComment, editJournalEntryComment } from './commentOperations';
import { entryPath, journalQuestion } from './journalQuestion';
import {
  createJournalEntry,
  deleteJournalEntry,
  fetchJournalEntries,
  fetchJournalEntry,
  updateJournalEntry,
} from './operations';
import type { JournalComment, JournalEntryRecord } from './types';

async function startJournal(email: string) {
  const app = await startApp(email);
  const { store, service } = app;
  const entries = () => shown(store.getState().journal.data.journalEntriesData, journalQuestion(store.getState()));
  const titles = () => entries()?.map(({ title }) => title);
  const entry = (id: number) => entries()?.find((one) => one.id === id) as JournalEntryRecord;
  const load = (page?: number) => store.dispatch(fetchJournalEntries(journalQuestion(store.getState()), page));
  await load();
  service.clearRequests();
  return {
    ...app,
    load,
    entries,
    titles,
    entry,
    sent: () => service.requests().map(({ method, path, query }) => `${method} ${path}${query ? `?${query}` : ''}`),
  };
}

const ANN = { athleteId: 12, athleteName: 'Ann Lee' };
const BEN = { athleteId: 13, athleteName: 'Ben Roy' };

test('entries show under the journal for which they were loaded, and nowhere else', async () => {
  const { store, service, titles, entries, load } = await startJournal('cole.hart@example.test');
  expect(titles()).toEqual(['Plan for the throwers']);
  store.dispatch(setCurrentPage(ANN));
  expect(titles()).toBeUndefined();
  service.addRule({ path: '/accounts/500/journals/entries', delayMs: 2000 });
  const late = load();
  store.dispatch(setCurrentPage(BEN));
  service.addRule({ path: '/accounts/500/journals/entries', status: 500 });
  await load();
  await jest.advanceTimersByTimeAsync(3000);
  await late;
  expect(titles()).toBeUndefined();
  await load();
  expect(entries()?.every(({ userId }) => userId === 13)).toBe(true);
  // A note for another athlete does not join them.
  await store.dispatch(create(createJournalEntry(ANN, { title: 'For Ann', body: '' })));
  expect(titles()).not.toContain('For Ann');
  await store.dispatch(create(createJournalEntry(BEN, { title: 'For Ben', body: '' })));
  expect(titles()?.[0]).toBe('For Ben');
});

test('what was deleted elsewhere before can be deleted here', async () => {
  const { store, service, titles, entry } = await startJournal('ann.lee@example.test');
  await store.dispatch(create(createJournalEntryComment(entry(901), { text: 'Mine' })));
  const { id } = entry(901).comments[0] as JournalComment;
  const ann = await askAs(service, 'ann.lee');
  await ann('PATCH', `me/accounts/500/journals/entries/901/comments/${id}/delete`);
  await ann('PATCH', 'me/accounts/500/journals/entries/delete', { journalEntryIds: [1] });
  expect(await store.dispatch(deleteJournalEntryComment(entry(901), id))).toMatchObject({ status: 'done' });
  expect(await store.dispatch(deleteJournalEntry(1))).toMatchObject({ status: 'done' });
  expect([entry(901).comments.some((one) => one.id === id), titles()?.includes('Morning run')]).toEqual([false, false]);
});

test('filters and pages are asked for in the form that the service knows', async () => {
  const { store, sent, entries, load } = await startJournal('cole.hart@example.test');
  const day = { queryFormat: '2024-01-05', shortFormat: '', displayFormat: '' };
  const groupFilter = { id: 21, name: 'Sprint' };
  const exerciseFilter = { id: 201, name: 'Back Squat' };
  store.dispatch(setCurrentPage(ANN));
  store.dispatch(setAppliedFilters({ dateRangeEnd: day, exerciseFilter, groupFilter, mediaOnly: true }));
  await load();
  store.dispatch(setCurrentPage('All Athletes'));
  store.dispatch(setAppliedFilters({ dateRangeStart: day, groupFilter }));
  await load();
  store.dispatch(setAppliedFilters({}));
  await load();
  await load(2);
  const list = 'GET /accounts/500/journals/entries';
  expect(sent()).toEqual([
    `${list}/?userId=12&page=1&dateRangeEnd=2024-01-05&exerciseId=201&mediaOnly=true`,
    `${list}?page=1&dateRangeStart=2024-01-05&groupId=21`,
    `${list}?page=1`,
    // Rows may have moved up into the page before.
    `${list}?page=1`,
    `${list}?page=2`,
  ]);
  const ids = entries()?.map(({ id }) => id) ?? [];
  expect([ids.length > 50, new Set(ids).size]).toEqual([true, ids.length]);
});

test('an edit sends what has changed, and keeps the media that others have added meanwhile', async () => {
  const { store, service, sent, entry } = await startJournal('ann.lee@example.test');
  const cole = await askAs(service, 'cole.hart');
  await cole('PUT', 'accounts/500/journals/entries/901', { media: [913, 914] });
  service.clearRequests();
  await store.dispatch(updateJournalEntry(entry(901), { body: 'Done' }, { added: [915], removed: [914] }));
  expect(sent()).toEqual(['GET /me/accounts/500/journals/entries/901', 'PUT /me/accounts/500/journals/entries/901']);
  expect(JSON.parse(service.requests()[1]?.body ?? '')).toEqual({ body: 'Done', media: [913, 915] });
  expect(entry(901)).toMatchObject({ body: 'Done', title: 'Back Squat' });
});

test("a coach comments in an athlete's journal by the organisation's way, in his own by his own", async () => {
  const { store, sent, entry, load } = await startJournal('cole.hart@example.test');
  store.dispatch(setSharedAthlete({ id: 12 } as never));
  await store.dispatch(create(createJournalEntryComment(entry(5), { text: 'Mine' })));
  store.dispatch(setCurrentPage('All Athletes'));
  await load();
  await store.dispatch(create(createJournalEntryComment(entry(1), { text: 'Hers' })));
  expect(sent().filter((request) => request.startsWith('POST'))).toEqual([
    'POST /me/accounts/500/journals/entries/5/comments',
    'POST /accounts/500/journals/entries/1/comments',
  ]);
  expect(entry(1).comments[0]).toMatchObject({ commentText: 'Hers' });
});

test('a comment that was deleted elsewhere leaves its entry once its writer changes it', async () => {
  const { store, service, entry } = await startJournal('ann.lee@example.test');
  await store.dispatch(create(createJournalEntryComment(entry(901), { text: 'Mine' })));
  const { id } = entry(901).comments[0] as JournalComment;
  const otherPhone = await askAs(service, 'ann.lee');
  await otherPhone('PATCH', `me/accounts/500/journals/entries/901/comments/${id}/delete`);
  const outcome = await store.dispatch(editJournalEntryComment(entry(901), id, async (newest) => newest));
  expect(outcome).toMatchObject({ status: 'failed', text: 'It has been deleted meanwhile' });
  expect(entry(901).comments.map((one) => one.id)).not.toContain(id);
});

test("a coach's note is his own while it is private, and else the organisation's", async () => {
  const { store, sent, entry, load } = await startJournal('cole.hart@example.test');
  store.dispatch(setCurrentPage(ANN));
  await load();
  const [shared, secret] = [entry(2), entry(3)];
  await store.dispatch(updateJournalEntry(secret, { body: 'Left hip' }));
  await store.dispatch(updateJournalEntry(secret, { private: false }));
  await store.dispatch(updateJournalEntry(shared, { body: 'Keep going' }));
  await store.dispatch(updateJournalEntry(shared, { private: true }));
  expect(sent().filter((request) => request.startsWith('PUT'))).toEqual([
    'PUT /me/accounts/500/journals/entries/3',
    'PUT /accounts/500/journals/entries/3',
    'PUT /accounts/500/journals/entries/2',
    'PUT /me/accounts/500/journals/entries/2',
  ]);
});

test.each([1, 2, 3])('whatever the network does, what looks saved is with the service, once (%i)', async (seed) => {
  const { store, service, entries } = await startJournal('ann.lee@example.test');
  const ann = await askAs(service, 'ann.lee');
  const random = randomFrom(seed);
  const trouble = [
    { status: 500 },
    { status: 400, message: 'No' },
    { drop: true },
    { lose: true },
    { delayMs: 900 },
  ] as const;
  /** What has been promised, by the texts of entries and comments. */
  const saved = new Set(
    entries()?.flatMap(({ title, comments }) => [title, ...comments.map((one) => one.commentText)]),
  );

  const statusOf = async (write: Operation) => {
    const outcome = store.dispatch(write);
    return (await until(outcome)).status;
  };

  for (let step = 0; step < 40; step++) {
    const one = random(2) ? random.one(trouble) : {};
    for (const method of ['POST', 'PUT', 'PATCH']) {
      service.addRule({ method, path: '/me/accounts/500/journals/**', ...one });
    }
    const name = `Step ${step}`;
    const own = entries()?.filter(({ createdByUserId }) => createdByUserId === 12);
    const entry = random.one(own ?? []);
    const comment = entry?.comments.find(({ editAllowed }) => editAllowed);
    const action = random(5);
    if (action === 0 || !entry) {
      const status = await statusOf(create(createJournalEntry('My Journal', { title: name, body: '', media: [] })));
      if (status === 'done') saved.add(name);
    } else if (action === 1) {
      const status = await statusOf(create(createJournalEntryComment(entry, { text: name })));
      if (status === 'done') saved.add(name);
    } else if (action === 2 && comment) {
      const status = await statusOf(
        editJournalEntryComment(entry, comment.id, async (newest) => ({ ...newest, text: name })),
      );
      if (status === 'done') saved.add(name).delete(comment.commentText);
    } else if (action === 3 && comment) {
      const status = await statusOf(deleteJournalEntryComment(entry, comment.id));
      if (status === 'done') saved.delete(comment.commentText);
    } else if (action === 4 && entry.title.startsWith('Step')) {
      const status = await statusOf(deleteJournalEntry(entry.id));
      if (status === 'done')
        for (const text of [entry.title, ...entry.comments.map((one) => one.commentText)]) saved.delete(text);
    }
    service.clearRules();
  }

  const { body: held } = await ann<JournalEntryRecord[]>('GET', 'me/accounts/500/journals/entries?page=1');
  const texts = held.flatMap(({ title, comments }) => [title, ...comments.map((one) => one.commentText)]);
  const steps = texts.filter((text) => text.startsWith('Step'));
  expect(steps.sort()).toEqual([...saved].filter((text) => text.startsWith('Step')).sort());
  const outline = (list: JournalEntryRecord[] = []) =>
    list.map(({ id, comments }) => [id, comments.map((one) => one.id)]);
  expect(outline(entries())).toEqual(outline(held));
});

test('the list knows the answers that an entry had when it was opened', async () => {
  const { store, service, entry } = await startJournal('ann.lee@example.test');
  const before = entry(1).comments.length;
  const cole = await askAs(service, 'cole.hart');
  await cole('POST', 'accounts/500/journals/entries/1/comments', { commentText: 'Since then' });
  await store.dispatch(fetchJournalEntry(entryPath(1, store.getState())));
  expect(entry(1).comments).toHaveLength(before + 1);
});

test('an entry that is gone is no longer at hand', async () => {
  const { store } = await startJournal('ann.lee@example.test');
  await store.dispatch(fetchJournalEntry(entryPath(1, store.getState())));
  await store.dispatch(deleteJournalEntry(1));
  expect(store.getState().journal.data.singleScreenJournalEntry.data).toBeNull();
});
