import { renderHook } from '@testing-library/react-native';
import { Dimensions, type GestureResponderEvent } from 'react-native';

import { useSwipe } from './useSwipe';

const width = 400;
beforeEach(() => Dimensions.set({ window: { width, height: 800, scale: 1, fontScale: 1 } }));

const touch = (pageX: number, pageY: number) =>
  ({ nativeEvent: { changedTouches: [{ pageX, pageY }] } }) as GestureResponderEvent;

test.each([
  ['a quarter of the width and more, to the left', 4, 200, -101, 90, 'left'],
  ['to the right', 4, 200, 101, -90, 'right'],
  ['just a quarter', 4, 200, 100, 0, undefined],
  ['further down than sideways', 4, 200, 110, 110, undefined],
  ['a sixth where that is enough', 6, 200, -70, 0, 'left'],
  ['the menu drawn from the edge', 4, 8, 250, 0, undefined],
])('%s', (_, threshold, from, x, y, expected) => {
  const swiped: string[] = [];
  const { result } = renderHook(() =>
    useSwipe({ onSwipeLeft: () => swiped.push('left'), onSwipeRight: () => swiped.push('right'), threshold }),
  );
  result.current.onTouchStart(touch(from, 300));
  result.current.onTouchEnd(touch(from + x, 300 + y));
  expect(swiped).toEqual(expected ? [expected] : []);
});
