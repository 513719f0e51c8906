import { addBreadcrumb, reportError } from '@/platform/crashReporting';
import { loginClient, readAnswer } from '@/platform/http';
import { settings } from '@/platform/settings';
import { wait } from '@/platform/wait';
import { confirm, showAlert } from '@/shared/feedback/alerts';
import { CurrentUser } from '@/shared/types';
import { isRefused, type ServerFailure } from '@/store/serverFailure';
import { type Operation, type Outcome, type StoreAccess, serverOperation } from '@/store/serverOperation';

import { authActions, type SsoData } from './actions';
import { requestTokens } from './client';
import { fetchAllUserAccounts, fetchLoginSSO, fetchMe } from './operations';
import { SsoLookup, type TokenResponse } from './types';
import { dropOperation } from './useDropOnLeave';

const TITLE = 'Login';

/** Reports that a sign-in failed, with the failure's kind and message only. */
export function reportSignInFailure(breadcrumb: string, failure: ServerFailure): ServerFailure {
  addBreadcrumb('auth', breadcrumb);
  reportError(new Error(failure.message));
  return failure;
}

/** The sheet shows refusals. Other failures say nothing about the password or the account, and get an alert. */
const tellingFaults =
  (signIn: Operation<TokenResponse>): Operation<TokenResponse> =>
  async (dispatch) => {
    const outcome = await dispatch(signIn);
    if (outcome.status === 'failed' && !isRefused(outcome.failure)) void showAlert(TITLE, outcome.text);
    return outcome;
  };

/** Loads the user who has just signed in. The form is gone by then, and can't show a failure. */
async function enter({ dispatch }: StoreAccess, load = fetchMe()) {
  const outcome: Outcome<CurrentUser> | undefined = await dispatch(load);
  if (outcome?.status === 'failed') void showAlert(TITLE, 'Your account could not be loaded. Please sign in again.');
}

/** Signs in with a password. `form` is the encoded grant, here and below. */
export const submitLogin = (form: string) =>
  tellingFaults(
    serverOperation({
      actions: authActions.submitLogin,
      ifRunning: 'skip',
      request: (store) => requestTokens(form, store),
      rejection: (failure) => reportSignInFailure('Failed login', failure),
      next: async (_, store) => {
        await wait(600);
        void enter(store);
        void store.dispatch(fetchAllUserAccounts());
      },
    }),
  );

/** The user is loaded at once. The button stays busy for 800 ms after the answer. */
const identitySignIn = (actions: typeof authActions.submitGoogle, form: string) =>
  tellingFaults(
    serverOperation({
      actions,
      ifRunning: 'skip',
      request: async (store) => {
        const tokens = await requestTokens(form, store);
        void enter(store);
        await wait(800);
        return tokens;
      },
    }),
  );

export const submitGoogleAuth = (form: string) => identitySignIn(authActions.submitGoogle, form);
export const submitAppleAuth = (form: string) => identitySignIn(authActions.submitApple, form);

/** Whether this address signs in through a provider of its organisation. */
export const checkSSO = (email: string) =>
  serverOperation({
    actions: authActions.checkSSO,
    ifRunning: 'skip',
    request: async (): Promise<SsoData> => {
      const found = readAnswer(SsoLookup, await loginClient.get(`/users/${encodeURIComponent(email)}/sso`));
      return found.ssoId ? { ...found, redirectUrl: `${settings.apiUrl}login/sso/${found.ssoId}` } : {};
    },
  });

const isSameAddress = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase();

/** Asks whether it is the right user: the provider's page may still know who used this phone before. */
async function isMeant({ access_token }: TokenResponse, email = '') {
  const headers = { Authorization: `Bearer ${access_token}` };
  const user = readAnswer(CurrentUser, await loginClient.get('/me', { headers }));
  if (isSameAddress(user.email, email)) return true;
  const { first, last } = user;
  const entered = email ? `You entered ${email}, but this` : 'This';
  return confirm({
    title: `Continue as ${`${first} ${last}`.trim() || user.email}?`,
    message: `${entered} is the account of ${user.email}.`,
    confirm: 'Continue',
  });
}

/** Nothing of the account shows or is saved until the user has said that it is his. */
export const submitLoginSSO = (form: string) =>
  serverOperation({
    actions: authActions.loginWithSSOToken,
    ifRunning: 'skip',
    request: (store) => {
      const { email } = store.getState().auth.ui.ssoData;
      return requestTokens(form, store, async (tokens) => {
        if (!(await isMeant(tokens, email))) store.dispatch(dropOperation(authActions.loginWithSSOToken));
      });
    },
    next: async (_, store) => {
      await wait(600);
      void enter(store, fetchLoginSSO());
    },
  });
