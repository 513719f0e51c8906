import { useState } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

import { animateTo } from './animateTo';

const titleHeight = 55;

/** Fades a stack's header title in once the page's own large title has scrolled away. */
export function useLayout() {
  const [fadeAnim] = useState(() => new Animated.Value(0));
  const handleHeaderScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    animateTo(fadeAnim, nativeEvent.contentOffset.y > titleHeight ? 1 : 0, 150);
  return { fadeAnim, handleHeaderScroll };
}
