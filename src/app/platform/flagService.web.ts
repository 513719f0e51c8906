import type { FlagService, FlagUser } from './flagService';

export type { FlagService, FlagUser };

/** The key of a browser is the client-side id of the environment. */
export async function startFlagService(key: string, user: FlagUser) {
  const { createClient } = await import('@launchdarkly/js-client-sdk');
  const client = createClient(key, user);
  const identified = client.start().then((result) => {
    if (result.status === 'failed') throw result.error;
  });
  return { client: client as FlagService, identified };
}
