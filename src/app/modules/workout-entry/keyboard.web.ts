import type { ViewStyle } from 'react-native';

const isInput = (target: EventTarget | null): target is Element =>
  target instanceof Element && target.matches('input, textarea');

/** A browser tells nothing of its keyboard: it counts as gone when the focus leaves the inputs. */
export function onKeyboardChange(listener: (isShown: boolean) => void): () => void {
  const handleFocus = ({ target }: FocusEvent) => {
    if (!isInput(target)) return;
    listener(true);
    target.scrollIntoView({ behavior: 'smooth', block: 'nearest', inline: 'nearest' });
  };
  const handleBlur = ({ target, relatedTarget }: FocusEvent) =>
    isInput(target) && !isInput(relatedTarget) && listener(false);
  document.addEventListener('focusin', handleFocus);
  document.addEventListener('focusout', handleBlur);
  return () => {
    document.removeEventListener('focusin', handleFocus);
    document.removeEventListener('focusout', handleBlur);
  };
}

export const keepsKeyboard = { onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault() };

export const coversFooter = false;

export const roomAroundFocus = { scrollPaddingBottom: 220, scrollPaddingTop: 24 } as ViewStyle;
