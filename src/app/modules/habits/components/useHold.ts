import { useEffect, useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { useSharedValue, withTiming } from 'react-native-reanimated';

const HOLD = 500;
const DRAIN = 300;
/** Shows at the first touch. */
const FIRST = 0.13;
/** A finger that moves further pulls, swipes or has changed its mind. */
const STILL = 10;

/**
 * A press that counts when it has lasted. The time decides, whatever the animation does: where the phone moves nothing,
 * that is over at once.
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
        // A press by a key, which has no place on the screen, is handled by `holdKeys`.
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
