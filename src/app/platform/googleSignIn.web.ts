import { askForAccount } from './askForAccount';

/** A browser asks for an address, which the local service takes for a Google account. */
export async function askGoogle() {
  const email = askForAccount('Google');
  return email
    ? { user: { user: { email, givenName: null, familyName: null }, idToken: `google:${email}` } }
    : { reason: 'user cancelled the login flow' };
}

export const signInWithGoogle = async () => (await askGoogle()).user ?? null;
