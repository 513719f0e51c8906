import { useSyncExternalStore } from 'react';

function everyMinute(check: () => void) {
  const timer = setInterval(check, 60_000);
  return () => clearInterval(timer);
}

/** Follows a text or number that changes with the clock, each minute: `useClock(today)`. */
export const useClock = <Value extends string | number>(read: () => Value): Value =>
  useSyncExternalStore(everyMinute, read);
