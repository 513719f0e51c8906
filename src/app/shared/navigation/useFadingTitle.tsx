import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useRef, useState } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

import { animateTo } from '@/shared/ui/animateTo';
import { CustomTitle } from '@/shared/ui/CustomTitle';

const titleHeight = 55;

/** The header's title of a page, which shows once the page's own has scrolled away. Gives the page's `onScroll`. */
export function useFadingTitle(title: string) {
  const navigation = useNavigation();
  const [opacity] = useState(() => new Animated.Value(0));
  const isShown = useRef(false);
  useLayoutEffect(() => {
    navigation.setOptions({ headerTitle: () => <CustomTitle fadeAnim={opacity} title={title} /> });
  }, [navigation, opacity, title]);
  return ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const isGone = nativeEvent.contentOffset.y > titleHeight;
    // Phones scroll by every frame: the title would start anew with each, and show when the page rests.
    if (isGone !== isShown.current) animateTo(opacity, isGone ? 1 : 0, 150);
    isShown.current = isGone;
  };
}
