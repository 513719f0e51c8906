import { addBreadcrumb } from './crashReporting';
import { phone } from './phone';
import { settings } from './settings';

/** Who signed in with Google, or why nobody did. */
export async function askGoogle() {
  const { android, ios } = settings.googleClientIds;
  const { GoogleSignin, statusCodes } = await import('@react-native-google-signin/google-signin');
  try {
    GoogleSignin.configure({
      hostedDomain: '',
      iosClientId: ios,
      offlineAccess: true,
      webClientId: phone === 'ios' ? ios : android,
    });
    await GoogleSignin.hasPlayServices();
    // Otherwise Android takes the last account without asking, though somebody else may have the phone now.
    await GoogleSignin.signOut();
    const { data } = await GoogleSignin.signIn();
    return data ? { user: data } : { reason: 'user cancelled the login flow' };
  } catch (error) {
    addBreadcrumb('auth', 'Google sign-in ended', { reason: String(error) });
    const reasons: Record<string, string> = {
      [statusCodes.SIGN_IN_CANCELLED]: 'user cancelled the login flow',
      [statusCodes.IN_PROGRESS]: 'operation is already in progress',
      [statusCodes.PLAY_SERVICES_NOT_AVAILABLE]: 'play services not available or outdated',
    };
    return { reason: reasons[(error as { code?: string }).code ?? ''] ?? 'an error occured, please try again' };
  }
}

/** The user who signed in with Google. None if he cancelled, or if this phone can't. */
export const signInWithGoogle = async () => (await askGoogle()).user ?? null;
