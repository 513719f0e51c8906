import { signInWithApple } from '@/platform/appleSignIn';
import { askGoogle } from '@/platform/googleSignIn';
import { authedClient } from '@/platform/http';
import { showAlert } from '@/shared/feedback/alerts';
import { telling } from '@/shared/feedback/telling';
import { orArrived } from '@/store/orArrived';
import { UNKNOWN_ERROR } from '@/store/serverFailure';
import { type AppThunk, type Operation, serverOperation } from '@/store/serverOperation';

import { profileActions } from './actions';
import { getChanged, getMe } from './operations';

const FAILED = 'An Error Occurred';

const linkOf = { google: 'google', apple: 'appleAuthEnabled' } as const;
export type Provider = keyof typeof linkOf;

/** Links the token's Google or Apple account, or unlinks it without a token. */
const linkAccount = (provider: Provider, token?: string) =>
  serverOperation({
    actions: profileActions.linkAccount,
    fallback: UNKNOWN_ERROR,
    request: async ({ getState }) => {
      const link = linkOf[provider];
      const isWanted = Boolean(token);
      const body = provider === 'google' ? { googleId: token } : { appleCode: token };
      await orArrived<unknown>(
        () => authedClient.post(`/me/auth/${provider}/${token ? 'connect' : 'disconnect'}`, token ? body : undefined),
        async () => (Boolean((await getMe()).userSettings[link]) === isWanted ? true : undefined),
      );
      return getChanged(getState, { userSettings: { [link]: isWanted } });
    },
  });

export const disconnectAccount = (provider: Provider): Operation => telling(linkAccount(provider), FAILED);

/** The token of the account that the user chooses in the provider's window, or why there is none. */
async function askForToken(provider: Provider): Promise<{ token?: string | null; reason?: string }> {
  if (provider === 'apple') return { token: (await signInWithApple())?.authorizationCode };
  const { user, reason = 'an error occured, please try again' } = await askGoogle();
  return { token: user?.idToken, reason };
}

export const connectAccount =
  (provider: Provider): AppThunk<Promise<void>> =>
  async (dispatch, _, { operations }) => {
    const session = operations.session();
    const { token, reason } = await askForToken(provider);
    // It must not become the next user's.
    if (session !== operations.session()) return;
    if (token) await dispatch(telling(linkAccount(provider, token), FAILED));
    else if (reason) void showAlert(FAILED, reason);
  };
