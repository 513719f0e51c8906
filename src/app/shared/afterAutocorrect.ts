import { Keyboard, TextInput } from 'react-native';

import { phone } from '@/platform/phone';

import { endWord } from './onKeyboard';

/** By then an iPhone has corrected the last word. */
const CORRECTION = 100;

/**
 * Runs what sends or throws away a text. An iPhone corrects the last word only as its typing ends: sent before, it would go
 * with its typo, and then stand in its box again.
 */
export function afterAutocorrect(run: () => void, keepsKeyboard = false) {
  // Browsers don't tell.
  const input = TextInput.State.currentlyFocusedInput?.() ?? null;
  // While the keyboard goes, its last correction may still be on its way. One on a desk never shows.
  const isTyping = input !== null || Keyboard.isVisible();
  if (isTyping && !keepsKeyboard) Keyboard.dismiss();
  if (!isTyping || phone !== 'ios') return run();
  if (keepsKeyboard) endWord(input);
  setTimeout(run, CORRECTION);
}
