import { NavigationContext } from '@react-navigation/native';
import { useContext, useSyncExternalStore } from 'react';

/** Whether no other page covers the one that this is on. What is on no page always is in front. */
export function useIsInFront() {
  const page = useContext(NavigationContext);
  const subscribe = (onChange: () => void) => {
    const stops = [page?.addListener('focus', onChange), page?.addListener('blur', onChange)];
    return () => {
      for (const stop of stops) stop?.();
    };
  };
  return useSyncExternalStore(subscribe, () => page?.isFocused() ?? true);
}
