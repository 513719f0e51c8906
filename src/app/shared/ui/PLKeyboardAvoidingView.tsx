import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Dimensions, Keyboard, type KeyboardEvent, View, type ViewProps } from 'react-native';

import { keyboardTop, onKeyboard } from '@/shared/onKeyboard';

type Props = Pick<ViewProps, 'style' | 'children'>;

/**
 * Moves its content clear of the keyboard, on Android too: an app that draws to the edges is not resized. React
 * Native's own view for this ignores where its parent stands on the screen, and stays too low under a header.
 */
export function PLKeyboardAvoidingView({ style, children }: Props) {
  const view = useRef<View>(null);
  const [covered, setCovered] = useState(0);
  const makeRoom = () => {
    const top = keyboardTop();
    // iPhones with reduced motion report 0 for a keyboard that goes.
    if (!top) return setCovered(0);
    view.current?.measureInWindow((_x, y, _width, height) => {
      // A view that is still sliding in from below will end there.
      const end = Math.min(y + height, Dimensions.get('screen').height);
      setCovered(Math.max(0, end - top));
    });
  };
  const follow = useEffectEvent((coming?: KeyboardEvent) => {
    if (coming) Keyboard.scheduleLayoutAnimation(coming);
    makeRoom();
  });
  useEffect(() => onKeyboard((coming) => follow(coming)), []);
  return (
    <View onLayout={makeRoom} ref={view} style={[style, covered > 0 && { paddingBottom: covered }]}>
      {children}
    </View>
  );
}
