import { encode } from '@/platform/http';
import { showAlert } from '@/shared/feedback/alerts';
import { Refusal, type ServerFailure } from '@/store/serverFailure';
import { type AppThunk, type Outcome, serverOperation } from '@/store/serverOperation';

import { authActions } from './actions';
import { client, requestTokens } from './client';
import { endSession, fetchMe } from './operations';
import { storedRefreshToken, validAccessToken } from './tokens';
import type { TokenResponse } from './types';

export const SIGNED_OUT = 'You have been signed out. Please sign in again.';

/** Only a clear refusal signs the user out, not a lost answer or a fault of the service. */
const isSignedOut = ({ response, isUnanswered }: ServerFailure) =>
  !isUnanswered && [400, 401, 403].includes(response?.status ?? 0);

const refresh = (): AppThunk<Promise<string | undefined>> => async (dispatch, getState) => {
  const isInApp = Boolean(getState().auth.data.currentUser.id);
  let isKnown = isInApp;
  const outcome: Outcome<TokenResponse> = await dispatch(
    serverOperation({
      actions: authActions.submitRefresh,
      acrossAccounts: true,
      request: async (store) => {
        const token = await storedRefreshToken();
        isKnown ||= Boolean(token);
        if (!isKnown) throw new Refusal(SIGNED_OUT);
        return requestTokens(encode({ ...client, grant_type: 'refresh_token', refresh_token: token ?? '' }), store);
      },
      next: (_, { dispatch: load }) => {
        void load(fetchMe({ isReplay: true }));
      },
    }),
  );
  if (outcome.status === 'done') return outcome.result.access_token;
  if (outcome.status !== 'failed' || !isKnown || !isSignedOut(outcome.failure)) return;
  dispatch(endSession());
  if (isInApp) void showAlert('Login', SIGNED_OUT);
};

/** A new access token, or none. Only one refresh runs at a time, and all callers get its result. */
export const submitRefreshToken = (): AppThunk<Promise<string | undefined>> => (dispatch, _, extra) => {
  extra.refresh ??= dispatch(refresh()).finally(() => {
    extra.refresh = undefined;
  });
  return extra.refresh;
};

/** A valid token, if the user is still signed in. */
export const accessToken = (): AppThunk<Promise<string | undefined>> => async (dispatch) =>
  (await validAccessToken()) ?? dispatch(submitRefreshToken());
