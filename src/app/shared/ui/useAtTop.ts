import type { FlashListProps } from '@shopify/flash-list';
import { useState } from 'react';

/** Rows that come first show at once while a list stands at its top. Further down, what is being read stays in place. */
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
