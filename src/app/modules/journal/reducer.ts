import { combineReducers, createReducer, isAnyOf } from '@reduxjs/toolkit';

import type { AccountGroup, Exercise } from '@/shared/types';
import { type Loaded, type LoadedPages, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';
import { withFirst } from '@/store/withFirst';

import {
  type EntryFormSubject,
  entryListed,
  type JournalFilters,
  type JournalPage,
  journalActions,
  setAppliedFilters,
  setCurrentPage,
  setEntryForm,
  setIsReanimatedBottomSheetOpen,
  setSingleJournalEntry,
} from './actions';
import type { JournalEntryRecord } from './types';

type JournalData = {
  currentPage: JournalPage;
  appliedFilters: JournalFilters;
  /** The entries of the journal and the filters that `journalQuestion` names. */
  journalEntriesData: LoadedPages<JournalEntryRecord>;
  /** The open entry with its comments. Null once it has been deleted. */
  singleScreenJournalEntry: Loaded<JournalEntryRecord | null>;
  /** The groups for the filter. */
  allGroups: Loaded<AccountGroup[]>;
  allExercises: Loaded<Exercise[]>;
  isReanimatedBottomSheetOpen: boolean;
  entryForm: EntryFormSubject | null;
};

const initialData: JournalData = {
  currentPage: 'My Journal',
  appliedFilters: {},
  journalEntriesData: {},
  singleScreenJournalEntry: {},
  allGroups: {},
  allExercises: {},
  isReanimatedBottomSheetOpen: false,
  entryForm: null,
};

/** Changes an entry in the list and on its own page. */
function changeEntry(state: JournalData, id: number, change: (entry: JournalEntryRecord) => JournalEntryRecord) {
  const { journalEntriesData: list, singleScreenJournalEntry: single } = state;
  list.data = list.data?.map((entry) => (entry.id === id ? change(entry) : entry));
  if (single.data?.id === id) single.data = change(single.data);
}

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(setCurrentPage, (state, { payload }) => {
      state.currentPage = payload;
      state.appliedFilters = {};
    })
    .addCase(setAppliedFilters, set('appliedFilters'))
    .addCase(setIsReanimatedBottomSheetOpen, set('isReanimatedBottomSheetOpen'))
    .addCase(setEntryForm, set('entryForm'))
    .addCase(setSingleJournalEntry, set('singleScreenJournalEntry'))
    .addCase(entryListed, ({ journalEntriesData: list }, { payload }) => {
      list.data = withFirst(payload, list.data);
    })
    .addCase(journalActions.deleteEntries.fulfilled, ({ singleScreenJournalEntry: single }, { payload: ids }) => {
      if (single.data && ids.includes(single.data.id)) single.data = null;
    })
    .addCase(journalActions.deleteComment.fulfilled, (state, { payload: { entryId, commentId } }) =>
      changeEntry(state, entryId, (entry) => ({
        ...entry,
        comments: entry.comments.filter(({ id }) => id !== commentId),
      })),
    )
    .addMatcher(
      isAnyOf(journalActions.updateEntry.fulfilled, journalActions.fetchSingleEntry.fulfilled),
      (state, { payload }) => {
        if (payload) changeEntry(state, payload.id, () => payload);
      },
    )
    .addMatcher(
      isAnyOf(journalActions.createComment.fulfilled, journalActions.editComment.fulfilled),
      (state, { payload: { entryId, data: comment } }) =>
        changeEntry(state, entryId, (entry) => ({ ...entry, comments: withFirst(comment, entry.comments) })),
    );
  const { fetchMeEntries, fetchAllEntries, fetchEntriesForAthlete } = journalActions;
  loadedFields(builder, {
    journalEntriesData: { load: [fetchMeEntries, fetchAllEntries, fetchEntriesForAthlete], pageSize: 50 },
    singleScreenJournalEntry: [journalActions.fetchSingleEntry],
    allGroups: [journalActions.fetchGroups],
    allExercises: [journalActions.fetchExercises],
  });
});

export const journalReducer = combineReducers({ data });
