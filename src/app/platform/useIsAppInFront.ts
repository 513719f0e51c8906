import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

const subscribe = (onChange: () => void) => {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription.remove();
};

/** A phone that doesn't know yet has just opened the app. */
const isInFront = () => !/inactive|background/.test(AppState.currentState);

/** Whether the user has the app before him. */
export const useIsAppInFront = () => useSyncExternalStore(subscribe, isInFront);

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
