import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useRef, useState } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

import { animateTo } from '@/shared/ui/animateTo';
import { CustomTitle } from '@/shared/ui/CustomTitle';

const titleHeight = 55;

/** A title in the header that shows once the page's own has scrolled away. Returns the page's `onScroll`. */
export function useFadingTitle(title: string) {
  const navigation = useNavigation();
  const [opacity] = useState(() => new Animated.Value(0));
  const isShown = useRef(false);
  useLayoutEffect(() => {
    navigation.setOptions({ headerTitle: () => <CustomTitle fadeAnim={opacity} title={title} /> });
  }, [navigation, opacity, title]);
  return ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const isGone = nativeEvent.contentOffset.y > titleHeight;
    // Not at every scroll event: the animation would begin anew with each.
    if (isGone !== isShown.current) animateTo(opacity, isGone ? 1 : 0, 150);
    isShown.current = isGone;
  };
}
