import type { GestureResponderEvent } from 'react-native';

import { focusedPath } from './focusedPath';
import { navigationRef } from './navigationRef';

const DOUBLE = 400;
const shownPage = () => (navigationRef.isReady() ? focusedPath(navigationRef.getRootState()).join() : '');
/** The last way back: when, and to which page. */
let last = { at: Number.NEGATIVE_INFINITY, to: '' };

/** For what goes back: the second tap of a double one hits the page that came meanwhile, and is not for it. */
export const goesBack = (goBack: () => void) =>
  firstTap(() => {
    goBack();
    last = { at: Date.now(), to: shownPage() };
  });

/** For what may stand in the same place on that page. A key or a screen reader presses without an event. */
export const firstTap = (act: () => void) => (event?: GestureResponderEvent) => {
  // The clock may have been set back.
  const isSecond = event && Math.abs(Date.now() - last.at) < DOUBLE && last.to === shownPage();
  if (!isSecond) act();
};
