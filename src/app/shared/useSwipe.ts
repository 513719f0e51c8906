import { useRef } from 'react';
import { type GestureResponderEvent, useWindowDimensions } from 'react-native';

import { useFrameSize } from '@/platform/frame';

/** The phone gives the touch itself, a browser a list. */
const touchOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.changedTouches?.[0] ?? nativeEvent;

/** A swipe from here to the right draws the menu. A browser shows its touches to the page, too. */
const MENU_EDGE = 32;

/** Tells a sideways swipe over a view, without taking its touches. It has to cross the width divided by `threshold`. */
export function useSwipe(onSwipeLeft?: () => void, onSwipeRight?: () => void, threshold = 4) {
  const { width } = useFrameSize();
  const left = (useWindowDimensions().width - width) / 2;
  const start = useRef({ pageX: 0, pageY: 0 });
  return {
    onTouchStart: (event: GestureResponderEvent) => {
      const { pageX, pageY } = touchOf(event);
      start.current = { pageX, pageY };
    },
    onTouchEnd: (event: GestureResponderEvent) => {
      const { pageX, pageY } = touchOf(event);
      const travel = pageX - start.current.pageX;
      const isSideways = Math.abs(travel) > Math.abs(pageY - start.current.pageY);
      if (!isSideways || Math.abs(travel) <= width / threshold) return;
      if (travel < 0) onSwipeLeft?.();
      else if (start.current.pageX > left + MENU_EDGE) onSwipeRight?.();
    },
  };
}
