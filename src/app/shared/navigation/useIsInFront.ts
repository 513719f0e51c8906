import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useContext, useSyncExternalStore } from 'react';

/** Whether this page is not covered by another one. Always true outside of pages. */
export const useIsInFront = () => useHasFocus(useContext(NavigationContext));

/** Whether this page's stack is in front, whichever of its pages shows. */
export const useIsStackInFront = () => useHasFocus(useContext(NavigationContext)?.getParent());

function useHasFocus(page?: NavigationProp<ParamListBase>) {
  const subscribe = (onChange: () => void) => {
    const stops = [page?.addListener('focus', onChange), page?.addListener('blur', onChange)];
    return () => {
      for (const stop of stops) stop?.();
    };
  };
  return useSyncExternalStore(subscribe, () => page?.isFocused() ?? true);
}
