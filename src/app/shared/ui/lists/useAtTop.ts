import type { FlashListProps } from '@shopify/flash-list';
import { useState } from 'react';

/** At its top a list shows new rows at once. Further down it keeps the rows that are being read in place. */
export function useAtTop(onScroll: FlashListProps<unknown>['onScroll']) {
  const [isAtTop, setAtTop] = useState(true);
  return {
    maintainVisibleContentPosition: { disabled: isAtTop },
    onScroll: ((event) => {
      setAtTop(event.nativeEvent.contentOffset.y <= 10);
      onScroll?.(event);
    }) as NonNullable<typeof onScroll>,
  };
}
