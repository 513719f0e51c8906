import { AppleSignInButton } from '@/platform/AppleSignInButton';
import { signInWithApple } from '@/platform/appleSignIn';
import { signInWithGoogle } from '@/platform/googleSignIn';
import { encode } from '@/platform/http';
import { phone } from '@/platform/phone';
import { Button } from '@/shared/ui/Button';
import { GoogleButton } from '@/shared/ui/GoogleButton';
import { Text } from '@/shared/ui/Text';
import { useAppSelector } from '@/store/hooks';

import { client, googleGrant } from '../client';
import { useLogin } from '../useLogin';

/** Sign-in with the account of another provider. */
export function SignInProviders() {
  const { handleSetGoogleUser, handleGoogleLogin, handleSetAppleUser, handleAppleLogin } = useLogin();
  const { isGoogleLoginLoading, isAppleLoginLoading, isUserLoading } = useAppSelector((state) => state.auth.ui);

  const handleGoogleLoginPress = async () => {
    const user = await signInWithGoogle();
    if (!user) return;
    handleSetGoogleUser(user);
    void handleGoogleLogin(googleGrant(user.idToken));
  };

  const handleAppleLoginPress = async () => {
    const user = await signInWithApple();
    if (!user) return;
    handleSetAppleUser(user);
    void handleAppleLogin(
      encode({ ...client, code: user.authorizationCode ?? '', grant_type: 'apple', scope: 'offline_access' }),
    );
  };

  return (
    <>
      <Text textAlign="center">Or</Text>
      <GoogleButton
        isLoading={isGoogleLoginLoading || isUserLoading}
        label="Sign in with Google"
        onPress={handleGoogleLoginPress}
      />
      {phone === 'ios' && !isAppleLoginLoading ? (
        <AppleSignInButton onPress={handleAppleLoginPress} type="SIGN_IN" />
      ) : null}
      {/* Apple's own button can't show a spinner. */}
      {isAppleLoginLoading ? <Button isLoading label="Sign in with Apple" onPress={handleAppleLoginPress} /> : null}
    </>
  );
}
