import { FlashList } from '@shopify/flash-list';
import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import type { ListProps } from './List';
import { ListCell } from './ListCell';
import { PullToRefresh } from './PullToRefresh.web';
import { useAtTop } from './useAtTop';
import { usePages } from './usePages';
import { useRowsInView } from './useRowsInView';

/** Covered pages have no size in browsers, and the list would draw every row there. So it waits for its size. */
export function List<Row>({ onRefresh, hasTallRows, ...props }: ListProps<Row>) {
  const list = usePages(props);
  const [hasSize, setHasSize] = useState(false);
  const atTop = useAtTop(list.onScroll);
  const rows = useRowsInView(500, hasTallRows);
  return (
    <PullToRefresh onRefresh={onRefresh}>
      <View
        onLayout={({ nativeEvent }) => nativeEvent.layout.height > 0 && setHasSize(true)}
        // Most lists have their size before `onLayout` reports it.
        ref={(view) => {
          if (view && view.getBoundingClientRect().height > 0) setHasSize(true);
        }}
        style={styles.box}
      >
        {hasSize ? (
          <FlashList
            CellRendererComponent={ListCell}
            keyboardShouldPersistTaps="handled"
            {...rows}
            {...list}
            {...atTop}
            overrideProps={{ ...rows.overrideProps, style: styles.scroller }}
          />
        ) : null}
      </View>
    </PullToRefresh>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1 },
  // Otherwise pulling down reloads the whole app.
  scroller: { overscrollBehaviorY: 'contain' } as ViewStyle,
});
