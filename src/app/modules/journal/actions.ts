import { createAction } from '@reduxjs/toolkit';

import { list } from '@/platform/schema';
import type { FormattedDate } from '@/shared/time/formattedDate';
import { AccountGroup, Exercise } from '@/shared/types';
import { loadActions, operationActions } from '@/store/operationActions';
import {
  journalEntriesDeleted,
  journalEntryCreated,
  journalEntryUpdated,
  journalNoteWritten,
} from '@/store/sharedActions';

import { type JournalComment, JournalEntryRecord, type JournalEntryRequest } from './types';

type Entries = JournalEntryRecord[];
type OfEntry = { entryId: number };

// Trailing blanks and doubled letters are intentional.
export const journalActions = {
  fetchMeEntries: operationActions<Entries>('FETCH_ME_JOURNAL_ENTRIES', {
    start: 'FETCH_ME_JOURNAL_ENTRIES_START ',
    fulfilled: 'FETCH_ME_JOURNAL_ENTRIES_FULFILLED ',
    rejected: 'FETCH_ME_JOURNAL_ENTRIES_REJECTED ',
  }),
  fetchAllEntries: operationActions<Entries>('FETCH_ALL_ENTRIES'),
  fetchEntriesForAthlete: operationActions<Entries>('FETCH_ENTRIES_FOR_ATHLETE', {
    start: 'FETCH_ENTRIES_FOR_ATHLETE_START ',
  }),
  fetchSingleEntry: loadActions<JournalEntryRecord | null>('FETCH_SINGLE_ENTRY', JournalEntryRecord),
  fetchGroups: loadActions('GET_GROUPS', list(AccountGroup), { fulfilled: 'GET_GROUPS_FULLFILLED' }),
  fetchExercises: loadActions('FETCH_EXERCISES', list(Exercise), { fulfilled: 'FETCH_EXERCISES_FULLFILLED' }),

  createEntry: operationActions<JournalEntryRecord>('CREATE_JOURNAL_ENTRY', {
    fulfilled: journalEntryCreated.type,
  }),
  writeNote: operationActions<JournalEntryRecord>('WRITE_NOTE_TO_ATHLETE', {
    fulfilled: journalNoteWritten.type,
  }),
  updateEntry: operationActions<JournalEntryRecord>('UPDATE_JOURNAL_ENTRY', {
    fulfilled: journalEntryUpdated.type,
  }),
  deleteEntries: operationActions<number[]>('DELETE_ME_JOURNAL_ENTRIES', {
    fulfilled: journalEntriesDeleted.type,
  }),

  createComment: operationActions<OfEntry & { data: JournalComment }>('CREATE_JOURNAL_ENTRY_COMMENT'),
  editComment: operationActions<OfEntry & { data: JournalComment }>('EDIT_JOURNAL_ENTRY_COMMENT'),
  deleteComment: operationActions<OfEntry & { commentId: number }>('DELETE_JOURNAL_ENTRY_COMMENT'),
};

/** Whose entries the list shows. */
export type JournalPage = EntryPage | 'All Athletes';
/** A journal into which one can write: the user's own, or that of an athlete. */
export type EntryPage = 'My Journal' | { athleteId: number; athleteName: string };

/** Without fields, every entry shows. */
export type JournalFilters = {
  dateRangeStart?: FormattedDate;
  dateRangeEnd?: FormattedDate;
  exerciseFilter?: Pick<Exercise, 'id' | 'name'>;
  /** Only for the entries of all athletes. */
  groupFilter?: AccountGroup;
  mediaOnly?: boolean;
};

export type NewEntrySubject = {
  /** Whose journal it goes into. */
  page: EntryPage;
  title?: string;
  /** Ties the entry to a workout item. */
  link?: JournalEntryRequest;
};
/** What an entry form was opened for, whatever is chosen elsewhere before it closes. */
export type EntryFormSubject =
  | {
      entry: JournalEntryRecord;
      /** Opened from its workout item, where it can be neither deleted nor hidden. */
      isOfItem?: boolean;
    }
  | NewEntrySubject;

/** Opens another journal, without the filters of the one before. */
export const setCurrentPage = createAction<JournalPage>('SET_CURRENT_PAGE');
export const setAppliedFilters = createAction<JournalFilters>('SET_APPLIED_FILTERS');
export const setIsReanimatedBottomSheetOpen = createAction<boolean>(' IS_REANIMATED_BOTTOM_SHEET_OPEN');
/** A copy of the entry, which shows until the newest version has come. */
export const setSingleJournalEntry = createAction<{ data: JournalEntryRecord; question: string }>(
  'SET_SINGLE_JOURNAL_ENTRY',
);
/** Opens the form for an entry; null closes it. */
export const setEntryForm = createAction<EntryFormSubject | null>('SET_ADD_MODAL');
/** Puts a new entry into the list that shows. */
export const entryListed = createAction<JournalEntryRecord>('JOURNAL_ENTRY_LISTED');
