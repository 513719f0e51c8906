import { useEffect, useState } from 'react';
import { Animated } from 'react-native';

import { animateTo } from './animateTo';

/** For what moves in and out: `progress` runs to 1 as it opens and back to 0 as it closes. Then it is gone. */
export function usePresence(isOpen: boolean) {
  const [progress] = useState(() => new Animated.Value(0));
  const [isPresent, setPresent] = useState(isOpen);
  if (isOpen && !isPresent) setPresent(true);
  useEffect(() => {
    animateTo(progress, isOpen ? 1 : 0, 200, () => setPresent(isOpen));
    return () => progress.stopAnimation();
  }, [isOpen, progress]);
  return { isPresent, progress };
}
