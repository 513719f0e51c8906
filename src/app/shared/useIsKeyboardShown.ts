import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

import { onKeyboard } from './onKeyboard';

export function useIsKeyboardShown() {
  const [isShown, setShown] = useState(Keyboard.isVisible);
  useEffect(() => onKeyboard((coming) => setShown(coming !== undefined)), []);
  return isShown;
}
