import { act, renderHook } from '@testing-library/react-native';
import { type NativeScrollEvent, type NativeSyntheticEvent, Platform } from 'react-native';

import { useLayout } from './useLayout';

test('the header title shows once the page has scrolled by more than 55', () => {
  // Only the script's own animations can be watched here.
  jest.replaceProperty(Platform, 'OS', 'web');
  const { result } = renderHook(useLayout);
  let opacity = 0;
  result.current.fadeAnim.addListener(({ value }) => {
    opacity = value;
  });
  const opacityAt = (y: number) => {
    const event = { nativeEvent: { contentOffset: { x: 0, y } } } as NativeSyntheticEvent<NativeScrollEvent>;
    act(() => result.current.handleHeaderScroll(event));
    act(() => jest.advanceTimersByTime(170));
    return opacity;
  };

  expect([0, 55, 55.5, 300, 0].map(opacityAt)).toEqual([0, 0, 1, 1, 0]);
});
