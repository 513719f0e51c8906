import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import type { Ref } from 'react';

import { phone } from '@/platform/phone';
import type { Pages } from '@/shared/loading/useLoadedPages';

import { ListCell } from './ListCell';
import { useAtTop } from './useAtTop';
import { usePages } from './usePages';
import { useRefreshControl } from './useRefreshControl';
import { useRowsInView } from './useRowsInView';

export type ListProps<Row> = Omit<FlashListProps<Row>, 'onRefresh' | 'refreshControl' | 'refreshing'> & {
  ref?: Ref<FlashListRef<Row>>;
  /** What pulling down asks for. The spinner stays until it has ended. Not offered offline. */
  onRefresh?: () => Promise<unknown>;
  /** From `useLoadedPages`. */
  pages?: Pick<Pages, 'loadMore'> & Partial<Pages>;
  /** Set it if two or three rows fill the screen: fewer are drawn at a time then. */
  hasTallRows?: boolean;
};

/**
 * Without this Android moves all rows to other views whenever the user leaves the top. Not on iPhones: there the list
 * would follow a view of FlashList's that goes at the top, and jump to wherever that is used next.
 */
const keptViews = phone === 'android' && { maintainVisibleContentPosition: { minIndexForVisible: 0 } };

/**
 * A long list. Rows that come into view reuse the components of those that have left it: a row with state needs a `key`
 * of its own.
 */
export function List<Row>({ onRefresh, hasTallRows, ...props }: ListProps<Row>) {
  const list = usePages(props);
  const refreshControl = useRefreshControl(onRefresh);
  const atTop = useAtTop(list.onScroll);
  const rows = useRowsInView(250, hasTallRows);
  return (
    <FlashList
      CellRendererComponent={ListCell}
      keyboardShouldPersistTaps="handled"
      {...rows}
      {...list}
      {...atTop}
      overrideProps={{ ...rows.overrideProps, ...keptViews }}
      refreshControl={refreshControl}
    />
  );
}
