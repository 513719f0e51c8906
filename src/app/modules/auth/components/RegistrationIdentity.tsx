import { useEffect } from 'react';
import { View } from 'react-native';

import { AppleSignInButton } from '@/platform/AppleSignInButton';
import { phone } from '@/platform/phone';
import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { Card } from '@/shared/ui/Card';
import { GoogleButton } from '@/shared/ui/GoogleButton';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setRegisteringWithSSO } from '../actions';
import { connectApple, connectGoogle, disconnectIdentity } from '../connectedIdentity';
import type { RegistrationRequest } from '../types';

/** How the person will sign in from now on: with another provider's account, or with a password. */
export function RegistrationIdentity({ method }: { method: RegistrationRequest['authenticationMethod'] }) {
  const dispatch = useAppDispatch();
  const { currentUser, reFetchGoogleUser, reFetchAppleUser } = useAppSelector((state) => state.auth.data);

  useEffect(() => {
    if (reFetchGoogleUser) void dispatch(connectGoogle());
  }, [dispatch, reFetchGoogleUser]);
  useEffect(() => {
    if (reFetchAppleUser) void dispatch(connectApple());
  }, [dispatch, reFetchAppleUser]);

  const disconnect = () => dispatch(disconnectIdentity());
  switch (method) {
    case 'GOOGLE':
      return <Connected name="Google Sign On" onDisconnect={disconnect} provider="Google" />;
    case 'APPLE':
      return <Connected name="Apple Sign On" onDisconnect={disconnect} provider="Apple" />;
    case 'SSO': {
      const name = currentUser.ssoName || 'SSO';
      return <Connected name={name} onDisconnect={() => dispatch(setRegisteringWithSSO(false))} provider={name} />;
    }
    case 'PASSWORD':
      return <Providers />;
  }
}

type ConnectedProps = { name: string; provider: string; onDisconnect: () => void };

function Connected({ name, provider, onDisconnect }: ConnectedProps) {
  const styles = useStyles();
  return (
    <Card>
      <View style={styles.card}>
        <Text size="large" fontWeight="700">
          {`Connected with ${name}`}
        </Text>
        <Text>
          {`You will be able to sign in with your ${provider} account. We just need a few additional details to complete your registration.`}
        </Text>
        <Button label="Disconnect" look="plain" onPress={onDisconnect} />
      </View>
    </Card>
  );
}

function Providers() {
  const dispatch = useAppDispatch();
  return (
    <>
      <GoogleButton label="Sign up with Google" onPress={() => void dispatch(connectGoogle())} />
      {phone === 'ios' ? <AppleSignInButton onPress={() => void dispatch(connectApple())} type="SIGN_UP" /> : null}
      <Text textAlign="center">Or</Text>
    </>
  );
}

const useStyles = themed(() => ({ card: { gap: 8, padding: 16, paddingBottom: 4 } }));
