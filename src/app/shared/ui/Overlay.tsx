import { type ReactNode, useId, useLayoutEffect } from 'react';
import { Keyboard } from 'react-native';

import { keyboardTop } from '@/shared/onKeyboard';

import { sharedList } from '../sharedList';

type OverlayProps = {
  children: ReactNode;
  /**
   * Called by Android's back button, an iPhone's screen reader gesture and Escape in a browser. What lies below never
   * hears of them.
   */
  onBack?: () => void;
  /** Above every sheet and modal, whenever they open. */
  isOnTop?: boolean;
  /** Leaves the keyboard open, and stands clear of it. Others close it, as they would lie below. */
  keepsKeyboard?: boolean;
  /**
   * It is moving out: it takes no presses, and keeps what it drew last, as its owner may have nothing to show any more.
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
