import { startTransition, useEffect, useState } from 'react';

/** False while a part is drawn for the first time. What can wait follows then, and gives way to every touch. */
export function useIsDrawn() {
  const [isDrawn, setDrawn] = useState(false);
  useEffect(() => startTransition(() => setDrawn(true)), []);
  return isDrawn;
}
