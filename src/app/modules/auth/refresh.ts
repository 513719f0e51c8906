import { encode, FORM, loginClient } from '@/platform/http';
import { type AppThunk, type Outcome, serverOperation } from '@/store/serverOperation';

import { authActions } from './actions';
import { client } from './client';
import { endSession, fetchMe } from './operations';
import { saveAuthTokens, storedRefreshToken } from './tokens';
import type { TokenResponse } from './types';

/** Only these say that the user is signed out. Without an answer, or with a fault of the service, he stays. */
const REFUSALS = [400, 401, 403, 503];

const refresh = (): AppThunk<Promise<string | undefined>> => async (dispatch, getState) => {
  let isKnown = Boolean(getState().auth.data.currentUser.id);
  const outcome: Outcome<TokenResponse> = await dispatch(
    serverOperation({
      actions: authActions.submitRefresh,
      acrossAccounts: true,
      request: async ({ stopIfOver }) => {
        const refreshToken = await storedRefreshToken();
        isKnown ||= Boolean(refreshToken);
        const { data } = await loginClient.post<TokenResponse>(
          '/oauth/token',
          encode({ ...client, grant_type: 'refresh_token', refresh_token: refreshToken ?? '' }),
          FORM,
        );
        stopIfOver();
        await saveAuthTokens(data.v2_token, data.access_token, data.refresh_token, data.expires_in);
        return data;
      },
      next: (_, store) => {
        void store.dispatch(fetchMe());
      },
    }),
  );
  if (outcome.status === 'done') return outcome.result.access_token;
  if (outcome.status === 'failed' && isKnown && REFUSALS.includes(outcome.failure.response?.status ?? 0)) {
    dispatch(endSession());
  }
};

/** A new access token, or nothing. Only one refresh runs at a time: who comes meanwhile gets what it brings. */
export const submitRefreshToken = (): AppThunk<Promise<string | undefined>> => (dispatch, _, extra) => {
  extra.refresh ??= dispatch(refresh()).finally(() => {
    extra.refresh = undefined;
  });
  return extra.refresh;
};
