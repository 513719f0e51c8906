import type { View } from 'react-native';

/** To show a focused input, browsers scroll even a view that hides its overflow, and leave it so. */
export function unscroll(view: View | null) {
  for (let box = view as unknown as HTMLElement | null; box; box = box.parentElement) {
    if (getComputedStyle(box).overflowY === 'hidden') box.scrollTop = 0;
  }
}
