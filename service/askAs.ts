import type { TokenResponse } from '@/modules/auth/types';

import type { Service } from '.';

export type Ask = Awaited<ReturnType<typeof askAs>>;

/** For tests: signs in one of the demo people, by the part before the "@", and returns what sends his requests. */
export async function askAs(service: Service, name: string) {
  const signIn = { grant_type: 'password', username: `${name}@example.test`, password: 'training1' };
  const grant = await fetch(`${service.url}oauth/token`, { method: 'POST', body: new URLSearchParams(signIn) });
  const { access_token } = (await grant.json()) as TokenResponse;

  return async <T>(method: string, path: string, body?: unknown) => {
    const response = await fetch(service.url + path, {
      method,
      headers: { authorization: `Bearer ${access_token}`, 'content-type': 'application/json' },
      body: JSON.stringify(body),
    });
    const text = await response.text();
    return {
      status: response.status,
      message: response.headers.get('message'),
      // Without a body it is an empty list.
      body: JSON.parse(text || '[]') as T,
    };
  };
}
