import { StatusBar } from 'expo-status-bar';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { phone } from './platform/phone';
import { useTheme } from './shared/theme/Theme';
import { useAppSelector } from './store/hooks';

/** Light on black on Android, above sheets and modals too. On iOS it suits the page below. */
export function StyledStatusBar() {
  const { isDarkMode } = useTheme();
  const { top } = useSafeAreaInsets();
  const isOverPicture = useAppSelector(
    ({ shared, workouts }) =>
      shared.data.currentNavigation.name === 'WorkoutEntry' &&
      Boolean(workouts.data.currentWorkoutItem?.exercise?.media?.length),
  );
  if (phone === 'ios') return <StatusBar style={isDarkMode || isOverPicture ? 'light' : 'dark'} />;
  return (
    <>
      <StatusBar style="light" />
      <View style={[styles.background, { height: top }]} />
    </>
  );
}

const styles = StyleSheet.create({
  background: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: 'black', pointerEvents: 'none' },
});
