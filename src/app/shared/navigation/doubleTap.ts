import type { GestureResponderEvent } from 'react-native';

const DOUBLE = 400;
let lastTap = Number.NEGATIVE_INFINITY;

/** For what goes back: the second tap of a double one hits the page that came meanwhile, and is not for it. */
export const goesBack = (goBack: () => void) =>
  firstTap(() => {
    lastTap = Date.now();
    goBack();
  });

/** For what may stand in the same place on that page. A key or a screen reader presses without an event. */
export const firstTap = (act: () => void) => (event?: GestureResponderEvent) => {
  // The clock may have been set back.
  if (!event || Math.abs(Date.now() - lastTap) > DOUBLE) act();
};
