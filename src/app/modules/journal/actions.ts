import { createAction } from '@reduxjs/toolkit';

import { operationActions } from '@/store/operationActions';

import type { JournalEntryRecord } from './types';

export const journalActions = {
  fetchSingleEntry: operationActions<JournalEntryRecord>('FETCH_SINGLE_ENTRY'),
  fetchMeSingleEntry: operationActions<JournalEntryRecord>('FETCH_ME_SINGLE_ENTRY'),
};

/** The entry that shows with its comments; a record without fields: none. */
export const setSingleJournalEntry = createAction<JournalEntryRecord | Record<string, never>>(
  'SET_SINGLE_JOURNAL_ENTRY',
);
