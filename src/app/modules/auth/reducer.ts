import { combineReducers, createReducer, current, isAnyOf, type PayloadAction } from '@reduxjs/toolkit';

import { randomId } from '@/platform/randomId';
import { list, readAs } from '@/platform/schema';
import { CurrentUser } from '@/shared/types';
import { keepSame } from '@/store/keepSame';
import { loadingFlags } from '@/store/operationActions';
import { isRefused, type ServerFailure } from '@/store/serverFailure';
import { set } from '@/store/set';
import {
  cancelRegistration,
  healthSettingsSaved,
  profileLoaded,
  stateRestored,
  submitLogoutFulfilled,
  updateProfileFulfilled,
} from '@/store/sharedActions';

import {
  type ActiveBottomSheet,
  type AppleUser,
  authActions,
  clearAppIconPrompt,
  clearEasyJoinError,
  clearEmailError,
  clearEmailSent,
  clearLoginError,
  clearResetError,
  clearResetToken,
  clearTokenError,
  type GoogleUser,
  openedSignOn,
  reFetchAppleUser,
  reFetchGoogleUser,
  resetEasyJoinData,
  restartEasyJoinRegistration,
  type SsoData,
  setAccountConfirmed,
  setActiveBottomSheet,
  setAppleUser,
  setGoogleUser,
  setRegisteringWithApple,
  setRegisteringWithGoogle,
  setRegisteringWithLogin,
  setRegisteringWithSSO,
  setSwitchingTo,
} from './actions';
import { type EasyJoin, UserAccount } from './types';

type AuthData = {
  /** The answer of GET /me. Without fields when nobody is signed in. */
  currentUser: Partial<CurrentUser>;
  userAccounts: UserAccount[];
  googleUser: GoogleUser;
  appleUser: AppleUser;
  /** A new id asks the registration form to repeat that sign-in. */
  reFetchGoogleUser: string | null;
  reFetchAppleUser: string | null;
  easyJoinData: Partial<EasyJoin>;
  resetToken: { token: string } | null;
  shouldPromptUserForAppIcon: boolean;
};

const noIdentity = { googleUser: {}, appleUser: {}, reFetchGoogleUser: null, reFetchAppleUser: null };

const initialData: AuthData = {
  currentUser: {},
  userAccounts: [],
  ...noIdentity,
  easyJoinData: {},
  resetToken: null,
  shouldPromptUserForAppIcon: false,
};

/** Keeps unchanged parts: many screens and the theme depend on the user. */
function takeUser(state: AuthData, { payload }: PayloadAction<CurrentUser>) {
  state.currentUser = keepSame(current(state.currentUser), payload);
}

/** Identities are saved without their tokens, and are of no use then. */
function restore(state: AuthData, saved: Partial<AuthData> = {}): AuthData {
  const { currentUser, userAccounts } = saved;
  return {
    ...state,
    ...saved,
    ...noIdentity,
    currentUser: readAs(CurrentUser, currentUser) ?? state.currentUser,
    userAccounts: readAs(list(UserAccount), userAccounts) ?? state.userAccounts,
  };
}

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(stateRestored, (state, { payload }) => restore(state, payload.auth?.data))
    .addCase(submitLogoutFulfilled, (state) => ({ ...state, ...noIdentity, currentUser: {}, userAccounts: [] }))
    .addCase(cancelRegistration, (state) => ({ ...state, ...noIdentity, currentUser: {} }))
    .addCase(authActions.submitRegistration.fulfilled, (state) => ({ ...state, ...noIdentity }))
    .addCase(authActions.fetchUser.fulfilled, (state, action) => {
      takeUser(state, action);
      state.shouldPromptUserForAppIcon = true;
    })
    .addCase(updateProfileFulfilled, takeUser)
    .addCase(healthSettingsSaved, takeUser)
    // Another phone may have changed the user. A change of organisation is handled elsewhere.
    .addCase(profileLoaded, (state, action) => {
      if (action.payload.accountCode === state.currentUser.accountCode) takeUser(state, action);
    })
    .addCase(resetEasyJoinData, (state) => {
      state.currentUser = {};
    })
    .addCase(authActions.submitEasyJoin.fulfilled, set('easyJoinData'))
    .addCase(setGoogleUser, set('googleUser'))
    .addCase(setAppleUser, set('appleUser'))
    .addCase(reFetchGoogleUser, (state) => {
      state.reFetchGoogleUser = randomId();
    })
    .addCase(reFetchAppleUser, (state) => {
      state.reFetchAppleUser = randomId();
    })
    .addCase(clearAppIconPrompt, (state) => {
      state.shouldPromptUserForAppIcon = false;
    })
    .addCase(authActions.setResetToken, set('resetToken'))
    .addCase(clearResetToken, (state) => {
      state.resetToken = null;
    })
    .addCase(clearTokenError, (state) => {
      state.resetToken = null;
    })
    .addCase(authActions.fetchUserAccounts.start, (state) => {
      state.userAccounts = [];
    })
    .addCase(authActions.fetchUserAccounts.fulfilled, set('userAccounts'))
    .addCase(authActions.fetchUserAccounts.rejected, (state) => {
      state.userAccounts = [];
    });
});

