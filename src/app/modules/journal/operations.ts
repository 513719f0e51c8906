import { authedClient, readAnswer } from '@/platform/http';
import { list } from '@/platform/schema';
import { isIn } from '@/shared/drafts/askWhichText';
import { discardDraft } from '@/shared/drafts/sendDraft';
import { openPage } from '@/shared/navigation/openPage';
import { creation } from '@/store/creation';
import { deletion } from '@/store/deletion';
import { inForm, writersKey } from '@/store/drafts';
import { loadFrom, pageBelow } from '@/store/loadFrom';
import { isSameText, orArrived, wholeOf } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { type AppThunk, type Operation, serverOperation } from '@/store/serverOperation';

import {
  type EntryPage,
  entryListed,
  type JournalPage,
  journalActions,
  type NewEntrySubject,
  setEntryForm,
  setSingleJournalEntry,
} from './actions';
import { draftKeyOf, valuesOf } from './entryValues';
import { entriesOf, entryPath, journalQuestion } from './journalQuestion';
import { JournalEntryRecord, type JournalEntryRequest } from './types';

const getEntry = async (path: string) => readAnswer(JournalEntryRecord, await authedClient.get(path));
const getEntries = async (path: string) => readAnswer(list(JournalEntryRecord), await authedClient.get(path));

const listActions = (page: JournalPage) => {
  if (page === 'My Journal') return journalActions.fetchMeEntries;
  return page === 'All Athletes' ? journalActions.fetchAllEntries : journalActions.fetchEntriesForAthlete;
};

/** Loads a page of the journal that shows. */
export const fetchJournalEntries =
  (question: string, page = 1): Operation =>
  async (dispatch, getState) =>
    dispatch(
      serverOperation({
        actions: listActions(getState().journal.data.currentPage),
        question,
        page,
        place: 'journal.journalEntriesData',
        request: () =>
          pageBelow(getState().journal.data.journalEntriesData.data, page, (number) =>
            getEntries(question.replace('{page}', String(number))),
          ),
      }),
    );

/** Opens the page of a loaded entry. */
export const openJournalEntry =
  (entry: JournalEntryRecord): AppThunk =>
  (dispatch, getState) => {
    dispatch(setSingleJournalEntry({ data: entry, question: entryPath(entry.id, getState()) }));
    openPage('SingleJournalEntryScreen', { entryId: entry.id });
  };

/**
 * Opens the entry of a workout item, or the form for a new one. What was begun there comes first, as the coach may have
 * written the entry. It may also be the one that was begun: sent as the app ended, it waits no more.
 */
export const openItemEntry =
  (subject: NewEntrySubject, entry?: JournalEntryRecord): AppThunk =>
  (dispatch, getState) => {
    const { auth, drafts } = getState();
    const key = draftKeyOf(subject);
    const begun = inForm(drafts[writersKey(auth.data.currentUser, key)]);
    const hasArrived = entry && begun && isIn(valuesOf(entry), begun);
    if (hasArrived) dispatch(discardDraft(key));
    dispatch(setEntryForm(entry && (!begun || hasArrived) ? { entry, isOfItem: true } : subject));
  };

export const fetchJournalEntry = (path: string) => loadFrom(journalActions.fetchSingleEntry, path);

// ---- writing

const TEXTS = ['title', 'body'] as const;
/** An entry may come without them. */
const OTHERS = ['private', 'associatedWorkoutAssignedId', 'associatedSaveDataId'] as const;

const isAsSent = (entry: JournalEntryRecord, { media, ...sent }: JournalEntryRequest) =>
  TEXTS.every((name) => sent[name] === undefined || isSameText(entry[name], sent[name])) &&
  OTHERS.every((name) => {
    const kept = entry[name] ?? sent[name];
    return (sent[name] ?? kept) === kept;
  }) &&
  (media === undefined || entry.media.map(({ id }) => id).join() === media.join());

