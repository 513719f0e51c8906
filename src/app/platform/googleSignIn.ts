import { addBreadcrumb } from './crashReporting';
import { phone } from './phone';
import { settings } from './settings';

/** Who signed in with Google. Nobody, if the user left it or this phone can't. */
export async function signInWithGoogle() {
  const { android, ios } = settings.googleClientIds;
  try {
    const { GoogleSignin } = await import('@react-native-google-signin/google-signin');
    GoogleSignin.configure({
      hostedDomain: '',
      iosClientId: ios,
      offlineAccess: true,
      webClientId: phone === 'ios' ? ios : android,
    });
    await GoogleSignin.hasPlayServices();
    return (await GoogleSignin.signIn()).data;
  } catch (error) {
    addBreadcrumb('auth', 'Google sign-in ended', { reason: String(error) });
    return null;
  }
}
