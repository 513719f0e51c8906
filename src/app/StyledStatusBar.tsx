import { StatusBar } from 'expo-status-bar';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { phone } from './platform/phone';
import { useTheme } from './shared/theme/Theme';

/** Light on black on Android; on iOS it follows dark mode. */
export function StyledStatusBar() {
  const { isDarkMode } = useTheme();
  const { top } = useSafeAreaInsets();
  if (phone === 'ios') return <StatusBar style={isDarkMode ? 'light' : 'dark'} />;
  return (
    <>
      <StatusBar style="light" />
      <View style={[styles.background, { height: top }]} />
    </>
  );
}

const styles = StyleSheet.create({
  background: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1, backgroundColor: 'black' },
});