/** Whether a new entry belongs into the list that shows. */
const isInList = (entry: JournalEntryRecord, state: RootState) => {
  const { currentPage, journalEntriesData } = state.journal.data;
  const isOwn = entry.userId === state.auth.data.currentUser.id;
  const belongs =
    currentPage === 'My Journal' ? isOwn : currentPage !== 'All Athletes' && currentPage.athleteId === entry.userId;
  return belongs && journalEntriesData.question === journalQuestion(state);
};

const getNewest = (page: EntryPage, state: RootState) => getEntries(`${entriesOf(page, state)}page=1`);

/** The entries from which a new one is told. A form that has them is sent at once. */
export type Earlier = Promise<JournalEntryRecord[] | undefined>;
export const loadEarlier =
  (page: EntryPage): AppThunk<Earlier> =>
  (_, getState) =>
    getNewest(page, getState()).catch(() => undefined);

/** Writes an entry into the user's own journal, or as a coach's note into an athlete's. */
export function createJournalEntry(page: EntryPage, request: JournalEntryRequest, earlier?: Earlier) {
  const body: JournalEntryRequest = { ...request, userId: page === 'My Journal' ? '' : page.athleteId };
  return creation({
    actions: page === 'My Journal' ? journalActions.createEntry : journalActions.writeNote,
    // Entries tell only the day on which they were written, and an older one may look the same. A new one has a higher
    // id. Only a journal that is not held is asked for.
    mark: async (_, getState) => {
      const { question, data } = getState().journal.data.journalEntriesData;
      const isHeld = data && question === `${entriesOf(page, getState())}page={page}`;
      const entries = isHeld ? data : ((await earlier) ?? (await getNewest(page, getState()).catch(() => data)));
      // Better twice than never.
      return entries ? Math.max(0, ...entries.map(({ id }) => id)) : Number.MAX_SAFE_INTEGER;
    },
    send: async ({ getState }) => {
      const path = entriesOf(page, getState()).replace(/\/?\?.*/, '');
      const saved = readAnswer(JournalEntryRecord, await authedClient.post(path, body));
      return wholeOf(saved, ({ id }) => getEntry(entryPath(id, getState())));
    },
    look: async ({ since }, { getState }) => {
      const { id: writerId } = getState().auth.data.currentUser;
      return (await getNewest(page, getState())).find(
        (entry) => entry.id > since && entry.createdByUserId === writerId && isAsSent(entry, body),
      );
    },
    next: (entry, store) => {
      if (isInList(entry, store.getState())) store.dispatch(entryListed(entry));
    },
  });
}

/**
 * Sends what has changed. Media are those to add and to remove, as a coach may have added others meanwhile. `layOver`
 * says what else counts over the newest version: if nothing does, that stays as it is.
 */
export const updateJournalEntry =
  (
    { id, userId, private: wasPrivate }: Pick<JournalEntryRecord, 'id' | 'userId' | 'private'>,
    changes: Omit<JournalEntryRequest, 'media'>,
    media: { added: number[]; removed: number[] } = { added: [], removed: [] },
    layOver?: (newest: JournalEntryRecord) => Promise<typeof changes | undefined>,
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
          const newest = layOver || media.added.length || media.removed.length ? await getEntry(readPath) : undefined;
          const left = newest && layOver ? await layOver(newest) : changes;
          if (newest && !left) return newest;
          let request: JournalEntryRequest = { ...left };
          stopIfOver();
          if (newest && (media.added.length || media.removed.length)) {
            const held = newest.media.map((medium) => medium.id);
            const others = held.filter((one) => !media.removed.includes(one) && !media.added.includes(one));
            request = { ...request, media: [...others, ...media.added] };
          }
          return orArrived(
            async () => {
              const saved = readAnswer(JournalEntryRecord, await authedClient.put(path, request));
              return wholeOf(saved, () => getEntry(readPath));
            },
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
  (id: number): Operation =>
  async (dispatch, getState) => {
    const { accountCode } = getState().auth.data.currentUser;
    const path = `/me/accounts/${accountCode}/journals/entries/delete`;
    return dispatch(
      deletion({
        actions: journalActions.deleteEntries,
        paths: [entryPath(id, getState())],
        remove: () => authedClient.patch(path, { journalEntryIds: [id] }),
        look: authedClient.get,
        result: [id],
      }),
    );
  };
