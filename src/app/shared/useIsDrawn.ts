import { startTransition, useEffect, useState } from 'react';

/**
 * False while a part is drawn for the first time: what follows then holds nothing up. It gives way to every touch, and in
 * a browser to all that moves. `isWanted`: the touch was for it, and it only takes a turn of its own.
 */
export function useIsDrawn(isWanted = false) {
  const [isDrawn, setDrawn] = useState(false);
  useEffect(() => {
    const draw = () => setDrawn(true);
    const timer = setTimeout(() => (isWanted ? draw() : startTransition(draw)));
    return () => clearTimeout(timer);
  }, [isWanted]);
  return isDrawn;
}
