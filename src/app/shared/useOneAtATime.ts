import { useRef, useState } from 'react';

/**
 * For a button that starts something: while that runs, `run` ignores further presses, even one before the next drawing.
 */
export function useOneAtATime() {
  const isTaken = useRef(false);
  const [isRunning, setRunning] = useState(false);
  const run = async (task: () => Promise<unknown>) => {
    if (isTaken.current) return;
    isTaken.current = true;
    setRunning(true);
    try {
      await task();
    } finally {
      isTaken.current = false;
      setRunning(false);
    }
  };
  return { isRunning, run };
}
