import { Image, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { AppleSignInButton } from '@/platform/AppleSignInButton';
import { appleLogo } from '@/platform/appleLogo';
import { phone } from '@/platform/phone';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { GoogleButton } from '@/shared/ui/GoogleButton';
import { useOneAtATime } from '@/shared/useOneAtATime';
import { useAppDispatch } from '@/store/hooks';

import { connectAccount, disconnectAccount, type Provider } from '../linkedAccounts';
import { useMe } from '../useMe';
import { Section } from './Section';

/** The Google and Apple accounts with which the user can sign in. */
export function AccountLinks() {
  const styles = useStyles();
  const { colors, isDarkMode } = useTheme();
  const dispatch = useAppDispatch();
  const { userSettings } = useMe();
  const tasks = { google: useOneAtATime(), apple: useOneAtATime() };

  const connect = (provider: Provider) => void tasks[provider].run(() => dispatch(connectAccount(provider)));
  const disconnect = (provider: Provider) => (
    <Button
      isLoading={tasks[provider].isRunning}
      label="Disconnect"
      look="danger"
      onPress={() => void tasks[provider].run(() => dispatch(disconnectAccount(provider)))}
    />
  );
  return (
    <Section title="Single Sign On">
      <View style={styles.row}>
        <Image
          accessible
          aria-label="Google"
          source={require('../../../../../assets/googleLogo.png')}
          style={styles.logo}
        />
        <View style={styles.button}>
          {userSettings?.google ? (
            disconnect('google')
          ) : (
            <GoogleButton
              isLoading={tasks.google.isRunning}
              label="Sign in with Google"
              onPress={() => connect('google')}
            />
          )}
        </View>
      </View>
      {phone === 'ios' ? (
        <View style={styles.row}>
          <View accessible aria-label="Apple" role="img">
            <Svg height={36} viewBox="0 0 256 256" width={36}>
              <Path d={appleLogo} fill={colors.text} />
            </Svg>
          </View>
          <View style={styles.button}>
            {userSettings?.appleAuthEnabled ? (
              disconnect('apple')
            ) : (
              <AppleSignInButton isOnDark={isDarkMode} onPress={() => connect('apple')} type="SIGN_IN" />
            )}
          </View>
        </View>
      ) : null}
    </Section>
  );
}

const useStyles = themed(({ colors }) => ({
  row: {
    alignItems: 'center',
    borderBottomWidth: 0.5,
    borderColor: colors.border,
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: 70,
  },
  logo: { height: 32, marginHorizontal: 2, width: 32 },
  button: { width: 220 },
}));
