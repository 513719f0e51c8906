import { getSecret, removeSecret, setSecret } from '@/platform/secrets';

let reading: Promise<string | null> | undefined;

// Saves and deletions follow one another: a deletion that begins during a save also removes what that still writes.
let last: Promise<unknown> = Promise.resolve();
function inTurn<Result>(task: () => Promise<Result>): Promise<Result> {
  const result = last.then(task).finally(() => {
    reading = undefined;
  });
  last = result.catch(() => {});
  return result;
}

const secrets = ['v2token', 'accessToken', 'refreshToken', 'tokenExpiration', 'session_id', 'session_key'];

let signOuts = 0;
/** Changes with every sign-out, so that a request can tell that its user has left. */
export const currentSession = () => signOuts;

/** Without a new refresh token the old one stays. */
export const saveAuthTokens = (
  v2token: string,
  accessToken: string,
  refreshToken: string | undefined,
  lifetime: number,
) => {
  // A token that expired at once would be refreshed at every request.
  const expiration = Date.now() + Math.max(lifetime, 60) * 1000;
  return inTurn(async () => {
    await setSecret('v2token', v2token);
    await setSecret('accessToken', accessToken);
    if (refreshToken) await setSecret('refreshToken', refreshToken);
    await setSecret('tokenExpiration', String(expiration));
  });
};

export const deleteAuthTokens = () => {
  signOuts += 1;
  return inTurn(async () => {
    for (const name of secrets) await removeSecret(name);
  });
};

export const saveSession = (sessionId = '', sessionKey = '') =>
  inTurn(async () => {
    await setSecret('session_id', sessionId);
    await setSecret('session_key', sessionKey);
  });

/** A locked phone can't read its secrets. They are there once the user has unlocked it. */
const isLockedPhone = (error: unknown) => /User interaction is not allowed/.test(String(error));

async function readAccessToken(): Promise<string | null> {
  const read = (key: string) =>
    getSecret(key).catch((error) => {
      if (isLockedPhone(error)) throw error;
      return null;
    });
  const [token, expiration] = await Promise.all([read('accessToken'), read('tokenExpiration')]);
  return token && expiration && Date.now() <= Number(expiration) ? token : null;
}

/**
 * The stored access token while it is valid, if it can be read. Requests that set out together read it together: Android
 * decrypts one secret after the other, and the page waits for all of them.
 */
export function validAccessToken(): Promise<string | null> {
  reading ??= readAccessToken().finally(() => {
    reading = undefined;
  });
  return reading;
}

export const storedRefreshToken = () => getSecret('refreshToken');
