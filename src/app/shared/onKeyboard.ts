import { Keyboard, type KeyboardEvent, type TextInput } from 'react-native';

import { phone } from '@/platform/phone';

// iPhones say so before the keyboard moves, so that the page can move with it.
const [COMES, GOES] =
  phone === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

/** It is wanted again at once, and only seems to go. */
let isStaying = false;
/** Time (ms) for an iPhone to say so. */
const AT_ONCE = 100;

/** Calls when the keyboard comes or changes its height (`coming`), and when it goes. Returns what ends that. */
export function onKeyboard(listener: (coming?: KeyboardEvent) => void): () => void {
  const subscriptions = [
    Keyboard.addListener(COMES, listener),
    Keyboard.addListener(GOES, () => isStaying || listener()),
  ];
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

/** Lets an iPhone correct the last word while its writer types on. */
export function endWord(input: ReturnType<typeof TextInput.State.currentlyFocusedInput>) {
  if (!input) return;
  isStaying = true;
  setTimeout(() => {
    isStaying = false;
  }, AT_ONCE);
  input.blur();
  input.focus();
}
