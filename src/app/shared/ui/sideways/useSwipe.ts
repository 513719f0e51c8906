import { useRef } from 'react';
import { type GestureResponderEvent, useWindowDimensions } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { MENU_EDGE } from '@/shared/navigation/menuEdge';

import type { Swipes } from './SwipeArea';

/** For `SwipeArea` in browsers: reports sideways swipes over a view without taking its touches. */
export function useSwipe({ onSwipeLeft, onSwipeRight, threshold = 4 }: Swipes) {
  const { width } = useFrameSize();
  const left = (useWindowDimensions().width - width) / 2;
  const start = useRef({ pageX: 0, pageY: 0 });
  return {
    onTouchStart: ({ nativeEvent: { changedTouches } }: GestureResponderEvent) => {
      const { pageX, pageY } = changedTouches[0] ?? start.current;
      start.current = { pageX, pageY };
    },
    onTouchEnd: ({ nativeEvent: { changedTouches } }: GestureResponderEvent) => {
      const { pageX, pageY } = changedTouches[0] ?? start.current;
      const travel = pageX - start.current.pageX;
      const isSideways = Math.abs(travel) > Math.abs(pageY - start.current.pageY);
      if (!isSideways || Math.abs(travel) <= width / threshold) return;
      if (travel < 0) onSwipeLeft?.();
      // A swipe from further left draws the menu.
      else if (start.current.pageX > left + MENU_EDGE) onSwipeRight?.();
    },
  };
}
