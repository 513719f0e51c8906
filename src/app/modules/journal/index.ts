export { type EntryFormSubject, setEntryForm } from './actions';
export { createJournalEntry, updateJournalEntry } from './operations';
export type * from './types';
