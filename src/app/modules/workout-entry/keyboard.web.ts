import type { ViewStyle } from 'react-native';

const isInput = (target: EventTarget | null): target is HTMLInputElement =>
  target instanceof Element && target.matches('input, textarea');

/** In a browser `selectTextOnFocus` selects late, and the next key replaces what was typed by then. */
export const selectsOnFocus = false;
const selectNumber = (input: HTMLInputElement) => /decimal|numeric/.test(input.inputMode) && input.select();

/** A browser tells nothing of its keyboard: it counts as gone when the focus leaves the inputs. */
export function onKeyboardChange(listener: (isShown: boolean) => void): () => void {
  let focused: EventTarget | null = null;
  const handlers = {
    focusin: ({ target }: FocusEvent) => {
      if (!isInput(target)) return;
      focused = target;
      selectNumber(target);
      listener(true);
      target.scrollIntoView({ behavior: 'smooth', block: 'nearest', inline: 'nearest' });
    },
    // The press that gave the focus has also placed the cursor, which ends the selection.
    click: ({ target }: MouseEvent) => {
      if (isInput(target) && target === focused) selectNumber(target);
      focused = null;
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
