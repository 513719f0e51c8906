import { encode, loginClient, resetClient } from '@/platform/http';
import { wait } from '@/platform/wait';
import { showAlert } from '@/shared/feedback/alerts';
import { serverOperation } from '@/store/serverOperation';

import { authActions, clearResetToken } from './actions';
import { clearRegistration, fetchMe, reportSignInFailure } from './operations';
import { saveAuthTokens } from './tokens';
import type { EasyJoin, RegistrationRequest, TokenSet } from './types';

const saveTokenSet = ({ v2_token, accessToken, refreshToken, expires_in }: TokenSet) =>
  saveAuthTokens(v2_token, accessToken, refreshToken, expires_in);

const INVALID_CODE = 'The submitted Dora-Vida code or password is invalid. Please try again.';

/** Finds the organisation that a Dora-Vida code belongs to. */
export const submitEasyJoinCode = (code: { easyJoinCode: string; easyJoinPassword: string }) =>
  serverOperation({
    actions: authActions.submitEasyJoin,
    once: true,
    request: async () => {
      const { easyJoinCode, easyJoinPassword } = code;
      const { data } = await loginClient.get<EasyJoin[]>(`/easy-joins?${encode({ easyJoinCode, easyJoinPassword })}`);
      const found = Array.isArray(data) ? data[0] : undefined;
      if (!found) throw new Error(INVALID_CODE);
      return found;
    },
    fallback: (failure) => (failure.message === INVALID_CODE ? INVALID_CODE : failure),
  });

/** Ends signed in. */
export const submitRegistration = (registration: RegistrationRequest) =>
  serverOperation({
    actions: authActions.submitRegistration,
    once: true,
    request: async () => {
      const { data } = await loginClient.post<{ data: TokenSet }>('/register', registration);
      await wait(800);
      return data.data;
    },
    next: async (tokens, { dispatch }) => {
      await saveTokenSet(tokens);
      const { status } = await dispatch(fetchMe());
      if (status !== 'failed') return;
      // The account is there, and the same form would be refused.
      dispatch(clearRegistration());
      void showAlert('Registration', 'Your account has been created. Please sign in.');
    },
  });

/** Asks for a reset link by e-mail. */
export const submitEmail = (address: { email: string }) =>
  serverOperation({
    actions: authActions.submitEmail,
    once: true,
    request: async () => (await resetClient.post<{ data?: unknown }>('/public/forgot-password', address)).data.data,
    fallback: (failure) => reportSignInFailure('Failed Email Submission', failure),
  });

/** Whether the token of a reset link still holds. */
export const validateToken = (link: { token: string }) =>
  serverOperation({
    actions: authActions.validateToken,
    place: 'resetToken',
    request: async () => (await resetClient.post<{ data?: unknown }>('/public/validate-reset-token', link)).data.data,
    fallback: (failure) => reportSignInFailure('Token Validation Failed', failure),
    next: (_, { dispatch }) => {
      dispatch(authActions.setResetToken(link));
    },
  });

/** Ends signed in. The link's token is spent, whatever the answer. */
export const resetPassword = ({ password, token }: { password: string; token: string }) =>
  serverOperation({
    actions: authActions.submitReset,
    once: true,
    request: async ({ dispatch }) => {
      dispatch(clearResetToken());
      return (await resetClient.post<TokenSet>('/public/reset-password', { password, token })).data;
    },
    fallback: (failure) => reportSignInFailure('Password Reset Failed', failure),
    next: async (tokens, { dispatch }) => {
      await saveTokenSet(tokens);
      await wait(600);
      const { status } = await dispatch(fetchMe());
      if (status === 'failed') void showAlert('Reset Password', 'Your password has been changed. Please sign in.');
    },
  });
