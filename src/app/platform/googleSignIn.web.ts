import { askForAccount } from './askForAccount';

/** A browser asks for an address, which the local service takes for a Google account. */
export async function signInWithGoogle() {
  const email = askForAccount('Google');
  return email ? { user: { email, givenName: null, familyName: null }, idToken: `google:${email}` } : null;
}
