import { useSyncExternalStore } from 'react';

import { keyboardTop, onKeyboard } from './onKeyboard';

const isShown = () => Boolean(keyboardTop());

export const useIsKeyboardShown = () => useSyncExternalStore(onKeyboard, isShown);
