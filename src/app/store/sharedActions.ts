import { createAction } from '@reduxjs/toolkit';

import type { JournalEntryRecord } from '@/modules/journal/types';
import type { CurrentUser } from '@/shared/types';

import type { LoadMeta } from './loaded';
import type { SavedState } from './persistence';

/** Actions to which several slices react, or the store itself. */

/** The user signs out himself: what he has waiting in the queue is dropped. Carries his id. */
export const submitLogoutStart = createAction<number | undefined>('SUBMIT_LOGOUT_START');
export const submitLogoutFulfilled = createAction('SUBMIT_LOGOUT_FULFILLED');

/** Leaves an unfinished registration, and with it the user who was to be registered. */
export const cancelRegistration = createAction('CANCEL_REGISTRATION');

/**
 * Sent twice for each change of organisation: when it has happened (`isChanged`), and when the app has dealt with it.
 */
export const changeAccountCode = createAction(
  'CHANGE_ACCOUNT_CODE',
  (isChanged: boolean, organizationName?: string) => ({
    payload: { isChanged, organizationName },
  }),
);

/** Empties what was loaded, because something in it can't be drawn. What the user has entered stays. */
export const loadedDropped = createAction('LOADED_DROPPED');

/** The reader of the list that answers this question leaves its top while its first page comes anew. */
export const readOn = createAction('READ_ON', (question: string) => ({ payload: undefined, meta: { question } }));

/** The service has answered a request for this path with 404. `isChange`: the request was to change something. */
export const foundGone = createAction<{ path: string; isChange: boolean }>('FOUND_GONE');

export const updateProfileFulfilled = createAction<CurrentUser>('UPDATE_PROFILE_FULFILLED');
/** The settings have loaded the user anew. */
export const profileLoaded = createAction<CurrentUser>('FETCH_PROFILE_FULFILLED');

/** The service answers a change of the health settings with the whole user. */
export const healthSettingsSaved = createAction<CurrentUser>('UPDATE_USER_INFO_FOR_WEARABLE_INTEGRATION_FULFILLED');

export const connectionChange = createAction<boolean>('CONNECTION_CHANGE');
/** The user has opened the app, or is back in it. */
export const userReturned = createAction('USER_RETURNED');

/** Sent once at each start of the app, with what the last run has saved. */
export const stateRestored = createAction('STATE_RESTORED', (saved: SavedState) => ({
  payload: saved,
  meta: { at: Date.now() },
}));

/** An operation has ended and no result of it reaches the reducers. Carries the text of its start. */
export const operationEnded = createAction('OPERATION_ENDED', (type: string, meta?: LoadMeta) => ({
  payload: type,
  meta,
}));

/** The journal has a new version of an entry. The workout item that it belongs to takes it over. */
export const journalEntryCreated = createAction<JournalEntryRecord>('CREATE_JOURNAL_ENTRY_FULFILLED');
export const journalNoteWritten = createAction<JournalEntryRecord>('WRITE_NOTE_TO_ATHLETE_FULFILLED');
export const journalEntryUpdated = createAction<JournalEntryRecord>('UPDATE_JOURNAL_ENTRY_FULFILLED');
export const journalEntriesDeleted = createAction<number[]>('DELETE_ME_JOURNAL_ENTRIES_FULFILLED');
