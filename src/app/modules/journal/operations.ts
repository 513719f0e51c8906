import { authedClient, readAnswer } from '@/platform/http';
import { list } from '@/platform/schema';
import { openPage } from '@/shared/navigation/openPage';
import { formatTime } from '@/shared/time/dates';
import { zoneOf } from '@/shared/time/useUserZone';
import { BatchResult } from '@/shared/types';
import { loadFrom, pageBelow } from '@/store/loadFrom';
import { type Earlier, orArrived } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { Refusal, readFailure } from '@/store/serverFailure';
import { type AppThunk, type Operation, serverOperation } from '@/store/serverOperation';

import { entryListed, type JournalPage, journalActions, setSingleJournalEntry } from './actions';
import { entriesOf, entryPath, journalQuestion } from './journalQuestion';
import { JournalEntryRecord, type JournalEntryRequest } from './types';

const getEntry = async (path: string) => readAnswer(JournalEntryRecord, await authedClient.get(path));
const getEntries = async (path: string) => readAnswer(list(JournalEntryRecord), await authedClient.get(path));

const listActions = (page: JournalPage) => {
  if (page === 'My Journal') return journalActions.fetchMeEntries;
  return page === 'All Athletes' ? journalActions.fetchAllEntries : journalActions.fetchEntriesForAthlete;
};

/** Loads the journal that shows, from its first page or a further one. */
export const fetchJournalEntries =
  (page?: number): Operation =>
  async (dispatch, getState) => {
    const question = journalQuestion(getState());
    return dispatch(
      serverOperation({
        actions: listActions(getState().journal.data.currentPage),
        of: question,
        page,
        place: 'journal.journalEntriesData',
        request: () =>
          pageBelow(getState().journal.data.journalEntriesData.data, page ?? 1, (number) =>
            getEntries(question.replace('{page}', String(number))),
          ),
      }),
    );
  };

/** Opens the page of an entry that is at hand. */
export const openJournalEntry =
  (entry: JournalEntryRecord): AppThunk =>
  (dispatch, getState) => {
    dispatch(setSingleJournalEntry({ data: entry, of: entryPath(entry.id, getState()) }));
    openPage('SingleJournalEntryScreen', { entryId: entry.id });
  };

export const fetchJournalEntry = (path: string) => loadFrom(journalActions.fetchSingleEntry, path);

// ---- writing

const isAsSent = (entry: JournalEntryRecord, { title, body, media, private: isPrivate }: JournalEntryRequest) =>
  (title === undefined || entry.title === title) &&
  (body === undefined || entry.body === body) &&
  (media === undefined || entry.media.map(({ id }) => id).join() === media.join()) &&
  (isPrivate === undefined || entry.private === isPrivate);

/** New entries show first in their journal, wherever they were written. */
const isInList = (entry: JournalEntryRecord, state: RootState) => {
  const { currentPage, journalEntriesData } = state.journal.data;
  const isOwn = entry.userId === state.auth.data.currentUser.id;
  const belongs =
    currentPage === 'My Journal' ? isOwn : currentPage !== 'All Athletes' && currentPage.athleteId === entry.userId;
  return belongs && journalEntriesData.of === journalQuestion(state);
};

/** Into the user's own journal, or as a coach's note into an athlete's. */
export const createJournalEntry =
  (
    page: Exclude<JournalPage, 'All Athletes'>,
    request: JournalEntryRequest,
    earlier?: Earlier,
  ): Operation<JournalEntryRecord> =>
  async (dispatch, getState) => {
    const entries = entriesOf(page, getState());
    const body: JournalEntryRequest = { ...request, userId: page === 'My Journal' ? '' : page.athleteId };
    const writer = getState().auth.data.currentUser;
    const day = earlier && formatTime(new Date(earlier.at), 'MMMM Do, YYYY', zoneOf(writer));
    return dispatch(
      serverOperation({
        actions: page === 'My Journal' ? journalActions.createEntry : journalActions.writeNote,
        request: async () => {
          // An entry tells the day on which it was written, not the time, and an older one may look the same.
          const before = day ? undefined : getEntries(`${entries}page=1`).catch(() => undefined);
          return orArrived(
            async () => readAnswer(JournalEntryRecord, await authedClient.post(entries.replace(/\/?\?.*/, ''), body)),
            async () => {
              const older = await before;
              return (await getEntries(`${entries}page=1`)).find(
                (entry) =>
                  (day ? entry.createdAt === day : older?.every(({ id }) => id !== entry.id)) &&
                  entry.createdByUserId === writer.id &&
                  isAsSent(entry, body),
              );
            },
            earlier,
          );
        },
        next: (entry, store) => {
          if (isInList(entry, store.getState())) store.dispatch(entryListed(entry));
        },
      }),
    );
  };

/** Sends what has changed. Media are those to add and to take out: a coach may have added others meanwhile. */
export const updateJournalEntry =
  (
    { id, userId, private: wasPrivate }: Pick<JournalEntryRecord, 'id' | 'userId' | 'private'>,
    changes: Omit<JournalEntryRequest, 'media'>,
    media: { added: number[]; removed: number[] } = { added: [], removed: [] },
  ): Operation<JournalEntryRecord> =>
  async (dispatch, getState) => {
    const { currentUser } = getState().auth.data;
    const isOwn = (changes.private ?? wasPrivate) || userId === currentUser.id;
    const path = `${isOwn ? '/me' : ''}/accounts/${currentUser.accountCode}/journals/entries/${id}`;
    const readPath = entryPath(id, getState());
    return dispatch(
      serverOperation({
        actions: journalActions.updateEntry,
        request: async ({ stopIfOver }) => {
          let request: JournalEntryRequest = changes;
          if (media.added.length || media.removed.length) {
            const held = (await getEntry(readPath)).media.map((medium) => medium.id);
            stopIfOver();
            const others = held.filter((one) => !media.removed.includes(one) && !media.added.includes(one));
            request = { ...changes, media: [...others, ...media.added] };
          }
          return orArrived(
            async () => readAnswer(JournalEntryRecord, await authedClient.put(path, request)),
            async () => {
              const entry = await getEntry(readPath);
              return isAsSent(entry, request) ? entry : undefined;
            },
          );
        },
      }),
    );
  };

export const deleteJournalEntry =
  (entryId: number): Operation<BatchResult> =>
  async (dispatch, getState) => {
    const { accountCode } = getState().auth.data.currentUser;
    const readPath = entryPath(entryId, getState());
    return dispatch(
      serverOperation({
        actions: journalActions.deleteEntries,
        request: async () => {
          const path = `/me/accounts/${accountCode}/journals/entries/delete`;
          const look = () => isGone(readPath, { successful: [entryId], errors: [] });
          const result = await orArrived(
            async () => readAnswer(BatchResult, await authedClient.patch(path, { journalEntryIds: [entryId] })),
            look,
          );
          if (result.successful.includes(entryId)) return result;
          // The batch as a whole succeeds. An entry deleted elsewhere before is refused, and gone all the same.
          const gone = await look();
          if (!gone) throw new Refusal(result.errors[0]?.message ?? '');
          return gone;
        },
      }),
    );
  };

/** The result of a deletion, if there is nothing any more at the path. */
const isGone = <Result>(path: string, result: Result) =>
  getEntry(path).then(
    () => undefined,
    (error) => (readFailure(error).response?.status === 404 ? result : undefined),
  );
