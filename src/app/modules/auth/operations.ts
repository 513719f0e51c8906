import { clearKeptData } from '@/platform/clearKeptData';
import { reportError, setCrashReportUser } from '@/platform/crashReporting';
import { authedClient, readAnswer } from '@/platform/http';
import { list } from '@/platform/schema';
import { wait } from '@/platform/wait';
import { endQuestions } from '@/shared/feedback/alerts';
import { clearSharedAthlete } from '@/shared/state/actions';
import { CurrentUser } from '@/shared/types';
import { type AppThunk, type StoreAccess, serverOperation } from '@/store/serverOperation';
import { saveBeforeSessionEnds } from '@/store/sessionEnd';
import {
  cancelRegistration,
  changeAccountCode,
  loadedDropped,
  submitLogoutFulfilled,
  submitLogoutStart,
} from '@/store/sharedActions';

import { authActions, setActiveBottomSheet, setRegisteringWithLogin, setRegisteringWithSSO } from './actions';
import { deleteAuthTokens, saveSession } from './tokens';
import { UserAccount } from './types';

// ---- the user

async function loadUser({ stopIfOver }: StoreAccess, options?: object): Promise<CurrentUser> {
  const user = readAnswer(CurrentUser, await authedClient.get('/me', options));
  stopIfOver();
  await saveSession(user.sessionId, user.sessionKey);
  return user;
}

/** A user who is not registered yet gets the registration form once the sign-in sheet is down. */
async function openRegistration(user: CurrentUser, { dispatch }: StoreAccess, open: () => void) {
  if (user.isRegistered) return;
  dispatch(setActiveBottomSheet(''));
  await wait(1000);
  open();
}

type UserLoad = {
  /** With a new token. If that is refused, another one would be, too. */
  isReplay?: true;
  /** Changes something only if he is in another organisation by now, or has been registered. */
  isFollowing?: true;
};

export const fetchMe = ({ isReplay, isFollowing }: UserLoad = {}) =>
  serverOperation({
    actions: authActions.fetchUser,
    place: 'currentUser',
    // A running load goes on with the new token, too.
    ifRunning: isReplay || isFollowing ? 'skip' : undefined,
    acrossAccounts: true,
    isWanted: ({ auth }, { accountCode, isRegistered }) => {
      const held = auth.data.currentUser;
      return !isFollowing || accountCode !== held.accountCode || isRegistered !== held.isRegistered;
    },
    request: async (store) => {
      const user = await loadUser(store, isReplay && { isReplay });
      const { accountCode } = store.getState().auth.data.currentUser;
      if (accountCode && accountCode !== user.accountCode) {
        saveBeforeSessionEnds();
        store.dispatch(changeAccountCode(true, user.organizationName));
      }
      return user;
    },
    next: (user, store) => openRegistration(user, store, () => store.dispatch(setRegisteringWithLogin())),
  });

/**
 * The service answers for the organisation that the user chose last, on any phone. His other phones follow it:
 * otherwise they would show its conversations as those of another one. They also let him in once he is registered.
 */
export const followAccount = (): AppThunk => (dispatch, getState) => {
  const { currentUser, userAccounts } = getState().auth.data;
  // The list of accounts may be missing.
  const mayHaveChanged = currentUser.isRegistered ? userAccounts.length !== 1 : currentUser.id !== undefined;
  if (mayHaveChanged) void dispatch(fetchMe({ isFollowing: true }));
};

/** Loads the user after a single sign-on. */
export const fetchLoginSSO = () =>
  serverOperation({
    actions: authActions.fetchUser,
    place: 'currentUser',
    acrossAccounts: true,
    request: (store) => loadUser(store),
    next: (user, store) => openRegistration(user, store, () => store.dispatch(setRegisteringWithSSO(true))),
  });

export const fetchAllUserAccounts = () =>
  serverOperation({
    actions: authActions.fetchUserAccounts,
    acrossAccounts: true,
    request: async () => readAnswer(list(UserAccount), await authedClient.get('/me/accounts')),
    rejection: () => undefined,
  });

/** After a fault that stored data bring back: loads all of them anew. */
export const loadAnew = (): AppThunk => (dispatch, getState) => {
  dispatch(loadedDropped());
  dispatch(clearSharedAthlete());
  if (getState().auth.data.currentUser.id === undefined) return;
  void dispatch(fetchMe());
  void dispatch(fetchAllUserAccounts());
};

// ---- sign-out

/** Clears the phone, which somebody else may use next. The service isn't asked. */
const signOut = (): AppThunk => (dispatch) => {
  dispatch(submitLogoutFulfilled());
  endQuestions();
  void deleteAuthTokens();
  void clearKeptData().catch(reportError);
  setCrashReportUser(null);
};

/** Signs out without the user's will: what he has entered is sent when he signs in again. */
export const endSession = (): AppThunk => (dispatch) => {
  saveBeforeSessionEnds();
  dispatch(signOut());
};

/** Signs out by the user's will: what he has waiting is dropped. */
export const submitLogout = (): AppThunk => (dispatch, getState) => {
  dispatch(submitLogoutStart(getState().auth.data.currentUser.id));
  dispatch(signOut());
};

/** Leaves an unfinished registration. */
export const clearRegistration = (): AppThunk => (dispatch) => {
  void deleteAuthTokens();
  dispatch(cancelRegistration());
};
