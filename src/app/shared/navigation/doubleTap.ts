import type { GestureResponderEvent } from 'react-native';

import { overlays } from '@/shared/ui/Overlay';

import { shownPath } from './focusedPath';

/** The most that lies between two taps of a double one, in ms and in points. */
export const DOUBLE = 300;
const NEAR = 30;

/** The page that shows, and what lies over it. */
const shown = () => [...shownPath(), ...overlays.items().map(({ id }) => id)].join();

let last = { at: Number.NEGATIVE_INFINITY, x: 0, y: 0, on: '' };

/**
 * Ignores the second tap of a double one if the first has opened something: what is under the finger now was not meant.
 * Keys and screen readers press without a place.
 */
export const firstTap = (act: (event: GestureResponderEvent) => void) => (event: GestureResponderEvent) => {
  const { pageX: x, pageY: y } = event?.nativeEvent ?? {};
  if (x && y) {
    const tap = { at: Date.now(), x, y, on: shown() };
    // The clock may have been set back.
    const isSecond = Math.abs(tap.at - last.at) < DOUBLE && Math.hypot(x - last.x, y - last.y) < NEAR;
    if (isSecond && tap.on !== last.on) return;
    last = tap;
  }
  act(event);
};
