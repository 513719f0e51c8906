import { combineReducers, createReducer, isAnyOf } from '@reduxjs/toolkit';

import { loadingFlags } from '@/store/operationActions';
import { set } from '@/store/set';

import { journalActions, setSingleJournalEntry } from './actions';
import type { JournalEntryRecord } from './types';

type JournalData = {
  /** The entry that is edited. */
  currentJournalEntry: JournalEntryRecord | Record<string, never>;
  /** The entry that shows with its comments. */
  singleScreenJournalEntry: JournalEntryRecord | Record<string, never>;
};

const initialData: JournalData = { currentJournalEntry: {}, singleScreenJournalEntry: {} };

const { fetchSingleEntry, fetchMeSingleEntry } = journalActions;

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(setSingleJournalEntry, set('singleScreenJournalEntry'))
    .addMatcher(isAnyOf(fetchSingleEntry.fulfilled, fetchMeSingleEntry.fulfilled), (state, { payload }) => {
      state.currentJournalEntry = payload;
      state.singleScreenJournalEntry = payload;
    });
});

const ui = createReducer({ isSingleEntryLoading: false }, (builder) => {
  loadingFlags(builder, { isSingleEntryLoading: [fetchSingleEntry] });
});

export const journalReducer = combineReducers({ data, ui });
