import type { Route } from '@react-navigation/native';
import { useEffect } from 'react';

import { navigationRef } from '@/shared/navigation/navigationRef';

const openPageKey = () => (navigationRef.getCurrentRoute() as Route<string> | undefined)?.key ?? '';

/** Tries for some frames, until the page shows again. */
function focusWhenShown(element: HTMLElement, framesLeft = 60) {
  if (element.checkVisibility()) element.focus({ preventScroll: true });
  else if (framesLeft) requestAnimationFrame(() => focusWhenShown(element, framesLeft - 1));
}

/** Restores a page's focus when the user comes back to it with the keyboard. Browsers don't. */
export function useKeptFocus() {
  useEffect(() => {
    const focused = new Map<string, HTMLElement>();
    let isByKeys = true;
    const note = ({ type, target }: Event) => {
      if (type === 'focusin') focused.set(openPageKey(), target as HTMLElement);
      else isByKeys = type === 'keydown';
    };
    const events = ['focusin', 'keydown', 'pointerdown'];
    for (const event of events) document.addEventListener(event, note, true);

    let page = openPageKey();
    const stop = navigationRef.addListener('state', () => {
      if (page === openPageKey()) return;
      page = openPageKey();
      const last = focused.get(page);
      if (isByKeys && last) focusWhenShown(last);
      // Forgets elements of removed pages, which would keep all of the page in memory.
      for (const [key, element] of focused) if (!element.isConnected) focused.delete(key);
    });
    return () => {
      stop();
      for (const event of events) document.removeEventListener(event, note, true);
    };
  }, []);
}
