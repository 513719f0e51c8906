import { useEffect, useState } from 'react';

import { setIsFeedShowing } from '@/modules/feed/actions';
import { deleteFeedEntry } from '@/modules/feed/entryOperations';
import { useFeedList } from '@/modules/feed/useFeedList';
import { useHabitDay } from '@/modules/habits/habitDay';
import { useHabits } from '@/modules/habits/useHabits';
import { type JournalPage, setCurrentPage } from '@/modules/journal/actions';
import { journalQuestion } from '@/modules/journal/journalQuestion';
import { deleteJournalEntry, fetchJournalEntries } from '@/modules/journal/operations';
import { setActiveConversation } from '@/modules/messaging/conversations/conversationsActions';
import {
  deleteConversations,
  fetchConversations,
  fetchPlainConversationMessages,
} from '@/modules/messaging/conversations/conversationsOperations';
import { conversationsOf, messagesOf } from '@/modules/messaging/conversations/conversationsReducer';
import { useLiveLink } from '@/modules/messaging/live/useLiveLink';
import {
  notificationsActions,
  setActiveNotificationFilters,
} from '@/modules/messaging/notifications/notificationsActions';
import { deleteNotifications, notificationsQuestion } from '@/modules/messaging/notifications/notificationsOperations';
import { useLoadedPages } from '@/shared/loading/useLoadedPages';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';
import type { Operation } from '@/store/serverOperation';
import type { AppStore } from '@/store/store';

export const COLE = 7;
const ANN = 12;
const BEN = 13;

export type Row = {
  id: number;
  accountCode: number;
  latestMessage?: { id: number };
  members?: { id: number }[];
  isComplete?: boolean;
  createdByUserId?: number;
};
export type Shown = {
  data?: readonly { id: number }[];
  hasFailed: boolean;
  hasMore?: boolean;
  loadMore?: () => void;
  onScroll?: (event: never) => void;
  reload: () => unknown;
  /** From which the rows come. */
  path: string;
};
type Request = [userId: number, method: string, path: string, body: unknown];

export type List = {
  /** As its page does. */
  useList: () => Shown;
  /** What others write comes by itself. */
  isLive?: boolean;
  /** Somebody writes: it gives a new row, or takes this one to the top. */
  write: (row: Row) => Request;
  /** Cole deletes a row on his other phone, or on this one. */
  remove?: (row: Row) => Request;
  removeHere?: (row: Row) => Operation;
  /** He turns to another day, filter or the like. */
  turn?: (at: number, store: AppStore) => unknown;
};

const CONVERSATIONS = [1, 4, 5];
export const writeMessage = (id = 1, userId = ANN): Request => [
  userId,
  'POST',
  `/me/accounts/500/conversations/${id}/messages`,
  { messageBody: 'Hello', userId },
];
const journals: JournalPage[] = ['All Athletes', 'My Journal', { athleteId: BEN, athleteName: 'Ben' }];
const filters = [[], [1, 2, 3], [4, 5, 6, 7, 8]];
let setDay: (day: string) => void;
let setConversation: (id: number) => void;

/** Cole's lists. */
export const lists: Record<string, List> = {
  conversations: {
    useList: () => {
      const { accountCode } = useCurrentUser();
      useLiveLink('messaging');
      const list = useLoadedPages(
        ({ conversations }) => conversations.data.conversations,
        conversationsOf(accountCode),
        fetchConversations,
      );
      return { ...list, path: '/me/conversations' };
    },
    isLive: true,
    write: ({ id, members }) => writeMessage(id, members?.find((member) => member.id !== COLE)?.id),
    remove: ({ id }) => [COLE, 'PATCH', '/me/accounts/500/conversations/delete', [id]],
    removeHere: ({ id }) => deleteConversations([id]),
  },

  messages: {
    useList: () => {
      const dispatch = useAppDispatch();
      useLiveLink('messaging');
      const [id, set] = useState(1);
      setConversation = set;
      useEffect(() => void dispatch(setActiveConversation(id)), [dispatch, id]);
      const path = messagesOf({ accountCode: 500, id });
      const list = useLoadedPages(
        ({ conversations }) => conversations.data.plainConversationMessages,
        path,
        fetchPlainConversationMessages,
      );
      return { ...list, path };
    },
    isLive: true,
    write: () => writeMessage(),
    turn: (at) => setConversation(CONVERSATIONS[at] as number),
  },

  notifications: {
    useList: () => {
      const path = useAppSelector(notificationsQuestion);
      useLiveLink('notifications');
      const list = useLoadedPages(
        ({ notifications }) => notifications.data.notifications,
        path,
        notificationsActions.fetchNotifications,
      );
      return { ...list, path };
    },
    isLive: true,
    write: () => [BEN, 'POST', '/accounts/500/feed/posts/3/comments', { postText: 'Fine' }],
    remove: ({ id }) => [COLE, 'PATCH', '/me/accounts/500/notifications/delete', [id]],
    removeHere: (row) => deleteNotifications([row]),
    turn: (at, { dispatch }) => dispatch(setActiveNotificationFilters({ types: filters[at] as number[], groups: [] })),
  },

  feed: {
    useList: () => {
      const { question, ...list } = useFeedList();
      return { ...list, path: question };
    },
    write: () => [BEN, 'POST', '/accounts/500/feed/posts', { postText: 'Who runs?' }],
    remove: ({ id }) => [COLE, 'PATCH', '/accounts/500/feed/posts/delete', { postIds: [id] }],
    removeHere: ({ id }) => deleteFeedEntry({ postId: id }),
    turn: (at, { dispatch }) => dispatch(setIsFeedShowing(at === 0)),
  },

  journal: {
    useList: () => {
      const path = useAppSelector(journalQuestion);
      const list = useLoadedPages(({ journal }) => journal.data.journalEntriesData, path, fetchJournalEntries);
      return { ...list, path };
    },
    write: () => [BEN, 'POST', '/me/accounts/500/journals/entries', { title: 'Today' }],
    remove: ({ id, createdByUserId: writer = COLE }) => [
      writer,
      'PATCH',
      '/me/accounts/500/journals/entries/delete',
      { journalEntryIds: [id] },
    ],
    removeHere: ({ id }) => deleteJournalEntry(id),
    turn: (at, { dispatch }) => dispatch(setCurrentPage(journals[at] as JournalPage)),
  },

  habits: {
    useList: () => {
      const [day, set] = useState('2027-01-01');
      setDay = set;
      const { data, ...habits } = useHabits(useHabitDay(day));
      // Those that are done sink to the end.
      return { ...habits, data: data?.sort((a, b) => a.id - b.id), path: `/me/habits?date=${day}` };
    },
    write: ({ id, isComplete }) => [COLE, isComplete ? 'PUT' : 'POST', `/me/habits/${id}`, { date: '2027-01-01' }],
    turn: (at) => setDay(at === 0 ? '2027-01-01' : '2026-12-31'),
  },
};
