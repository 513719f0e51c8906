import { Keyboard, type KeyboardEvent } from 'react-native';

import { phone } from '@/platform/phone';

// An iPhone tells in good time, and what makes room moves with the keyboard.
const [COMES, GOES] =
  phone === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

/** Tells how the keyboard comes or changes its height, and when it goes. Answers how to stop that. */
export function onKeyboard(listener: (coming?: KeyboardEvent) => void): () => void {
  const subscriptions = [Keyboard.addListener(COMES, listener), Keyboard.addListener(GOES, () => listener())];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}
