export { getJournalEntryById, getMeJournalEntryById } from './operations';
export type * from './types';
