import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

const subscribe = (onChange: () => void) => {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription.remove();
};

/** Whether the user has the app before him. A phone that doesn't know yet has just opened it. */
export const useIsAppInFront = () =>
  useSyncExternalStore(subscribe, () => !/inactive|background/.test(AppState.currentState));
