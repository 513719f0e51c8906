import type { ViewStyle } from 'react-native';

const isInput = (target: EventTarget | null): target is HTMLInputElement =>
  target instanceof Element && target.matches('input, textarea');

/** Browsers don't report their keyboard. It counts as gone when the focus leaves the inputs. */
export function onKeyboardChange(listener: (isShown: boolean) => void): () => void {
  const handlers = {
    focusin: ({ target }: FocusEvent) => {
      if (!isInput(target)) return;
      listener(true);
      target.scrollIntoView({ behavior: 'smooth', block: 'nearest', inline: 'nearest' });
    },
    focusout: ({ target, relatedTarget }: FocusEvent) => {
      if (isInput(target) && !isInput(relatedTarget)) listener(false);
    },
  };
  const entries = Object.entries(handlers) as [string, EventListener][];
  for (const [name, handler] of entries) document.addEventListener(name, handler);
  return () => {
    for (const [name, handler] of entries) document.removeEventListener(name, handler);
  };
}

export const keepsKeyboard = { onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault() };

export const coversFooter = false;

export const roomAroundFocus = { scrollPaddingBottom: 220, scrollPaddingTop: 24 } as ViewStyle;

export const useFocusInView = () => ({});
