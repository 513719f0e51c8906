import { useState } from 'react';
import { Animated, Platform, type PressableProps, type ViewStyle } from 'react-native';

import { Pressable } from '@/shared/ui/Pressable';

type Props = Omit<PressableProps, 'onPressIn' | 'onPressOut' | 'style'> & { style?: ViewStyle };

/** A button that shrinks a little while it is pressed. */
export function ScaleTouchable({ children, style, ...pressable }: Props) {
  const [scale] = useState(() => new Animated.Value(1));
  const springTo = (toValue: number, tension: number) =>
    Animated.spring(scale, { toValue, friction: 5, tension, useNativeDriver: Platform.OS !== 'web' }).start();
  return (
    <Pressable {...pressable} onPressIn={() => springTo(0.85, 50)} onPressOut={() => springTo(1, 150)} style={style}>
      <Animated.View style={{ transform: [{ scale }] }}>{children as React.ReactNode}</Animated.View>
    </Pressable>
  );
}
