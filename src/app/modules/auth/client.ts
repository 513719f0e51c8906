import { encode, FORM, loginClient, readAnswer } from '@/platform/http';
import { settings } from '@/platform/settings';
import type { StoreAccess } from '@/store/serverOperation';

import { saveAuthTokens } from './tokens';
import { TokenResponse } from './types';

/** The app's credentials in a token request. */
export const client = { client_id: settings.clientId, client_secret: settings.clientSecret };

/** The grant for a sign-in with a password. */
export const passwordGrant = (email: string, password: string) =>
  encode({ ...client, grant_type: 'password', password, scope: 'offline_access', username: email.trim() });

/** The grant for a sign-in with a Google account. */
export const googleGrant = (idToken: string | null | undefined) =>
  encode({ ...client, grant_type: 'google', scope: 'offline_access', tokenid: idToken ?? '' });

/** Requests tokens with an encoded grant, and saves them. `check` may look first whose they are. */
export async function requestTokens(
  form: string,
  { stopIfOver }: StoreAccess,
  check?: (tokens: TokenResponse) => Promise<void>,
): Promise<TokenResponse> {
  const tokens = readAnswer(TokenResponse, await loginClient.post('/oauth/token', form, FORM));
  await check?.(tokens);
  stopIfOver();
  await saveAuthTokens(tokens.v2_token, tokens.access_token, tokens.refresh_token, tokens.expires_in);
  return tokens;
}
