import { useEffect } from 'react';
import { type Animated, DeviceEventEmitter } from 'react-native';

/**
 * For views that move with a scroller on the phone's own thread. React Native asks for their place after a finger's
 * scroll, but not after the app's, and then drops presses: this makes it ask after every scroll.
 */
export function useRestingPlace(scrolled: Animated.Value) {
  useEffect(() => {
    let rest: ReturnType<typeof setTimeout>;
    const listener = scrolled.addListener(() => {
      clearTimeout(rest);
      rest = setTimeout(() => DeviceEventEmitter.emit('onUserDrivenAnimationEnded'), 100);
    });
    return () => {
      clearTimeout(rest);
      scrolled.removeListener(listener);
    };
  }, [scrolled]);
}
