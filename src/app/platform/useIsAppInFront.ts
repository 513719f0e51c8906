import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

const subscribe = (onChange: () => void) => {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription.remove();
};

/**
 * A phone that doesn't know yet has just opened the app. An iPhone also calls it inactive, for instance while its user
 * skips a song in the panel above it: he has not left then, and nothing needs to load anew.
 */
const isInFront = () => AppState.currentState !== 'background';

/** Whether the user has the app before him. */
export const useIsAppInFront = () => useSyncExternalStore(subscribe, isInFront);

/** Whether, besides, nothing of the phone's own lies over it. */
export const useIsAppActive = () =>
  useSyncExternalStore(subscribe, () => isInFront() && AppState.currentState !== 'inactive');

/** Resolves once he has. Phones also start the app behind others, and while they are locked. */
export const untilInFront = () =>
  new Promise<void>((resolve) => {
    if (isInFront()) return resolve();
    const stop = subscribe(() => {
      if (!isInFront()) return;
      stop();
      resolve();
    });
  });