type Answer = ServerFailure['response'] | null;

/** The forms show only refusals. Other failures, which say nothing about what was entered, get an alert. */
const refusal = (failure: ServerFailure): Answer => (isRefused(failure) && failure.response) || null;

/** Requests of this run of the app: false at every start. */
const inFlight = {
  isLoginLoading: false,
  isGoogleLoginLoading: false,
  isAppleLoginLoading: false,
  isSSOCheckLoading: false,
  isSSOLoginLoading: false,
  isSubmittingRefresh: false,
  isEasyJoinLoading: false,
  isRegistrationLoading: false,
  isSubmitting: false,
  /** Also true between a sign-in and the load of its user. */
  isUserLoading: false,
  switchingTo: null as UserAccount['id'] | null,
};

const notRegistering = {
  isAccountConfirmed: false,
  isRegisteringWithEasyJoin: false,
  isRegisteringWithLogin: false,
  isRegisteringWithSSO: false,
};

const notWithIdentity = { isRegisteringWithGoogle: false, isRegisteringWithApple: false };

const initialUi = {
  ...inFlight,
  ...notRegistering,
  ...notWithIdentity,
  activeBottomSheet: '' as ActiveBottomSheet,
  /** Changes with each sign-in by password or single sign-on. */
  successfulLogin: null as string | null,
  loginError: null as Answer,
  googleError: null as Answer,
  appleError: null as Answer,
  ssoData: {} as SsoData,
  ssoLoginError: null as ServerFailure | null,
  easyJoinError: null as string | null,
  isRestartingEasyJoin: false,
  showRegistration: false,
  /** Headers of the refusal, whose `message` the form shows. */
  registrationError: null as NonNullable<Answer>['headers'] | null,
  emailSent: false,
  emailError: null as ServerFailure | null,
  resetError: null as ServerFailure | null,
  validateError: null as ServerFailure | null,
};

type AuthUi = typeof initialUi;

const closed = {
  ...notRegistering,
  ...notWithIdentity,
  activeBottomSheet: '' as const,
  appleError: null,
  googleError: null,
  isEasyJoinLoading: false,
  isUserLoading: false,
  showRegistration: false,
  switchingTo: null,
};

