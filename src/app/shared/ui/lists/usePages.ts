import { useRef, useState } from 'react';

import type { ListProps } from './List';

/** What a list does with rows that come in pages. */
export function usePages<Row>({ pages, ...list }: ListProps<Row>) {
  const data = useSameRows(list.data, pages?.canLoadMore);
  const isTouched = useRef(false);
  if (!pages) return { ...list, data };
  return {
    ...list,
    data,
    onEndReached: () => {
      pages.loadMore(isTouched.current);
      isTouched.current = false;
    },
    onScroll: ((event) => {
      pages.onScroll?.(event);
      list.onScroll?.(event);
    }) as ListProps<Row>['onScroll'],
    onTouchStart: () => {
      isTouched.current = true;
    },
  };
}

/**
 * The same array while its rows are the same: they are often chosen anew at each drawing, and FlashList would measure them
 * and report its end each time. It has to report it again once more can be loaded.
 */
function useSameRows<Rows extends readonly unknown[] | null | undefined>(rows: Rows, canLoadMore = false): Rows {
  const [held, setHeld] = useState({ rows, canLoadMore });
  const isSame =
    canLoadMore === held.canLoadMore &&
    rows?.length === held.rows?.length &&
    (rows ?? []).every((row, place) => row === held.rows?.[place]);
  if (!isSame) setHeld({ rows, canLoadMore });
  return isSame ? held.rows : rows;
}
