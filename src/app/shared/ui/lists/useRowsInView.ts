import { useState } from 'react';

/**
 * For FlashList: the rows in view come first. Those around them, up to `ahead` points away, are for whoever scrolls on,
 * and hold up no picture.
 */
export function useRowsInView(ahead: number, hasTallRows = false) {
  const [isShown, setShown] = useState(false);
  return {
    drawDistance: isShown ? ahead : 0,
    onLoad: () => setShown(true),
    // How many rows are drawn at a time until the view is full. Each batch is measured before the next.
    overrideProps: { initialDrawBatchSize: hasTallRows ? 2 : 10 },
  };
}
