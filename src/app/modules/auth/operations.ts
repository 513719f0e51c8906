import { addBreadcrumb, reportError } from '@/platform/crashReporting';
import { authedClient, FORM, loginClient } from '@/platform/http';
import { settings } from '@/platform/settings';
import { wait } from '@/platform/wait';
import { showAlert } from '@/shared/feedback/alerts';
import type { CurrentUser } from '@/shared/types';
import { onlineOnly } from '@/store/enqueue';
import type { ServerFailure } from '@/store/serverFailure';
import { type AppThunk, type Outcome, type StoreAccess, serverOperation } from '@/store/serverOperation';
import { cancelRegistration, changeAccountCode, submitLogoutFulfilled, submitLogoutStart } from '@/store/sharedActions';

import {
  authActions,
  type SsoData,
  setActiveBottomSheet,
  setRegisteringWithLogin,
  setRegisteringWithSSO,
} from './actions';
import { deleteAuthTokens, saveAuthTokens, saveSession } from './tokens';
import type { TokenResponse, UserAccount } from './types';

/** Says that a way in has failed, and how: its kind and message only. */
export function reportSignInFailure(breadcrumb: string, failure: ServerFailure): ServerFailure {
  addBreadcrumb('auth', breadcrumb);
  reportError(new Error(failure.message));
  return failure;
}

// ---- the user

async function loadUser({ stopIfOver }: StoreAccess): Promise<CurrentUser> {
  const { data } = await authedClient.get<CurrentUser>('/me');
  stopIfOver();
  await saveSession(data.sessionId, data.sessionKey);
  return data;
}

/** One who is not registered yet gets the registration form once the sign-in sheet is down. */
async function openRegistration(user: CurrentUser, { dispatch }: StoreAccess, open: () => void) {
  if (user.isRegistered) return;
  dispatch(setActiveBottomSheet(''));
  await wait(1000);
  open();
}

export const fetchMe = () =>
  serverOperation({
    actions: authActions.fetchUser,
    place: 'currentUser',
    acrossAccounts: true,
    request: async (store) => {
      const user = await loadUser(store);
      const { accountCode } = store.getState().auth.data.currentUser;
      if (accountCode && accountCode !== user.accountCode) {
        store.dispatch(changeAccountCode(true, user.organizationName));
      }
      return user;
    },
    next: (user, store) => openRegistration(user, store, () => store.dispatch(setRegisteringWithLogin())),
  });

/** The user after a single sign-on. */
export const fetchLoginSSO = () =>
  serverOperation({
    actions: authActions.fetchUser,
    place: 'currentUser',
    acrossAccounts: true,
    request: loadUser,
    next: (user, store) => openRegistration(user, store, () => store.dispatch(setRegisteringWithSSO(true))),
  });

export const fetchAllUserAccounts = () =>
  serverOperation({
    actions: authActions.fetchUserAccounts,
    acrossAccounts: true,
    request: async () => (await authedClient.get<UserAccount[]>('/me/accounts')).data,
    fallback: () => undefined,
  });

/** To another organisation. It shows with the user that is loaded then. */
export const switchAccounts = (id: number) =>
  onlineOnly(
    serverOperation({
      actions: authActions.switchAccount,
      once: true,
      request: async () => {
        await authedClient.put(`/me/accounts/${id}/current`);
        return undefined;
      },
      // Without an answer the service may have switched all the same: it tells whose data show.
      fallback: ({ isUnanswered }, { dispatch }) => {
        if (isUnanswered) void dispatch(fetchMe());
        return undefined;
      },
      next: async (_, { dispatch }) => {
        await wait(100);
        void dispatch(fetchMe());
      },
    }),
  );

// ---- sign-in

const requestTokens = async (form: string) => (await loginClient.post<TokenResponse>('/oauth/token', form, FORM)).data;

const saveTokens = (tokens: TokenResponse) =>
  saveAuthTokens(tokens.v2_token, tokens.access_token, tokens.refresh_token, tokens.expires_in);

/** Loads who has just signed in. The form is gone by then, and can't say that it failed. */
async function enter({ dispatch }: StoreAccess, load = fetchMe()) {
  const outcome: Outcome<CurrentUser> | undefined = await dispatch(load);
  if (outcome?.status === 'failed') void showAlert('Login', 'Your account could not be loaded. Please sign in again.');
}

/** With a password. `form` is the encoded grant, here and below. */
export const submitLogin = (form: string) =>
  serverOperation({
    actions: authActions.submitLogin,
    once: true,
    request: () => requestTokens(form),
    fallback: (failure) => reportSignInFailure('Failed login', failure),
    next: async (tokens, store) => {
      await saveTokens(tokens);
      await wait(600);
      void enter(store);
      void store.dispatch(fetchAllUserAccounts());
    },
  });

/** The user is loaded at once; the button rests 800 ms after the answer. */
const identitySignIn = (actions: typeof authActions.submitGoogle, form: string) =>
  serverOperation({
    actions,
    once: true,
    request: async (store) => {
      const tokens = await requestTokens(form);
      store.stopIfOver();
      const rest = wait(800);
      await saveTokens(tokens);
      void enter(store);
      await rest;
      return tokens;
    },
  });

export const submitGoogleAuth = (form: string) => identitySignIn(authActions.submitGoogle, form);
export const submitAppleAuth = (form: string) => identitySignIn(authActions.submitApple, form);

/** Whether this address signs in through a provider of its organisation. */
export const checkSSO = (email: string) =>
  serverOperation({
    actions: authActions.checkSSO,
    once: true,
    request: async (): Promise<SsoData> => {
      const { data } = await loginClient.get<SsoData>(`/users/${encodeURIComponent(email)}/sso`);
      return data.ssoId ? { ...data, redirectUrl: `${settings.apiUrl}login/sso/${data.ssoId}` } : data;
    },
  });

export const submitLoginSSO = (form: string) =>
  serverOperation({
    actions: authActions.loginWithSSOToken,
    once: true,
    request: () => requestTokens(form),
    next: async (tokens, store) => {
      await Promise.all([saveTokens(tokens), wait(600)]);
      void enter(store, fetchLoginSSO());
    },
  });

// ---- sign-out

/** Here on the phone; the service is not asked. What the user has waiting goes out when he signs in again. */
export const endSession = (): AppThunk => (dispatch) => {
  dispatch(submitLogoutFulfilled());
  void deleteAuthTokens();
};

/** The user leaves of his own will: what he has waiting is dropped. */
export const submitLogout = (): AppThunk => (dispatch, getState) => {
  dispatch(submitLogoutStart(getState().auth.data.currentUser.id));
  dispatch(endSession());
};

/** Leaves an unfinished registration. */
export const clearRegistration = (): AppThunk => (dispatch) => {
  void deleteAuthTokens();
  dispatch(cancelRegistration());
};
