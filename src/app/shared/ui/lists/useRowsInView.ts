import { useState } from 'react';

/**
 * For FlashList: draws the rows in view first. Those around them, up to `ahead` points away, follow later, and hold up
 * no picture.
 */
export function useRowsInView(ahead: number, hasTallRows = false) {
  const [isShown, setShown] = useState(false);
  return {
    drawDistance: isShown ? ahead : 0,
    onLoad: () => setShown(true),
    // Rows per batch until the view is full. Each batch is measured before the next.
    overrideProps: { initialDrawBatchSize: hasTallRows ? 2 : 10 },
  };
}
