import { Animated, Platform } from 'react-native';

import { moving } from './motion';

/** Animates from where the value stands, in place of an animation that still runs. */
export function animateTo(value: Animated.Value, toValue: number, duration: number, onEnd?: () => void) {
  // Browsers have no native driver, and react-native-web warns when it is asked for one.
  const config = { toValue, duration: moving(duration), useNativeDriver: Platform.OS !== 'web' };
  Animated.timing(value, config).start(({ finished }) => finished && onEnd?.());
}
