import { useEffect, useState } from 'react';

/** Whether a part has stood here for so long. What comes before that has to wait for no placeholder to be drawn. */
export function useIsLate(ms: number) {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), ms);
    return () => clearTimeout(timer);
  }, [ms]);
  return isLate;
}
