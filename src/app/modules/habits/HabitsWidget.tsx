import { StyleSheet, View } from 'react-native';

import { screenCode, useScreenCode } from '@/shared/navigation/LazyScreen';

const stack = screenCode(async () => (await import('./components/HabitStack')).HabitStack);

/** The habits on the dashboard, which come after its first screen. */
export function HabitsWidget() {
  const HabitStack = useScreenCode(stack);
  return <View style={styles.box}>{HabitStack ? <HabitStack /> : null}</View>;
}

const styles = StyleSheet.create({ box: { minHeight: 183 } });
