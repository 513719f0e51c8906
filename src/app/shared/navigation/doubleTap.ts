import type { GestureResponderEvent } from 'react-native';

import { focusedPath } from './focusedPath';
import { navigationRef } from './navigationRef';

const DOUBLE = 400;
const shownPage = () => (navigationRef.isReady() ? focusedPath(navigationRef.getRootState()).join() : '');
/** The last way back: when, and to which page. */
let last = { at: Number.NEGATIVE_INFINITY, to: '' };

/** For buttons that go back: the second tap of a double tap hits the page beneath, and would go back once more. */
export const goesBack = (goBack: () => void) =>
  firstTap(() => {
    goBack();
    last = { at: Date.now(), to: shownPage() };
  });

/** For buttons of the page beneath: ignores that second tap. Keys press without an event. */
export const firstTap = (act: () => void) => (event?: GestureResponderEvent) => {
  // The clock may have been set back.
  const isSecond = event && Math.abs(Date.now() - last.at) < DOUBLE && last.to === shownPage();
  if (!isSecond) act();
};
