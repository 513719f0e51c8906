import { View, type ViewProps } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

import { useFrameSize } from '@/platform/frame';

import { InSwipeArea } from './InSwipeArea';

export type Swipes = {
  onSwipeLeft?: () => void;
  onSwipeRight?: () => void;
  /** A swipe has to cross the width divided by this. */
  threshold?: number;
};

/** Reports sideways swipes over its content, even over a list. */
export function SwipeArea({ onSwipeLeft, onSwipeRight, threshold = 4, children, ...view }: ViewProps & Swipes) {
  const { width } = useFrameSize();
  const pan = Gesture.Pan()
    .runOnJS(true)
    .withTestId('swipe')
    // Early, as Android's lists take over any touch that strays a little up or down.
    .activeOffsetX([-10, 10])
    .onEnd(({ translationX: x, translationY: y }) => {
      if (Math.abs(x) <= Math.max(Math.abs(y), width / threshold)) return;
      if (x < 0) onSwipeLeft?.();
      else onSwipeRight?.();
    });
  return (
    <GestureDetector gesture={pan}>
      <View {...view} collapsable={false}>
        <InSwipeArea value={true}>{children}</InSwipeArea>
      </View>
    </GestureDetector>
  );
}
