import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

const subscribe = (onChange: () => void) => {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription.remove();
};

/**
 * "unknown" is an app that has just started. "inactive" is also an iPhone whose user skips a song in the control
 * centre: he hasn't left, and nothing needs to load anew.
 */
const isInFront = () => AppState.currentState !== 'background';

/** Whether the app is in the foreground. */
export const useIsAppInFront = () => useSyncExternalStore(subscribe, isInFront);

/** The same, unless something of the phone's own lies over it. */
export const useIsAppActive = () =>
  useSyncExternalStore(subscribe, () => isInFront() && AppState.currentState !== 'inactive');

/** Resolves when the app is in the foreground. Phones also start it in the background, and while they are locked. */
export const untilInFront = () =>
  new Promise<void>((resolve) => {
    if (isInFront()) return resolve();
    const stop = subscribe(() => {
      if (!isInFront()) return;
      stop();
      resolve();
    });
  });
