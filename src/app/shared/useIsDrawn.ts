import { startTransition, useEffect, useState } from 'react';

/** False while a part is drawn for the first time. What can wait follows then, and gives way to every touch. */
export function useIsDrawn() {
  const [isDrawn, setDrawn] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => startTransition(() => setDrawn(true)));
    return () => clearTimeout(timer);
  }, []);
  return isDrawn;
}
