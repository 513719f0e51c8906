export type { NewEntrySubject } from './actions';
export { createJournalEntry, openItemEntry, updateJournalEntry } from './operations';
export * from './types';
