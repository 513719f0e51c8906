/*
 * Moves its content up and down with the finger. On release it either slides back or flies off the
 * screen in the direction of the swipe, and `onGone` is called after that. The animated value
 * moves the view without redrawing the children.
 */
import { type ReactNode, useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, useWindowDimensions } from 'react-native';

import { animateTo } from '@/shared/ui/animateTo';

/** After a shorter swipe (in points) the picture moves back. */
const LEAST_WAY = 60;

/** Follows the finger up and down, and leaves when it is swiped. */
export function SwipeAway({ onGone, children }: { onGone: () => void; children: ReactNode }) {
  const { height } = useWindowDimensions();
  const [way] = useState(() => new Animated.Value(0));
  const start = useRef(0);
  // Measured on the page and not within the view, which itself moves with the finger.
  const wayOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.pageY - start.current;
  // A way of 20 returns to 0, while -150 goes up by the full height of the window. A gesture that
  // the system takes away counts as 0 and so returns.
  const end = (gone: number) => {
    if (Math.abs(gone) < LEAST_WAY) animateTo(way, 0, 150);
    else animateTo(way, Math.sign(gone) * height, 150, onGone);
  };
  return (
    <Animated.View
      onResponderGrant={({ nativeEvent }) => {
        start.current = nativeEvent.pageY;
      }}
      onResponderMove={(event) => way.setValue(wayOf(event))}
      onResponderRelease={(event) => end(wayOf(event))}
      onResponderTerminate={() => end(0)}
      onStartShouldSetResponder={() => true}
      testID="swiped"
      style={{ flex: 1, transform: [{ translateY: way }] }}
    >
      {children}
    </Animated.View>
  );
}
