import { Keyboard } from 'react-native';

import { phone } from '@/platform/phone';

/** By then an iPhone has corrected the last word. */
const CORRECTION = 100;

/**
 * Runs what sends or throws away a text. An iPhone corrects the last word only after the press that ends the text: sent at
 * once, it would go with its typo, and then stand in its box again.
 */
export function afterAutocorrect(run: () => void, keepsKeyboard = false) {
  // Also while the keyboard goes: its own "Send" key closes it before the app hears of the press.
  const isTyping = Keyboard.isVisible();
  if (isTyping && !keepsKeyboard) Keyboard.dismiss();
  if (isTyping && phone === 'ios') setTimeout(run, CORRECTION);
  else run();
}
