import { useEffect, useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { useSharedValue, withTiming } from 'react-native-reanimated';

const HOLD = 500;
const DRAIN = 300;
/** The progress that shows at the first touch. */
const FIRST = 0.13;
/** A finger that moves further (in points) swipes or scrolls, and presses nothing. */
const STILL = 10;

/**
 * A press that counts once it has lasted long enough. Time decides, not the animation, which is over at once where the
 * phone shows no motion.
 */
export function useHold(onDone: () => void, onHeld: (isHeld: boolean) => void) {
  const progress = useSharedValue(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const start = useRef({ pageX: 0, pageY: 0 });
  const end = (isDone: boolean) => {
    clearTimeout(timer.current);
    timer.current = undefined;
    progress.set(isDone ? 0 : withTiming(0, { duration: DRAIN }));
    onHeld(false);
  };
  const release = () => {
    if (timer.current) end(false);
  };
  useEffect(() => () => clearTimeout(timer.current), []);
  return {
    progress,
    touches: {
      onPressIn: ({ nativeEvent }: GestureResponderEvent) => {
        // Keys press without a place on the screen: see `holdKeys`.
        if (nativeEvent.pageX === undefined) return;
        start.current = nativeEvent;
        onHeld(true);
        progress.set(FIRST);
        progress.set(withTiming(1, { duration: HOLD }));
        timer.current = setTimeout(() => {
          onDone();
          end(true);
        }, HOLD);
      },
      onPressMove: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
        if (Math.hypot(pageX - start.current.pageX, pageY - start.current.pageY) > STILL) release();
      },
      onPressOut: release,
    },
  };
}
