import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, type LayoutChangeEvent, type ScrollView, TextInput, type View } from 'react-native';

import { phone } from '@/platform/phone';

/** Calls when the keyboard comes, and when it has gone. */
export function onKeyboardChange(listener: (isShown: boolean) => void): () => void {
  const subscriptions = [
    Keyboard.addListener(phone === 'ios' ? 'keyboardWillShow' : 'keyboardDidShow', () => listener(true)),
    Keyboard.addListener('keyboardDidHide', () => {
      // Android's back button leaves the focus in the input, so that a new tap on it would go unnoticed.
      TextInput.State.currentlyFocusedInput()?.blur();
      listener(false);
    }),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

/** For what is above the keyboard: a press there leaves the focus in its input. */
export const keepsKeyboard = {};

/** Whether the keyboard covers the foot of the screen. */
export const coversFooter = true;

/** For a list of inputs: scrolls the focused one into view, clear of what covers the list. */
export const roomAroundFocus = {};

/**
 * The same for inputs in a row that scrolls sideways, where iPhones scroll only the row. `focused` changes with the
 * focus.
 */
export function useFocusInView(focused: unknown) {
  const list = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const [height, setHeight] = useState(0);
  const show = useEffectEvent(() => {
    const input = TextInput.State.currentlyFocusedInput();
    input?.measureInWindow((_x, y, _width, inputHeight) =>
      (list.current as unknown as View | null)?.measureInWindow((_left, top) => {
        if (!content.current || (y >= top && y + inputHeight <= top + height)) return;
        const scroll = (_: number, place: number) => list.current?.scrollTo({ y: place - (height - inputHeight) / 2 });
        input.measureLayout(content.current, scroll);
      }),
    );
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the focus has moved, or the keyboard has come
  useEffect(() => show(), [focused, height]);
  return {
    innerViewRef: content as RefObject<View>,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height),
    ref: list,
  };
}
