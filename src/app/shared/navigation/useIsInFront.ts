import { NavigationContext } from '@react-navigation/native';
import { useContext, useSyncExternalStore } from 'react';

/** Whether this page is not covered by another one. Always true outside of pages. */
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
