import { clearTokenError, endSession, setActiveBottomSheet, validateToken } from '@/modules/auth';
import { fetchNotificationAssetDetailsNew, setActiveTab, updateNotification } from '@/modules/messaging';
import { randomId } from '@/platform/randomId';
import { confirm, showAlert } from '@/shared/feedback/alerts';
import { linkPath } from '@/shared/navigation/linkPath';
import { openInSteps, openPage, type Target } from '@/shared/navigation/openPage';
import type { CurrentUser } from '@/shared/types';
import { isRefused } from '@/store/serverFailure';
import type { AppDispatch, AppThunk } from '@/store/serverOperation';

const pages: Record<string, () => void> = {
  feed: () => openPage('Feed'),
  conversations: () => openPage('Messaging', { reRender: randomId() }),
  settings: () => openPage('Settings'),
  journal: () => openPage('Journal', { reRender: randomId() }),
};

type Item = {
  /** The first item whose word is in a path has that path, whether it fits the form or not. */
  word: string;
  /** Finds what should be a number. */
  form: RegExp;
  load?: (id: number, dispatch: AppDispatch, user: CurrentUser) => void;
  /** The list that holds it. */
  list: () => Target;
  page: (id: number, user: CurrentUser) => Target;
  /** What the list has to settle, in ms. */
  delay: number;
};

const items: Item[] = [
  {
    word: 'notifications',
    form: /notifications\/(.*)/,
    load: (id, dispatch, { accountCode }) => {
      void dispatch(fetchNotificationAssetDetailsNew({ accountCode, id }));
      dispatch(setActiveTab('notifications'));
      void dispatch(updateNotification({ accountCode, id }, true));
    },
    list: () => ['Messaging'],
    page: (notificationId, { accountCode }) => ['NotificationDetails', { notificationId, accountCode }],
    delay: 500,
  },
  {
    word: 'feed',
    form: /feed\/(.*)/,
    list: () => ['Feed'],
    page: (postId) => ['SingleFeedPostScreen', { postId }],
    delay: 500,
  },
  {
    word: 'conversations',
    form: /conversations\/(.*)/,
    list: () => ['Messaging'],
    page: (conversationId) => ['ConversationScreen', { conversationId }],
    delay: 800,
  },
  {
    word: 'journal',
    form: /journal\/.*users\/.*entries\/(.*)/,
    list: () => ['Journal', { reRender: randomId() }],
    page: (entryId) => ['SingleJournalEntryScreen', { entryId }],
    delay: 500,
  },
];

/** Without a number that can be read, only the list opens in which it would be. */
function openItem({ form, load, list, page, delay }: Item, path: string, dispatch: AppDispatch, user: CurrentUser) {
  const text = form.exec(path)?.[1];
  if (text === undefined) return;
  const id = Number(/^\d+/.exec(text)?.[0]);
  const isWhole = Number.isSafeInteger(id);
  if (isWhole) load?.(id, dispatch, user);
  openInSteps(list(), () => (isWhole ? page(id, user) : undefined), delay);
}

/** Anybody can send a link, also one of his own account: it signs out only when its token holds and the user agrees. */
async function resetPassword(token: string, dispatch: AppDispatch, { first, last, email }: CurrentUser) {
  const outcome = await dispatch(validateToken({ token }));
  if (outcome.status === 'failed') {
    dispatch(clearTokenError());
    void showAlert('Reset Password', isRefused(outcome.failure) ? 'Invalid token, please try again' : outcome.text);
  }
  if (outcome.status !== 'done') return;
  const isAgreed = await confirm({
    title: 'Reset Password',
    message:
      `You are signed in as ${`${first} ${last}`.trim()} (${email}). This link sets the password of the account that it ` +
      'was sent for, and signs you out. Go on only if you asked for it.',
    confirm: 'Log Out',
    isDestructive: true,
  });
  if (!isAgreed) return void dispatch(clearTokenError());
  dispatch(endSession());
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
    if (Object.hasOwn(pages, path)) pages[path]?.();
    else if (item) openItem(item, path, dispatch, user);
    else if (path.includes('reset-password/'))
      void resetPassword(path.split('reset-password/')[1] ?? '', dispatch, user);
  };
