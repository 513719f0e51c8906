import { useFonts } from 'expo-font';
import * as SplashScreen from 'expo-splash-screen';
import { useEffect, useSyncExternalStore } from 'react';
import { LogBox, Platform, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { authProvider } from '@/modules/auth';
import { setDeviceToken } from '@/modules/messaging';

import { watchConnectivity } from './platform/connectivity';
import { PhoneFrame } from './platform/PhoneFrame';
import { phone } from './platform/phone';
import { listenForDeviceToken } from './platform/push';
import { useIsAppInFront } from './platform/useIsAppInFront';
import { Root } from './Root';
import { useFlag } from './shared/flags/useFlag';
import { forgetLaunchLink } from './shared/navigation/launchLink';
import { lightColors } from './shared/theme/colors';
import { appFonts } from './shared/ui/fonts';
import { useAppDispatch, useAppSelector } from './store/hooks';
import { connectionChange, userReturned } from './store/sharedActions';
import { createAppStore } from './store/store';

// Warnings show in the terminal, not on the screen.
LogBox.ignoreAllLogs();

const { store, persistor } = createAppStore();
authProvider(store);

export const AppProvider = () => (
  <Provider store={store}>
    {/* Without them nothing is drawn until the phone has measured an empty page. */}
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <GestureHandlerRootView>
        <PhoneFrame>
          <App />
        </PhoneFrame>
      </GestureHandlerRootView>
    </SafeAreaProvider>
  </Provider>
);

/** Shows the app once the saved state is back. */
function App() {
  const dispatch = useAppDispatch();
  const isRestored = useSyncExternalStore(persistor.subscribe, persistor.isRestored);
  const [hasFonts, fontFailure] = useFonts({
    ...appFonts,
    'pelidor-icons': require('../../assets/fonts/pelidor-icons.ttf'),
  });

  useEffect(() => SplashScreen.hide(), []);
  // On an iPhone the first link would come a second time.
  useEffect(() => (phone === 'android' ? forgetLaunchLink : undefined), []);
  useEffect(() => listenForDeviceToken((token) => dispatch(setDeviceToken(token))), [dispatch]);

  if (!isRestored || !(hasFonts || fontFailure)) return <View style={styles.empty} />;
  return (
    <>
      <ConnectivityMonitor />
      <Root />
    </>
  );
}

const styles = StyleSheet.create({
  // The colour of the splash screen: otherwise phones flash white between that and the first page.
  empty: { backgroundColor: Platform.OS === 'web' ? undefined : lightColors.darkBlue, flex: 1 },
});

/**
 * Tells the store whether the service can be reached, and when the user is back. In offline mode all of the app counts as
 * offline.
 */
function ConnectivityMonitor() {
  const dispatch = useAppDispatch();
  const address = useFlag('ping-server-url');
  const isOfflineModeActive = useAppSelector((state) => state.shared.ui.isOfflineModeActive);
  useEffect(() => {
    if (!isOfflineModeActive) return watchConnectivity(address, (isOnline) => dispatch(connectionChange(isOnline)));
    dispatch(connectionChange(false));
  }, [address, dispatch, isOfflineModeActive]);
  const isInFront = useIsAppInFront();
  useEffect(() => {
    if (isInFront) dispatch(userReturned());
  }, [dispatch, isInFront]);
  return null;
}
