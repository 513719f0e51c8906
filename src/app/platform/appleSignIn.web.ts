import { askForAccount } from './askForAccount';

/** A browser asks for an address, which the local service takes for an Apple account. */
export async function signInWithApple() {
  const email = askForAccount('Apple');
  return email ? { user: email, email, fullName: null, authorizationCode: `apple:${email}` } : null;
}
