import { Keyboard, TextInput } from 'react-native';

import { phone } from '@/platform/phone';

/** Tells when the keyboard comes and when it has gone. */
export function onKeyboardChange(listener: (isShown: boolean) => void): () => void {
  const subscriptions = [
    Keyboard.addListener(phone === 'ios' ? 'keyboardWillShow' : 'keyboardDidShow', () => listener(true)),
    Keyboard.addListener('keyboardDidHide', () => {
      // Android's back button leaves the focus where it was, and a tap there would not be told.
      TextInput.State.currentlyFocusedInput()?.blur();
      listener(false);
    }),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

/** For what lies above the keyboard: a press there leaves the focus in its input. */
export const keepsKeyboard = {};

/** Whether the keyboard lies over the foot of the screen. */
export const coversFooter = true;

/** For a list of inputs: the one that gets the focus scrolls into view, clear of what lies over the list. */
export const roomAroundFocus = {};

/** For `selectTextOnFocus` of a number: the next key replaces it. */
export const selectsOnFocus = true;
