import { useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';

const STILL = 12;

/** For a Pressable that swipes cross: a finger that has moved sideways doesn't press it. */
export function useTap(onTap: () => void) {
  const start = useRef(0);
  return {
    onPressIn: (event?: GestureResponderEvent) => {
      start.current = event?.nativeEvent.pageX ?? 0;
    },
    onPress: (event?: GestureResponderEvent) => {
      // Keys and screen readers press without a place.
      const isSwipe = Math.abs((event?.nativeEvent.pageX || start.current) - start.current) > STILL;
      if (!isSwipe) onTap();
    },
  };
}
