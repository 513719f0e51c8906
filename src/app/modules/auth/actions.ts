import { createAction } from '@reduxjs/toolkit';

import type { CurrentUser } from '@/shared/types';
import { operationActions } from '@/store/operationActions';

import type { EasyJoin, SsoLookup, TokenResponse, TokenSet, UserAccount } from './types';

/** The answers of the sign-ins with Google and with Apple. */
export type GoogleUser = {
  user?: { email?: string; givenName?: string | null; familyName?: string | null };
  idToken?: string | null;
};
export type AppleUser = {
  email?: string | null;
  fullName?: { givenName?: string | null; familyName?: string | null } | null;
  authorizationCode?: string | null;
  user?: string;
};
/**
 * The provider found for an address, and its page to open. Empty if there is none. `email` is what the user had entered
 * as he opened that page.
 */
export type SsoData = Partial<SsoLookup> & { email?: string; redirectUrl?: string };

export type ActiveBottomSheet =
  '' | 'login' | 'easyJoin' | 'confirmAccount' | 'forgotPassword' | 'resetPassword' | 'switchAccount';

export const authActions = {
  submitLogin: operationActions<TokenResponse>('SUBMIT_LOGIN'),
  fetchUser: operationActions<CurrentUser>('FETCH_USER'),
  submitRefresh: operationActions<TokenResponse>('SUBMIT_REFRESH'),
  submitRegistration: operationActions<TokenSet | null>('SUBMIT_REGISTRATION'),
  submitEasyJoin: operationActions<EasyJoin, string>('SUBMIT_EASYJOIN'),
  submitGoogle: operationActions<TokenResponse>('SUBMIT_GOOGLE'),
  submitApple: operationActions<TokenResponse>('SUBMIT_APPLE'),
  checkSSO: operationActions<SsoData>('CHECK_SSO'),
  loginWithSSOToken: operationActions<TokenResponse>('LOGIN_WITH_SSO_TOKEN'),
  submitEmail: operationActions('SUBMIT_EMAIL'),
  submitReset: operationActions<TokenSet | null>('SUBMIT_RESET'),
  validateToken: operationActions('VALIDATE_TOKEN'),
  fetchUserAccounts: operationActions<UserAccount[], undefined>('FETCH_USER_ACCOUNTS'),
  switchAccount: operationActions<undefined, undefined>('SWITCH_ACCOUNT'),
  setResetToken: createAction<{ token: string }>('SET_RESET_TOKEN'),
};

export const setActiveBottomSheet = createAction<ActiveBottomSheet>('SET_ACTIVE_BOTTOM_SHEET');
/** The organisation that the user is changing to. */
export const setSwitchingTo = createAction<UserAccount['id'] | null>('SET_SWITCHING_TO');
export const setAppleUser = createAction<AppleUser>('SET_APPLE_USER');
export const setGoogleUser = createAction<GoogleUser>('SET_GOOGLE_USER');
export const setAccountConfirmed = createAction('SET_ACCOUNT_CONFIRMED');
export const resetEasyJoinData = createAction('RESET_EASYJOIN_DATA');
export const restartEasyJoinRegistration = createAction('RESTART_EASYJOIN_REGISTRATION');
export const setRegisteringWithLogin = createAction('SET_REGISTERING_WITH_LOGIN');
export const setRegisteringWithGoogle = createAction<boolean>('SET_REGISTERING_WITH_GOOGLE');
export const setRegisteringWithApple = createAction<boolean>('SET_REGISTERING_WITH_APPLE');
export const setRegisteringWithSSO = createAction<boolean>('SET_REGISTERING_WITH_SSO');
export const openedSignOn = createAction<{ email: string }>('OPENED_SIGN_ON');
export const clearLoginError = createAction('CLEAR_LOGIN_ERROR');
export const clearAppIconPrompt = createAction('CLEAR_APP_ICON_PROMPT');
export const clearEasyJoinError = createAction('CLEAR_EASYJOIN_ERROR');
export const reFetchAppleUser = createAction('RE_FETCH_APPLE_USER');
export const reFetchGoogleUser = createAction('RE_FETCH_GOOGLE_USER');
export const clearEmailError = createAction('CLEAR_EMAIL_ERROR');
export const clearEmailSent = createAction('CLEAR_EMAIL_SENT');
export const clearResetError = createAction('CLEAR_RESET_ERROR');
export const clearTokenError = createAction('CLEAR_TOKEN_ERROR');
export const clearResetToken = createAction('CLEAR_RESET_TOKEN');
