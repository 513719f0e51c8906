import { reportError } from '@/platform/crashReporting';
import { encode, FORM, loginClient, readAnswer, resetClient } from '@/platform/http';
import { list, readAs, record } from '@/platform/schema';
import { wait } from '@/platform/wait';
import { showAlert } from '@/shared/feedback/alerts';
import { orArrived } from '@/store/orArrived';
import { failureText, isRefused, Refusal, readFailure } from '@/store/serverFailure';
import { type Outcome, type StoreAccess, serverOperation } from '@/store/serverOperation';
import { operationEnded } from '@/store/sharedActions';

import { authActions, clearResetToken } from './actions';
import { passwordGrant } from './client';
import { clearRegistration, fetchMe } from './operations';
import { reportSignInFailure } from './signIn';
import { saveAuthTokens } from './tokens';
import { EasyJoin, type RegistrationRequest, TokenResponse, TokenSet } from './types';

/** Whether the new tokens sign the user in. If not, he can still sign in himself: his request has been done. */
async function isLetIn({ v2_token, accessToken, refreshToken, expires_in }: TokenSet, { dispatch }: StoreAccess) {
  try {
    await saveAuthTokens(v2_token, accessToken, refreshToken, expires_in);
  } catch (error) {
    reportError(error as Error);
    return false;
  }
  const outcome: Outcome<unknown> | undefined = await dispatch(fetchMe());
  return outcome?.status !== 'failed';
}

const INVALID_CODE = 'The submitted Dora-Vida code or password is invalid. Please try again.';

/** Finds the organisation that a Dora-Vida code belongs to. */
export const submitEasyJoinCode = (code: { easyJoinCode: string; easyJoinPassword: string }) =>
  serverOperation({
    actions: authActions.submitEasyJoin,
    ifRunning: 'skip',
    request: async () => {
      const { easyJoinCode, easyJoinPassword } = code;
      const path = `/easy-joins?${encode({ easyJoinCode, easyJoinPassword })}`;
      const [found] = readAnswer(list(EasyJoin), await loginClient.get(path));
      if (!found) throw new Refusal(INVALID_CODE);
      return found;
    },
    rejection: (failure) => failureText(failure),
  });

/** If he can sign in with what he has just entered, he has been registered: his address was free before. */
async function tokensOfNew(registration: RegistrationRequest): Promise<TokenSet | undefined> {
  const { authenticationMethod, registrationType, emailAddress, password } = registration;
  if (authenticationMethod !== 'PASSWORD' || registrationType !== 'EXISTING_ORGANIZATION') return undefined;
  const answer = await loginClient.post('/oauth/token', passwordGrant(emailAddress, password), FORM);
  const { access_token: accessToken, refresh_token: refreshToken, ...others } = readAnswer(TokenResponse, answer);
  return { accessToken, refreshToken, ...others };
}

/** Registers the user, and signs him in if there are tokens. */
export const submitRegistration = (registration: RegistrationRequest) =>
  serverOperation({
    actions: authActions.submitRegistration,
    ifRunning: 'skip',
    request: async () => {
      const tokens = await orArrived<TokenSet | null>(
        async () => {
          const { data } = await loginClient.post('/register', registration);
          const answered = readAs(record({ data: TokenSet }), data)?.data;
          return answered ?? (await tokensOfNew(registration).catch(() => null)) ?? null;
        },
        () => tokensOfNew(registration),
      );
      await wait(800);
      return tokens;
    },
    next: async (tokens, store) => {
      if (tokens && (await isLetIn(tokens, store))) return;
      // The same form would be refused again.
      store.dispatch(clearRegistration());
      void showAlert('Registration', 'Your account has been created. Please sign in.');
    },
  });

/** Asks for a reset link by e-mail. */
export const submitEmail = (address: { email: string }) =>
  serverOperation({
    actions: authActions.submitEmail,
    ifRunning: 'skip',
    request: async () => void (await resetClient.post('/public/forgot-password', address)),
    rejection: (failure) => reportSignInFailure('Failed Email Submission', failure),
  });

/** Checks whether the token of a reset link is still valid. */
export const validateToken = (link: { token: string }) =>
  serverOperation({
    actions: authActions.validateToken,
    place: 'resetToken',
    request: async () => void (await resetClient.post('/public/validate-reset-token', link)),
    rejection: (failure) => reportSignInFailure('Token Validation Failed', failure),
    next: (_, { dispatch }) => {
      dispatch(authActions.setResetToken(link));
    },
  });

/** A link that was valid just now and is refused has been used: the new password counts. */
async function isSpent(token: string): Promise<null | undefined> {
  try {
    await resetClient.post('/public/validate-reset-token', { token });
  } catch (error) {
    if (isRefused(readFailure(error))) return null;
    throw error;
  }
}

/**
 * Sets the new password and signs the user in, unless the answer with the tokens got lost. The link's token is used up
 * in any case.
 */
export const resetPassword = ({ password, token }: { password: string; token: string }) =>
  serverOperation({
    actions: authActions.submitReset,
    ifRunning: 'skip',
    request: async ({ dispatch }) => {
      dispatch(clearResetToken());
      return orArrived<TokenSet | null>(
        async () =>
          readAs(TokenSet, (await resetClient.post('/public/reset-password', { password, token })).data) ?? null,
        () => isSpent(token),
      );
    },
    rejection: (failure) => reportSignInFailure('Password Reset Failed', failure),
    next: async (tokens, store) => {
      await wait(600);
      if (tokens && (await isLetIn(tokens, store))) return;
      // Otherwise the welcome page goes on waiting for the user.
      store.dispatch(operationEnded(authActions.fetchUser.start.type));
      void showAlert('Reset Password', 'Your password has been changed. Please sign in.');
    },
  });
