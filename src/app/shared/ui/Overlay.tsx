import { type ReactNode, useId, useLayoutEffect } from 'react';
import { Keyboard } from 'react-native';

import { keyboardTop } from '@/shared/onKeyboard';

import { sharedList } from '../sharedList';

type OverlayProps = {
  children: ReactNode;
  /** Android's back button, a gesture of an iPhone's screen reader and a browser's Escape come here, and never to what lies below. */
  onBack?: () => void;
  /** Above every sheet and modal, whenever they open. */
  isOnTop?: boolean;
  /** It stands clear of the keyboard. Others close it: they would lie below. */
  keepsKeyboard?: boolean;
  /**
   * It is moving out: it takes no presses, and keeps what it last drew, as its owner may have nothing to show any more.
   */
  isLeaving?: boolean;
};

export const overlays = sharedList<Omit<OverlayProps, 'keepsKeyboard'> & { id: string }>();

/**
 * Draws its children over the whole app, the last opened on top. They stand in the root's `OverlayHost`, not here:
 * what only this place provides (a route, a form) has to be handed to them.
 */
export function Overlay({ children, onBack, isOnTop, keepsKeyboard, isLeaving }: OverlayProps) {
  const id = useId();
  useLayoutEffect(() => {
    if (keyboardTop() && !keepsKeyboard) Keyboard.dismiss();
  }, [keepsKeyboard]);
  useLayoutEffect(() => {
    const overlay = { id, children, onBack, isOnTop, isLeaving: false };
    overlays.change((open) => {
      if (!open.some((other) => other.id === id)) return isLeaving ? open : [...open, overlay];
      return open.map((other) => (other.id !== id ? other : isLeaving ? { ...other, isLeaving } : overlay));
    });
  }, [id, children, onBack, isOnTop, isLeaving]);
  useLayoutEffect(() => () => overlays.change((open) => open.filter((other) => other.id !== id)), [id]);
  return null;
}
