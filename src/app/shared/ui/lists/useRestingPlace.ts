import { useEffect } from 'react';
import { type Animated, DeviceEventEmitter } from 'react-native';

/**
 * For views that move with a scroller on the phone's own thread. React Native looks where they stand when a finger's
 * scroll has ended, not when the app has scrolled, and drops presses elsewhere: this lets it look after each scroll.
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
