import { createAction } from '@reduxjs/toolkit';
import type { JournalEntryRecord } from '@/modules/journal/types';
import type { BatchResult, CurrentUser } from '@/shared/types';

import type { LoadMeta } from './loaded';
import type { SavedState } from './persistence';

/** Records to which several slices react, or the store itself. Each text stands here once. */

/** The user leaves of his own will, and with him what he has waiting. Carries his id. */
export const submitLogoutStart = createAction<number | undefined>('SUBMIT_LOGOUT_START');
export const submitLogoutFulfilled = createAction('SUBMIT_LOGOUT_FULFILLED');

/** Leaves an unfinished registration, and with it the user who was to be registered. */
export const cancelRegistration = createAction('CANCEL_REGISTRATION');

/** The user is in another organisation (`isChanged`), or that has been dealt with. */
export const changeAccountCode = createAction(
  'CHANGE_ACCOUNT_CODE',
  (isChanged: boolean, organizationName?: string) => ({
    payload: { isChanged, organizationName },
  }),
);

/** Something of what was loaded can't be drawn. */
export const loadedDropped = createAction('LOADED_DROPPED');

/** The service says that what is at this path is not there. `isChange`: it was to be changed. */
export const foundGone = createAction<{ path: string; isChange: boolean }>('FOUND_GONE');

export const updateProfileFulfilled = createAction<CurrentUser>('UPDATE_PROFILE_FULFILLED');

/** The data settings of health data are part of the user. */
export const healthSettingsSaved = createAction<CurrentUser>('UPDATE_USER_INFO_FOR_WEARABLE_INTEGRATION_FULFILLED');

export const connectionChange = createAction<boolean>('CONNECTION_CHANGE');

/** Sent once a start, with what was saved. */
export const stateRestored = createAction<SavedState>('STATE_RESTORED');

/** An operation has ended and no result of it reaches the reducers. Carries the text of its start. */
export const operationEnded = createAction('OPERATION_ENDED', (type: string, meta?: LoadMeta) => ({
  payload: type,
  meta,
}));

/** The journal has a new version of an entry. The workout item that it belongs to takes it over. */
export const journalEntryCreated = createAction<JournalEntryRecord>('CREATE_JOURNAL_ENTRY_FULFILLED');
export const journalNoteWritten = createAction<JournalEntryRecord>('WRITE_NOTE_TO_ATHLETE_FULFILLED');
export const journalEntryUpdated = createAction<JournalEntryRecord>('UPDATE_JOURNAL_ENTRY_FULFILLED');
export const journalEntriesDeleted = createAction<BatchResult>('DELETE_ME_JOURNAL_ENTRIES_FULFILLED');
