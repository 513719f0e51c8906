import { journalQuestion } from '@/modules/journal/journalQuestion';
import { deleteJournalEntry, fetchJournalEntries } from '@/modules/journal/operations';

import type { TestRule } from '../../../service/rules';
import { startApp } from '../../../tests/unit/app';

const refusal = { successful: [], errors: [{ message: 'No' }] };

test.each<[sent: number, why: string | undefined, answer: Omit<TestRule, 'path'>]>([
  [2, undefined, { lose: true }],
  [2, undefined, { drop: true }],
  [1, undefined, { status: 404, done: true }],
  [1, undefined, { status: 400, done: true }],
  [1, 'Something went wrong, please try again', { status: 404 }],
  [1, 'No', { status: 403, message: 'No' }],
  [1, 'No', { status: 200, body: refusal }],
])('a deletion is sent %i times and fails for %j: %j', async (sent, why, answer) => {
  const { store, service } = await startApp('ann.lee@example.test');
  await store.dispatch(fetchJournalEntries(journalQuestion(store.getState())));
  const path = '/me/accounts/500/journals/entries/delete';
  service.addRule({ path, ...answer });
  expect(await store.dispatch(deleteJournalEntry(1))).toMatchObject(why ? { text: why } : { status: 'done' });
  expect(service.requests().filter((one) => one.path === path)).toHaveLength(sent);
  const { data } = store.getState().journal.data.journalEntriesData;
  expect(data?.some(({ id }) => id === 1)).toBe(Boolean(why));
});
