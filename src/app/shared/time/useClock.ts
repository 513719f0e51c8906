import { useSyncExternalStore } from 'react';

function everyMinute(check: () => void) {
  const timer = setInterval(check, 60_000);
  return () => clearInterval(timer);
}

/** A text or number that follows the clock from minute to minute: `useClock(today)`. */
export const useClock = <Value extends string | number>(read: () => Value): Value =>
  useSyncExternalStore(everyMinute, read);
