import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

import { phone } from '@/platform/phone';

// An iPhone tells in good time, and what makes room moves with the keyboard.
const [COMES, GOES] =
  phone === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

export function useIsKeyboardShown() {
  const [isShown, setShown] = useState(Keyboard.isVisible);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener(COMES, () => setShown(true)),
      Keyboard.addListener(GOES, () => setShown(false)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return isShown;
}
