import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useState } from 'react';
import { Image, ScrollView } from 'react-native';

import { encode } from '@/platform/http';
import { settings } from '@/platform/settings';
import { useFailureAlert } from '@/shared/feedback/useFailureAlert';
import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { SheetTextInput } from '@/shared/ui/SheetTextInput';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { clearLoginError } from './actions';
import { submitLogin } from './operations';
import type { OAuthRefusal } from './types';

const Stack = createNativeStackNavigator();

/** What is there while nobody is signed in. */
export const LoginStack = () => (
  <Stack.Navigator screenOptions={{ headerShown: false }}>
    <Stack.Screen name="Welcome" component={SignInScreen} />
  </Stack.Navigator>
);

function SignInScreen() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { isLoginLoading, loginError } = useAppSelector((state) => state.auth.ui);
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');

  const refusal = loginError?.data as OAuthRefusal | undefined;
  useFailureAlert(loginError && (refusal?.error_description ?? 'Please try again.'), () => dispatch(clearLoginError()));

  const signIn = () =>
    dispatch(
      submitLogin(
        encode({
          client_id: settings.clientId,
          client_secret: settings.clientSecret,
          grant_type: 'password',
          password,
          scope: 'offline_access',
          username: email.trim(),
        }),
      ),
    );

  return (
    <ScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
      <Image source={require('../../../../assets/logo.png')} style={styles.logo} />
      <SheetTextInput
        aria-label="E-mail"
        placeholder="E-mail"
        value={email}
        onChangeText={setEmail}
        autoCapitalize="none"
        autoComplete="username"
        inputMode="email"
      />
      <SheetTextInput
        aria-label="Password"
        placeholder="Password"
        value={password}
        onChangeText={setPassword}
        autoComplete="current-password"
        secureTextEntry
        onSubmitEditing={signIn}
      />
      <Button label="Login" isLoading={isLoginLoading} isDisabled={!email || !password} onPress={signIn} />
    </ScrollView>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { flexGrow: 1, justifyContent: 'center', gap: 12, padding: 24, backgroundColor: colors.darkBlue },
  logo: { alignSelf: 'center', width: 200, height: 200, marginBottom: 24 },
}));
