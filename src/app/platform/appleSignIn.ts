import { addBreadcrumb } from './crashReporting';

/** Who signed in with Apple. Nobody, if the user left it or Apple doesn't vouch for him. */
export async function signInWithApple() {
  try {
    const apple = await import('expo-apple-authentication');
    const { EMAIL, FULL_NAME } = apple.AppleAuthenticationScope;
    const answer = await apple.signInAsync({ requestedScopes: [EMAIL, FULL_NAME] });
    const state = await apple.getCredentialStateAsync(answer.user);
    return state === apple.AppleAuthenticationCredentialState.AUTHORIZED ? answer : null;
  } catch (error) {
    addBreadcrumb('auth', 'Apple sign-in ended', { reason: String(error) });
    return null;
  }
}
