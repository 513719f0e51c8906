import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type DimensionValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';

import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { themed, useTheme } from '@/shared/theme/Theme';
import { useIsLate } from '@/shared/useIsLate';

type Props = {
  children?: ReactNode;
  /** Nothing lies below it, so it takes up no room until it shows. */
  isPage?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Placeholders in the shape of what will come. What comes quickly shows none. */
export function Shimmer({ children, isPage = false, style }: Props) {
  const { isDarkMode } = useTheme();
  const isLate = useIsLate(BLINK);
  // Phones would go on moving it on a covered page, frame by frame.
  const isInFront = useIsInFront();
  const strength = isDarkMode ? 0.05 : 0.7;
  return (
    <Animated.View
      accessible
      aria-busy
      aria-label="Loading"
      role="progressbar"
      style={[styles.box, isInFront && appearing, style]}
    >
      {isPage && !isLate ? null : children}
      {isLate && isInFront ? (
        <Animated.View style={[StyleSheet.absoluteFill, styles.light, sweeping]}>
          <LinearGradient
            colors={['rgba(255, 255, 255, 0)', `rgba(255, 255, 255, ${strength})`, 'rgba(255, 255, 255, 0)']}
            end={{ x: 1, y: 0 }}
            start={{ x: 0, y: 0 }}
            style={StyleSheet.absoluteFill}
          />
        </Animated.View>
      ) : null}
    </Animated.View>
  );
}

type Size = { width: DimensionValue; height: number };

/** One placeholder: a line of text or, as wide as it is high, a round picture. */
export function ShimmerBar({ width, height }: Size) {
  const { bar } = useStyles();
  return <View style={[bar, { borderRadius: height / 2, height, width }]} />;
}

/** What comes within this time (ms) needs no placeholder: it would only flash. */
export const BLINK = 150;

// Plain CSS in browsers: it runs on while the answer is being read.
const appearing = {
  animationDelay: BLINK,
  animationDuration: 150,
  animationFillMode: 'backwards',
  animationName: { from: { opacity: 0 } },
} as const;
const sweeping = {
  animationDuration: 1400,
  animationIterationCount: 'infinite',
  animationName: { from: { transform: [{ translateX: '-100%' }] }, to: { transform: [{ translateX: '100%' }] } },
} as const;

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  light: { pointerEvents: 'none' },
});

const useStyles = themed(({ colors, isDarkMode }) => ({
  bar: { backgroundColor: isDarkMode ? 'rgba(255, 255, 255, 0.12)' : colors.panel },
}));
