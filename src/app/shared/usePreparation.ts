import { useEffect } from 'react';

/**
 * Loads code soon after the component has been drawn, so that what needs it opens at once, even if a browser has lost
 * its network. `load` must always be the same function.
 */
export function usePreparation(load: () => unknown) {
  useEffect(() => {
    const timer = setTimeout(load, 1000);
    return () => clearTimeout(timer);
  }, [load]);
}
