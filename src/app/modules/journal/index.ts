export { type EntryFormSubject, setEntryForm } from './actions';
export { createJournalEntry, updateJournalEntry } from './operations';
export * from './types';
