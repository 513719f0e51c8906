import { reportError } from '@/platform/crashReporting';
import { authedClient, encode, FORM, loginClient, readAnswer, resetClient } from '@/platform/http';
import { list, readAs, record } from '@/platform/schema';
import { wait } from '@/platform/wait';
import { showAlert } from '@/shared/feedback/alerts';
import { CurrentUser } from '@/shared/types';
import { orArrived } from '@/store/orArrived';
import { failureText, isRefused, Refusal, readFailure } from '@/store/serverFailure';
import { type Outcome, type StoreAccess, serverOperation } from '@/store/serverOperation';
import { operationEnded } from '@/store/sharedActions';

import { authActions, clearResetToken } from './actions';
import { googleGrant, passwordGrant } from './client';
import { clearRegistration, fetchMe } from './operations';
import { reportSignInFailure } from './signIn';
import { saveAuthTokens } from './tokens';
import { EasyJoin, type RegistrationRequest, TokenResponse, TokenSet } from './types';

/** Whether the user is let in, with new tokens if there are any. If not, he can still sign in: his request has been done. */
async function isLetIn(tokens: TokenSet | null, { dispatch }: StoreAccess) {
  try {
    if (tokens) await saveAuthTokens(tokens.v2_token, tokens.accessToken, tokens.refreshToken, tokens.expires_in);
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
      const { data } = await loginClient.get(path);
      const [found] = readAs(list(EasyJoin), data) ?? [];
      if (!found) throw new Refusal(INVALID_CODE);
      return found;
    },
    rejection: (failure) => failureText(failure),
  });

const isCompletion = ({ registrationType }: RegistrationRequest) => registrationType === 'COMPLETE_REGISTRATION';

/** What signs in whoever has been registered with this. Apple's codes count only once. */
function grantOf({ authenticationMethod, emailAddress, password, googleToken }: RegistrationRequest) {
  if (authenticationMethod === 'GOOGLE') return googleGrant(googleToken);
  return authenticationMethod === 'PASSWORD' ? passwordGrant(emailAddress, password) : undefined;
}

/**
 * What a registration has led to: the new user's tokens, or null for one who is signed in already. Nothing if it has not
 * arrived, or if nobody can tell.
 */
async function findRegistered(registration: RegistrationRequest): Promise<TokenSet | null | undefined> {
  if (isCompletion(registration)) {
    const { isRegistered } = readAnswer(CurrentUser, await authedClient.get('/me'));
    return isRegistered ? null : undefined;
  }
  const grant = grantOf(registration);
  if (!grant) return undefined;
  try {
    // His address was free before: if he can sign in, he has been registered.
    const answer = await loginClient.post('/oauth/token', grant, FORM);
    const { access_token: accessToken, refresh_token: refreshToken, ...others } = readAnswer(TokenResponse, answer);
    return { accessToken, refreshToken, ...others };
  } catch (error) {
    if (isRefused(readFailure(error))) return undefined;
    throw error;
  }
}

const NO_ANSWER_WITH_APPLE =
  'There was no answer. Your account may have been created all the same: to find out, close this form and sign in with ' +
  'Apple.';

/** Registers the user, and signs him in. `unanswered`: an earlier try, which may have arrived. */
export const submitRegistration = (registration: RegistrationRequest, unanswered?: RegistrationRequest) =>
  serverOperation({
    actions: authActions.submitRegistration,
    ifRunning: 'skip',
    noAnswer: isCompletion(registration) || grantOf(registration) ? undefined : NO_ANSWER_WITH_APPLE,
    request: async () => {
      const register = async () => {
        const { data } = await loginClient.post('/register', registration);
        const answered = readAs(record({ data: TokenSet }), data)?.data;
        return answered ?? (await findRegistered(registration).catch(() => null)) ?? null;
      };
      const found = unanswered && (await findRegistered(unanswered));
      const tokens = found === undefined ? await orArrived(register, () => findRegistered(registration)) : found;
      await wait(800);
      return tokens;
    },
    next: async (tokens, store) => {
      if ((tokens || isCompletion(registration)) && (await isLetIn(tokens, store))) return;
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
