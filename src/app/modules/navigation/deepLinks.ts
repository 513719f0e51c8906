import { clearTokenError, endSession, setActiveBottomSheet, switchAccounts, validateToken } from '@/modules/auth';
import { findNotification, setActiveTab } from '@/modules/messaging';
import { randomId } from '@/platform/randomId';
import { wait } from '@/platform/wait';
import { confirm, showAlert } from '@/shared/feedback/alerts';
import { linkPath } from '@/shared/navigation/linkPath';
import { openInSteps, openPage, type Target } from '@/shared/navigation/openPage';
import type { CurrentUser } from '@/shared/types';
import { overlays } from '@/shared/ui/Overlay';
import { isRefused } from '@/store/serverFailure';
import type { AppDispatch, AppThunk } from '@/store/serverOperation';

const pages: Record<string, () => void> = {
  feed: () => openPage('Feed'),
  conversations: () => openPage('Messaging', { reRender: randomId() }),
  settings: () => openPage('Settings'),
  journal: () => openPage('Journal', { reRender: randomId() }),
};

type Item = {
  /** A path is of the first item whose word is in it, even if the form doesn't match. */
  word: string;
  /** Finds the id in the path. */
  form: RegExp;
  /** The page of the list that holds the item. */
  list: (dispatch: AppDispatch) => Target;
  page: (id: number, dispatch: AppDispatch) => Target | Promise<Target>;
  /** How long (ms) the list takes to settle. */
  delay: number;
};

const items: Item[] = [
  {
    word: 'notifications',
    form: /notifications\/(.*)/,
    list: (dispatch) => {
      dispatch(setActiveTab('notifications'));
      return ['Messaging'];
    },
    page: async (notificationId, dispatch) => {
      const { accountCode } = await dispatch(findNotification(notificationId));
      return ['NotificationDetails', { notificationId, accountCode }];
    },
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

/** Closes what lies over the pages. Alerts stay, as they want to be read. */
function clearPage() {
  for (const { isOnTop, onBack } of overlays.items()) if (!isOnTop) onBack?.();
}

/** Opens the item in its list. Without a valid id only the list opens. */
function openItem({ form, list, page, delay }: Item, path: string, dispatch: AppDispatch) {
  const text = form.exec(path)?.[1];
  if (text === undefined) return;
  clearPage();
  const id = Number(/^\d+/.exec(text)?.[0]);
  const found = Number.isSafeInteger(id) ? page(id, dispatch) : undefined;
  openInSteps(list(dispatch), () => found, delay);
}

/** Anybody could send such a link, so it signs the user out only if its token is valid and he agrees. */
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
  // The signed-out screens need a moment to appear.
  setTimeout(() => dispatch(setActiveBottomSheet('resetPassword')), 1000);
}

/** Changes to the link's organisation, if the user agrees, and opens it there. */
const openElsewhere =
  (url: string, accountCode: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { name = 'another organisation' } =
      getState().auth.data.userAccounts.find(({ id }) => id === accountCode) ?? {};
    const message = `This belongs to ${name}. Do you want to switch there and open it?`;
    if (!(await confirm({ title: 'Switch Account', message, confirm: 'Switch' }))) return;
    const { status } = await dispatch(switchAccounts(accountCode));
    if (status !== 'done') return;
    // The new organisation's pages need a moment to appear.
    await wait(500);
    dispatch(urlLogic(url));
  };

/** Opens what a link names, in its organisation if that is known. Unknown links do nothing. */
export const urlLogic =
  (url: string, accountCode?: number): AppThunk =>
  (dispatch, getState) => {
    const path = linkPath(url);
    const user = getState().auth.data.currentUser as CurrentUser;
    if (!path) return;
    if (accountCode !== undefined && accountCode !== user.accountCode) {
      void dispatch(openElsewhere(url, accountCode));
      return;
    }

    const isReset = path.startsWith('reset-password/');
    const item = isReset ? undefined : items.find(({ word }) => path.includes(word));
    if (Object.hasOwn(pages, path)) {
      clearPage();
      pages[path]?.();
    } else if (item) openItem(item, path, dispatch);
    else if (path.includes('reset-password/'))
      void resetPassword(path.split('reset-password/')[1] ?? '', dispatch, user);
  };
