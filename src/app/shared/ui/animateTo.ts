import { Animated, Platform } from 'react-native';

/** Starts an animation from where the value stands, in place of any that still runs. */
export function animateTo(value: Animated.Value, toValue: number, duration: number, onEnd?: () => void) {
  // Browsers have no native driver, and react-native-web warns when it is asked for one.
  const animation = Animated.timing(value, { toValue, duration, useNativeDriver: Platform.OS !== 'web' });
  animation.start(({ finished }) => finished && onEnd?.());
}
