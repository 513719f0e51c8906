import type { View } from 'react-native';

/** To show an input that gets the focus, a browser scrolls even what hides its overflow, and leaves it so. */
export function unscroll(view: View | null) {
  for (let box = view as unknown as HTMLElement | null; box; box = box.parentElement) {
    if (getComputedStyle(box).overflowY === 'hidden') box.scrollTop = 0;
  }
}
