import { Keyboard, type KeyboardEvent } from 'react-native';

import { phone } from '@/platform/phone';

// iPhones say so before the keyboard moves, so that the page can move with it.
const [COMES, GOES] =
  phone === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

/** Calls when the keyboard comes or changes its height (`coming`), and when it goes. Returns what ends that. */
export function onKeyboard(listener: (coming?: KeyboardEvent) => void): () => void {
  const subscriptions = [Keyboard.addListener(COMES, listener), Keyboard.addListener(GOES, () => listener())];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

let top: number | undefined;
onKeyboard((coming) => {
  top = coming?.endCoordinates?.screenY;
});

/** The keyboard's upper edge on the screen, if it shows. `Keyboard.isVisible` is still true while it goes. */
export const keyboardTop = () => top;
