import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { Linking } from 'react-native';

import { LazyScreen } from '@/shared/navigation/LazyScreen';
import { takeLaunchLink } from '@/shared/navigation/launchLink';
import { linkToken } from '@/shared/navigation/linkPath';
import { useAppDispatch } from '@/store/hooks';

import { setActiveBottomSheet } from './actions';
import { loginScreens } from './loginScreens';
import { validateToken } from './registration';
import { WelcomeScreen } from './screens/WelcomeScreen';

const Stack = createNativeStackNavigator();

const LoginRoute = () => <LazyScreen code={loginScreens.login} />;
const EasyJoinRoute = () => <LazyScreen code={loginScreens.easyJoin} />;

/** What shows while nobody is signed in, or the user has yet to register. */
export function LoginStack() {
  useResetLinks();
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Welcome" component={WelcomeScreen} />
      <Stack.Screen name="Login" component={LoginRoute} />
      <Stack.Screen name="EasyJoin" component={EasyJoinRoute} />
    </Stack.Navigator>
  );
}

/** Only links for a new password count here. If another one launched the app, it waits for the sign-in. */
function useResetLinks() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    const open = (link: string) => {
      const token = linkToken(link, 'reset-password');
      if (token === undefined) return;
      void dispatch(validateToken({ token }));
      dispatch(setActiveBottomSheet('resetPassword'));
    };
    void takeLaunchLink((link) => linkToken(link, 'reset-password') !== undefined).then((link) => link && open(link));
    const subscription = Linking.addEventListener('url', ({ url }) => open(url));
    return () => subscription.remove();
  }, [dispatch]);
}
