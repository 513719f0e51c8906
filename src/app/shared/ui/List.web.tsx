import { FlashList } from '@shopify/flash-list';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ListProps } from './List';
import { PullToRefresh } from './PullToRefresh.web';
import { useAtTop } from './useAtTop';

/** In a browser a page that is not on top has no size, and the list would draw every row there. It waits for its size. */
export function List<Row>({ onRefresh, ...list }: ListProps<Row>) {
  const [hasSize, setHasSize] = useState(false);
  const atTop = useAtTop(list.onScroll);
  return (
    <PullToRefresh onRefresh={onRefresh}>
      <View onLayout={({ nativeEvent }) => nativeEvent.layout.height > 0 && setHasSize(true)} style={styles.box}>
        {hasSize ? <FlashList {...list} {...atTop} overrideProps={scroller} /> : null}
      </View>
    </PullToRefresh>
  );
}

const styles = StyleSheet.create({ box: { flex: 1 } });

// The browser's own pull would load the whole app again.
const scroller = { style: { overscrollBehaviorY: 'contain' } };
