/*
 * Signs users in, either by trading a grant for tokens or by way of an organisation's sign-on.
 * Each type of grant comes down to a user id or undefined, and the token route turns that into
 * tokens or a refusal. For single sign-on, the lookup by email gives a provider id, the provider
 * route keeps a new token under a person's id and sends it along with the redirect, and the
 * sso_token grant trades it in.
 */
import { randomUUID } from 'node:crypto';

import type { OAuthRefusal, SsoLookup } from '@/modules/auth/types';

import { redirect } from '../answer';
import { expectBody, text } from '../body';
import type { Data } from '../data';
import { findByEmail } from '../people';
import { refuse } from '../refusal';
import { publicRoute } from '../router';

/** The user whom each type of grant signs in. */
const grants: Record<string, (body: unknown, data: Data) => number | undefined> = {
  password: (body, { people }) => {
    const { username, password } = expectBody(body, { username: text, password: text });
    const person = findByEmail(people, username);
    // An empty password fails before anything is compared, and an unknown name ends in undefined
    // just as a wrong password does.
    return password && person?.password === password ? person.id : undefined;
  },
  google: (body, { people }) => {
    const { tokenid } = expectBody(body, { tokenid: text });
    return people.find(({ google }) => google === tokenid)?.id;
  },
  apple: (body, { people }) => {
    const { code } = expectBody(body, { code: text });
    return people.find(({ apple }) => apple === code)?.id;
  },
  sso_token: (body, { signOnTokens }) => {
    const { token } = expectBody(body, { token: text });
    const userId = signOnTokens.get(token);
    // Removed as soon as it is read, so a second try with the same token finds nobody.
    signOnTokens.delete(token);
    return userId;
  },
  refresh_token: (body, { tokens }) => tokens.userOfRefresh(expectBody(body, { refresh_token: text }).refresh_token),
};

export const auth = [
  publicRoute('POST', '/oauth/token', ({ body, data }) => {
    // A type of grant that is not in the table gives undefined through `?.` and so ends in the
    // same 400.
    const userId = grants[expectBody(body, { grant_type: text }).grant_type]?.(body, data);
    if (userId !== undefined) return data.tokens.issue(userId);
    const refusal: OAuthRefusal = { error: 'invalid_grant', error_description: 'No account found.' };
    return refuse(400, refusal.error_description, refusal);
  }),

  publicRoute('GET', '/users/:email/sso', ({ params, data }): SsoLookup => {
    const person = findByEmail(data.people, params.email);
    const signOn = data.organisations.find(({ accountCode }) => accountCode === person?.accountCode)?.signOn;
    // An unknown address and a person without sign-on get the same empty object.
    return person?.hasSignOn && signOn ? { ssoId: signOn.ssoId, loginName: signOn.loginName } : {};
  }),

  // Where a real provider would ask for name and password, this one returns to the app at once.
  publicRoute('GET', '/login/sso/:provider', ({ params, query, data, service }) => {
    const organisation = data.organisations.find(({ signOn }) => signOn?.ssoId === params.provider);
    // Nobody types a name, so the first person of the organisation who has sign-on is the one
    // signed in.
    const person = data.people.find((one) => one.hasSignOn && one.accountCode === organisation?.accountCode);
    if (!person) return refuse(404, 'No such provider');
    const token = randomUUID();
    data.signOnTokens.set(token, person.id);
    const returnTo = query.get('returnTo');
    if (!returnTo) return redirect(`${service.scheme}://ssoLogin/${token}`);
    const address = new URL(returnTo);
    address.searchParams.append('token', token);
    return redirect(address.href);
  }),
];
