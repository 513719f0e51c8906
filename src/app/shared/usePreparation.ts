import { useEffect } from 'react';

/**
 * Loads code soon after the component has been drawn: what needs it then opens at once, and in a browser that has lost its
 * network. Give a `load` that is always the same.
 */
export function usePreparation(load: () => unknown) {
  useEffect(() => {
    const timer = setTimeout(load, 1000);
    return () => clearTimeout(timer);
  }, [load]);
}
