import type { RootState } from '@/store/rootReducer';

import type { JournalFilters, JournalPage } from './actions';

const accountPath = ({ auth }: RootState) => `/accounts/${auth.data.currentUser.accountCode}`;

/** The path of the shown journal with its filters, with "{page}" for the page. */
export function journalQuestion(state: RootState, applied: JournalFilters = state.journal.data.appliedFilters): string {
  const { currentPage } = state.journal.data;
  const { dateRangeStart, dateRangeEnd, exerciseFilter, groupFilter, mediaOnly } = applied;
  const filters = {
    dateRangeStart: dateRangeStart?.queryFormat,
    dateRangeEnd: dateRangeEnd?.queryFormat,
    exerciseId: exerciseFilter?.id,
    mediaOnly: mediaOnly || undefined,
    groupId: currentPage === 'All Athletes' ? groupFilter?.id : undefined,
  };
  const given = Object.entries(filters).filter(([, value]) => value !== undefined);
  return `${entriesOf(currentPage, state)}page={page}${given.map(([name, value]) => `&${name}=${value}`).join('')}`;
}

/** All entries of a journal, without a filter. */
export function entriesOf(page: JournalPage, state: RootState): string {
  if (page === 'My Journal') return `/me${accountPath(state)}/journals/entries?`;
  const all = `${accountPath(state)}/journals/entries`;
  return page === 'All Athletes' ? `${all}?` : `${all}/?userId=${page.athleteId}&`;
}

/** The path of an entry. Athletes have another one than coaches. */
export function entryPath(entryId: number, state: RootState): string {
  const me = state.auth.data.currentUser.admin ? '' : '/me';
  return `${me}${accountPath(state)}/journals/entries/${entryId}`;
}
