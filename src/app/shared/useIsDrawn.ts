import { startTransition, useEffect, useState } from 'react';

/**
 * False at first, and true once the component is on the screen: for heavy content that would delay its first drawing.
 * That is drawn as a transition, which any touch may interrupt. With `isWanted` it is drawn next, as the user has asked
 * for it.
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
