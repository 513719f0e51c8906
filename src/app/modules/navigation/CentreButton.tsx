import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

import { useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';

import { ScaleTouchable } from './ScaleTouchable';

// The gradient runs at 125 degrees, from edge to edge of the circle.
const start = { x: 0.09, y: 0.21 };
const end = { x: 0.91, y: 0.79 };

/** The tab of the day's workouts, in the organisation's accent colour. */
export function CentreButton({ isFocused, onPress }: { isFocused: boolean; onPress: () => void }) {
  const { accent, onAccent } = useTheme().colors;
  const size = isFocused ? 55 : 50;
  return (
    <ScaleTouchable aria-label="Workouts" aria-selected={isFocused} onPress={onPress} role="tab" style={styles.button}>
      <LinearGradient
        // The last two digits are the opacity: 0.4 and 0.6.
        colors={[`${accent}${isFocused ? '66' : '99'}`, accent]}
        end={end}
        start={start}
        style={[styles.circle, { borderRadius: size / 2, height: size, width: size }]}
      >
        <GlyphIcon name="lift" size={isFocused ? 35 : 30} color={onAccent} />
      </LinearGradient>
    </ScaleTouchable>
  );
}

const styles = StyleSheet.create({
  // No wider, so that "Leaderboard" fits beside it on the smallest phones.
  button: { alignItems: 'center', height: '100%', justifyContent: 'center', width: 58 },
  circle: { alignItems: 'center', justifyContent: 'center' },
});
