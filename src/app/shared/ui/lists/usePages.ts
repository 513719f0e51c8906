import { useRef, useState } from 'react';

import type { ListProps } from './List';

/** What a list does with rows that come in pages. */
export function usePages<Row>({ pages, ...list }: ListProps<Row>) {
  const data = useSameRows(list.data);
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
 * The same array while its rows are the same. FlashList takes another one for new rows, measures them and tells of its
 * end again; and rows are often chosen anew at each drawing.
 */
function useSameRows<Rows extends readonly unknown[] | null | undefined>(rows: Rows): Rows {
  const [held, setHeld] = useState(rows);
  const isSame = rows?.length === held?.length && (rows ?? []).every((row, place) => row === held?.[place]);
  if (!isSame) setHeld(rows);
  return isSame ? held : rows;
}
