import { setActiveBottomSheet } from '@/modules/auth/actions';
import { endSession } from '@/modules/auth/operations';
import { validateToken } from '@/modules/auth/registration';
import { fetchFeedPostById } from '@/modules/feed/operations';
import { getJournalEntryById, getMeJournalEntryById } from '@/modules/journal/operations';
import { setActiveTab } from '@/modules/messaging/actions';
import {
  fetchConversationById,
  fetchNotificationAssetDetailsNew,
  fetchPlainConversationMessages,
  markAsRead,
  updateNotification,
} from '@/modules/messaging/operations';
import { randomId } from '@/platform/randomId';
import { feedTab } from '@/shared/navigation/feedTab';
import { linkPath } from '@/shared/navigation/linkPath';
import { navigate } from '@/shared/navigation/navigationRef';
import { openInSteps, type Steps } from '@/shared/navigation/openInSteps';
import type { CurrentUser } from '@/shared/types';
import type { AppDispatch, AppThunk } from '@/store/serverOperation';

const openTab = (name: string, screen: string, params?: object) =>
  navigate('Tabs', { screen: name, params: { screen, params } });

const pages: Record<string, (user: CurrentUser) => void> = {
  feed: (user) => openTab(feedTab(user), 'Feed'),
  conversations: () => openTab('MessagingScreens', 'Messaging', { reRender: randomId() }),
  settings: () => openTab('ProfileScreens', 'Settings'),
  journal: () => navigate('JournalScreens', { screen: 'Journal', params: { reRender: randomId() } }),
};

type Item = {
  /** The first item whose word is in a path has that path, whether it fits the form or not. */
  word: string;
  /** Finds what should be a number. */
  form: RegExp;
  load: (id: number, dispatch: AppDispatch, user: CurrentUser) => void;
  steps: (id: number, user: CurrentUser) => Steps;
};

const keepsConversation = { persistActiveConversation: true };

const items: Item[] = [
  {
    word: 'notifications',
    form: /notifications\/(.*)/,
    load: (id, dispatch, { accountCode }) => {
      void dispatch(fetchNotificationAssetDetailsNew({ accountCode, id }));
      dispatch(setActiveTab('notifications'));
      void dispatch(updateNotification(accountCode, id, { read: true }));
    },
    steps: (notificationId) => ({
      stack: ['Tabs', 'MessagingScreens'],
      first: 'Messaging',
      next: 'NotificationDetails',
      nextParams: { notificationId },
      delay: 500,
    }),
  },
  {
    word: 'feed',
    form: /feed\/(.*)/,
    load: (id, dispatch, { accountCode }) => void dispatch(fetchFeedPostById(accountCode, id)),
    steps: (_, user) => ({ stack: ['Tabs', feedTab(user)], first: 'Feed', next: 'SingleFeedPostScreen', delay: 500 }),
  },
  {
    word: 'conversations',
    form: /conversations\/(.*)/,
    load: (id, dispatch, { accountCode }) => {
      void dispatch(fetchPlainConversationMessages(accountCode, id));
      void dispatch(markAsRead({ accountCode, readArray: [id] }));
      void dispatch(fetchConversationById(accountCode, id));
    },
    steps: () => ({
      stack: ['Tabs', 'MessagingScreens'],
      first: 'Messaging',
      firstParams: keepsConversation,
      next: 'ConversationScreen',
      nextParams: keepsConversation,
      delay: 800,
    }),
  },
  {
    word: 'journal',
    form: /journal\/.*users\/.*entries\/(.*)/,
    load: (id, dispatch, { accountCode, admin }) =>
      void dispatch((admin ? getJournalEntryById : getMeJournalEntryById)(accountCode, id)),
    steps: () => ({
      stack: ['JournalScreens'],
      first: 'Journal',
      firstParams: { reRender: randomId() },
      next: 'SingleJournalEntryScreen',
      delay: 500,
    }),
  },
];

/** Without a number that can be read, only the list opens in which it would be. */
function openItem({ form, load, steps }: Item, path: string, dispatch: AppDispatch, user: CurrentUser) {
  const text = form.exec(path)?.[1];
  if (text === undefined) return;
  const id = Number(/^\d+/.exec(text)?.[0]);
  const isWhole = Number.isSafeInteger(id);
  if (isWhole) load(id, dispatch, user);
  openInSteps({ ...steps(id, user), ...(!isWhole && { next: undefined }) });
}

function resetPassword(token: string, dispatch: AppDispatch) {
  dispatch(endSession());
  void dispatch(validateToken({ token }));
  // The signed-out screens need a moment to come.
  setTimeout(() => dispatch(setActiveBottomSheet('resetPassword')), 1000);
}

/** Opens what a link names; one of another form does nothing. */
export const urlLogic =
  (url: string): AppThunk =>
  (dispatch, getState) => {
    const path = linkPath(url);
    const user = getState().auth.data.currentUser as CurrentUser;
    if (!path) return;

    const isReset = path.startsWith('reset-password/');
    const item = isReset ? undefined : items.find(({ word }) => path.includes(word));
    if (Object.hasOwn(pages, path)) pages[path]?.(user);
    else if (item) openItem(item, path, dispatch, user);
    else if (path.includes('reset-password/')) resetPassword(path.split('reset-password/')[1] ?? '', dispatch);
  };
