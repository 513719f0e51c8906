import { NavigationContext } from '@react-navigation/native';
import { type RefObject, use, useEffect, useRef } from 'react';
import { AccessibilityInfo, type HostInstance, Platform, TextInput, type View } from 'react-native';

import { shownPath } from '@/shared/navigation/focusedPath';

/** By then (ms) the movement of what opens or closes is over. */
const MOVED = 500;
/** The menu slows down towards its end, and is silent until then. */
const MENU_MOVED = 1600;

let pressed: HostInstance | null | undefined;

/** Notes what was pressed last: it has the screen reader's focus. */
export const notePressed = (view: HostInstance | null | undefined) => {
  pressed = view;
};

/** Moves a phone's screen reader to a view, unless the user is about to type. Browsers move their focus themselves. */
function readFrom(find: () => HostInstance | null | undefined, delay = MOVED) {
  if (Platform.OS === 'web') return;
  const timer = setTimeout(() => {
    const view = find();
    if (view && !TextInput.State.currentlyFocusedInput()) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
  }, delay);
  return () => clearTimeout(timer);
}

/** For what opens over a page: a phone's screen reader would stay on the covered page, which is silent. */
export function useReadOnOpening() {
  const view = useRef<View>(null);
  useEffect(() => readFrom(() => view.current), []);
  return view;
}

/**
 * For a layer that something may cover: when it shows again, a phone's screen reader returns to the button that was
 * pressed before. It starts anew where another page has come meanwhile, and in the menu.
 */
export function useReadAgain(layer: RefObject<View | null>, isCovered: boolean, isMenu: boolean) {
  const page = use(NavigationContext);
  const before = useRef<{ button: typeof pressed; path: string }>(undefined);
  useEffect(() => {
    if (isCovered) {
      before.current = { button: pressed, path: shownPath().join() };
      return;
    }
    const { button, path } = before.current ?? {};
    // What opens over the pages moves the reader itself. A page that the menu opens for the first time doesn't.
    if (!before.current && !page) return;
    if (isMenu) return readFrom(() => layer.current, MENU_MOVED);
    return readFrom(() => {
      // Covered pages have a layer of their own each.
      if (page && !page.isFocused()) return;
      return path === shownPath().join() ? button : layer.current;
    });
  }, [isCovered, isMenu, layer, page]);
}
