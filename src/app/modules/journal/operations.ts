import { authedClient } from '@/platform/http';
import { serverOperation } from '@/store/serverOperation';

import { journalActions } from './actions';
import type { JournalEntryRecord } from './types';

const fetchEntry = (actions: typeof journalActions.fetchSingleEntry, path: string) =>
  serverOperation({
    actions,
    place: 'currentJournalEntry',
    request: async () => (await authedClient.get<JournalEntryRecord>(path)).data,
  });

/** For coaches: an entry of anybody's journal. */
export const getJournalEntryById = (accountCode: number, id: number) =>
  fetchEntry(journalActions.fetchSingleEntry, `/accounts/${accountCode}/journals/entries/${id}`);

/** An entry of the user's own journal. */
export const getMeJournalEntryById = (accountCode: number, id: number) =>
  fetchEntry(journalActions.fetchMeSingleEntry, `/me/accounts/${accountCode}/journals/entries/${id}`);