const ui = createReducer(initialUi, (builder) => {
  const signedIn = (state: AuthUi) => {
    state.successfulLogin = randomId();
    state.isSubmittingRefresh = false;
    state.ssoData = {};
  };

  builder
    .addCase(stateRestored, (state, { payload }) => {
      const restored = { ...state, ...payload.auth?.ui, ...inFlight, ...notWithIdentity };
      // The token of the link is not saved.
      return restored.activeBottomSheet === 'resetPassword' ? { ...restored, activeBottomSheet: '' } : restored;
    })
    .addCase(submitLogoutFulfilled, (state) => ({ ...state, ...closed, isSubmittingRefresh: false, ssoData: {} }))
    .addCase(cancelRegistration, (state) => ({ ...state, ...closed }))
    .addCase(setActiveBottomSheet, (state, { payload }) => {
      state.activeBottomSheet = payload;
      if (payload === 'easyJoin') state.isRestartingEasyJoin = false;
    })

    .addCase(setSwitchingTo, set('switchingTo'))

    .addCase(authActions.submitLogin.fulfilled, (state) => {
      signedIn(state);
      state.loginError = null;
    })
    .addCase(authActions.submitLogin.rejected, (state, { payload }) => {
      state.loginError = refusal(payload);
    })
    .addCase(authActions.submitGoogle.rejected, (state, { payload }) => {
      state.googleError = refusal(payload);
    })
    .addCase(authActions.submitApple.rejected, (state, { payload }) => {
      state.appleError = refusal(payload);
    })
    .addCase(clearLoginError, (state) => {
      state.appleError = null;
      state.googleError = null;
      state.loginError = null;
      state.registrationError = null;
      state.ssoLoginError = null;
    })

    .addCase(authActions.checkSSO.start, (state) => {
      state.ssoData = {};
      state.ssoLoginError = null;
    })
    .addCase(authActions.checkSSO.fulfilled, (state, { payload }) => {
      state.ssoData = payload;
      state.ssoLoginError = null;
    })
    .addCase(authActions.checkSSO.rejected, (state) => {
      state.ssoData = {};
    })
    .addCase(openedSignOn, (state, { payload }) => {
      Object.assign(state.ssoData, payload);
    })
    .addCase(authActions.loginWithSSOToken.start, (state) => {
      state.ssoLoginError = null;
    })
    .addCase(authActions.loginWithSSOToken.fulfilled, (state) => {
      signedIn(state);
      state.ssoLoginError = null;
    })
    .addCase(authActions.loginWithSSOToken.rejected, (state, { payload }) => {
      state.ssoData = {};
      state.ssoLoginError = payload;
    })

    .addCase(authActions.submitRefresh.start, (state) => {
      state.isSubmittingRefresh = true;
    })
    .addCase(authActions.submitRefresh.fulfilled, (state) => {
      state.isSubmittingRefresh = false;
    })
    .addCase(authActions.submitRefresh.rejected, (state) => {
      state.isSubmittingRefresh = false;
    })

    .addCase(authActions.submitRegistration.fulfilled, (state) => ({ ...state, ...notRegistering }))
    .addCase(authActions.submitRegistration.rejected, (state, { payload }) => {
      state.registrationError = refusal(payload)?.headers ?? null;
    })
    .addCase(setRegisteringWithLogin, (state) => {
      state.activeBottomSheet = '';
      state.isRegisteringWithLogin = true;
      state.showRegistration = true;
    })
    .addCase(setRegisteringWithSSO, (state, { payload }) => {
      state.isRegisteringWithSSO = payload;
      state.showRegistration = true;
    })
    .addCase(setRegisteringWithGoogle, set('isRegisteringWithGoogle'))
    .addCase(setRegisteringWithApple, set('isRegisteringWithApple'))

    .addCase(authActions.submitEasyJoin.fulfilled, (state) => {
      state.isRegisteringWithEasyJoin = true;
      state.isRestartingEasyJoin = false;
    })
    .addCase(authActions.submitEasyJoin.rejected, set('easyJoinError'))
    .addCase(clearEasyJoinError, (state) => {
      state.easyJoinError = null;
    })
    .addCase(setAccountConfirmed, (state) => {
      state.activeBottomSheet = '';
      state.isAccountConfirmed = true;
      state.showRegistration = true;
    })
    .addCase(resetEasyJoinData, (state) => ({ ...state, ...notRegistering, isEasyJoinLoading: false }))
    .addCase(restartEasyJoinRegistration, (state) => {
      state.isRestartingEasyJoin = true;
    })

    .addCase(authActions.submitEmail.fulfilled, (state) => {
      state.emailError = null;
      state.emailSent = true;
    })
    .addCase(authActions.submitEmail.rejected, set('emailError'))
    .addCase(clearEmailError, (state) => {
      state.emailError = null;
    })
    .addCase(clearEmailSent, (state) => {
      state.emailSent = false;
    })
    .addCase(authActions.submitReset.fulfilled, (state) => {
      state.activeBottomSheet = '';
      state.resetError = null;
    })
    .addCase(authActions.submitReset.rejected, set('resetError'))
    .addCase(clearResetError, (state) => {
      state.resetError = null;
    })
    .addCase(authActions.validateToken.fulfilled, (state) => {
      state.validateError = null;
    })
    .addCase(authActions.validateToken.rejected, set('validateError'))
    .addCase(clearTokenError, (state) => {
      state.validateError = null;
    });

  const { submitLogin, loginWithSSOToken, submitReset } = authActions;
  builder
    .addMatcher(isAnyOf(submitLogin.fulfilled, loginWithSSOToken.fulfilled, submitReset.fulfilled), (state) => {
      state.isUserLoading = true;
    })
    // Also rejected after an answer, if its tokens could not be saved.
    .addMatcher(isAnyOf(submitLogin.rejected, loginWithSSOToken.rejected, submitReset.rejected), (state) => {
      state.isUserLoading = false;
    });

  loadingFlags(builder, {
    isLoginLoading: [authActions.submitLogin],
    isGoogleLoginLoading: [authActions.submitGoogle],
    isAppleLoginLoading: [authActions.submitApple],
    isSSOCheckLoading: [authActions.checkSSO],
    isSSOLoginLoading: [authActions.loginWithSSOToken],
    isEasyJoinLoading: [authActions.submitEasyJoin],
    isRegistrationLoading: [authActions.submitRegistration],
    isSubmitting: [authActions.submitEmail, authActions.submitReset],
    isUserLoading: [authActions.fetchUser],
  });
});

export const authReducer = combineReducers({ data, ui });
export type AuthState = ReturnType<typeof authReducer>;
