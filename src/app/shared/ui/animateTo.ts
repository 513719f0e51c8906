import { AccessibilityInfo, Animated, Platform } from 'react-native';

let isCalm = false;
const noteMotion = (isReduced: boolean) => {
  isCalm = isReduced;
};
void AccessibilityInfo.isReduceMotionEnabled().then(noteMotion);
AccessibilityInfo.addEventListener('reduceMotionChanged', noteMotion);

/**
 * Starts an animation from where the value stands, in place of any that still runs. For users who want no motion it is
 * over at once.
 */
export function animateTo(value: Animated.Value, toValue: number, duration: number, onEnd?: () => void) {
  // Browsers have no native driver, and react-native-web warns when it is asked for one.
  const config = { toValue, duration: isCalm ? 0 : duration, useNativeDriver: Platform.OS !== 'web' };
  Animated.timing(value, config).start(({ finished }) => finished && onEnd?.());
}
