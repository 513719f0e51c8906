import { useEffect, useState } from 'react';

/** True once the component has been there for so long (ms): for placeholders, say. */
export function useIsLate(ms: number) {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), ms);
    return () => clearTimeout(timer);
  }, [ms]);
  return isLate;
}
