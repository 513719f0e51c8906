import type { AppleAuthenticationCredential } from 'expo-apple-authentication';

import { addBreadcrumb } from './crashReporting';
import { getSecret, setSecret } from './secrets';

type Person = Pick<AppleAuthenticationCredential, 'user' | 'email' | 'fullName'>;

/** Apple tells name and address at the first sign-in only. They are kept for a registration that comes later. */
async function withFirstAnswer({ user, email, fullName }: Person): Promise<Person> {
  const saved: Person | null = JSON.parse((await getSecret('applePerson')) ?? 'null');
  const known = saved?.user === user ? saved : null;
  const isNamed = fullName?.givenName || fullName?.familyName;
  const person = {
    user,
    email: email || known?.email || null,
    fullName: (isNamed ? fullName : known?.fullName) ?? null,
  };
  await setSecret('applePerson', JSON.stringify(person));
  return person;
}

/** The user who signed in with Apple. None if he cancelled, or if Apple doesn't confirm him. */
export async function signInWithApple() {
  try {
    const apple = await import('expo-apple-authentication');
    const { EMAIL, FULL_NAME } = apple.AppleAuthenticationScope;
    const answer = await apple.signInAsync({ requestedScopes: [EMAIL, FULL_NAME] });
    const person = await withFirstAnswer(answer);
    const state = await apple.getCredentialStateAsync(answer.user);
    return state === apple.AppleAuthenticationCredentialState.AUTHORIZED ? { ...answer, ...person } : null;
  } catch (error) {
    addBreadcrumb('auth', 'Apple sign-in ended', { reason: String(error) });
    return null;
  }
}
