import { type ReactElement, type Ref, use, useRef } from 'react';
import { FlatList, View } from 'react-native';
import { FlatList as GestureList } from 'react-native-gesture-handler';

import { useFrameSize } from '@/platform/frame';

import { InSwipeArea } from './InSwipeArea';
import { useCarouselPlace } from './useCarouselPlace';

export type CarouselHandle = { scrollToIndex: (index: number, isAnimated?: boolean) => void };

export type CarouselProps<Item> = {
  data: readonly Item[];
  renderItem: (info: { item: Item; index: number }) => ReactElement;
  keyExtractor: (item: Item, index: number) => string;
  /** The width of every item, so that any of them is found without drawing those before it. */
  itemWidth: number;
  gap?: number;
  /** Where the resting item stands. */
  align?: 'start' | 'center';
  /** Each swipe moves on by one item, and stops there. */
  snap?: boolean;
  initialIndex?: number;
  /** Called when the user has moved to another item: the nearest one, or without `snap` the first in view. */
  onIndexChange?: (index: number) => void;
  ref?: Ref<CarouselHandle>;
};

/** A row that scrolls sideways through any number of items. */
export function Carousel<Item>(props: CarouselProps<Item>) {
  const { data, renderItem, keyExtractor, itemWidth, gap = 0, align, snap, initialIndex } = props;
  const { width } = useFrameSize();
  const list = useRef<FlatList<Item>>(null);
  const { step, handleTouch, handleScroll } = useCarouselPlace(props, (offset, animated) =>
    list.current?.scrollToOffset({ offset, animated }),
  );
  const inset = align === 'center' ? (width - itemWidth) / 2 : 0;
  const inView = Math.ceil(width / step);
  // Android's own list would lose quick swipes to the swipe area around it.
  const List = (use(InSwipeArea) ? GestureList : FlatList) as typeof FlatList<Item>;

  return (
    <List
      contentContainerStyle={{ paddingLeft: inset, paddingRight: Math.max(0, inset - gap) }}
      data={data}
      decelerationRate={snap ? 'fast' : 'normal'}
      disableIntervalMomentum={snap}
      getItemLayout={(_, index) => ({ index, length: step, offset: index * step })}
      horizontal
      initialNumToRender={inView}
      initialScrollIndex={initialIndex}
      keyboardShouldPersistTaps="handled"
      keyExtractor={keyExtractor}
      maxToRenderPerBatch={inView}
      onScroll={({ nativeEvent }) => handleScroll(nativeEvent.contentOffset.x)}
      onScrollBeginDrag={handleTouch}
      ref={list}
      renderItem={(info) => <View style={{ marginRight: gap, width: itemWidth }}>{renderItem(info)}</View>}
      scrollEventThrottle={16}
      scrollsToTop={false}
      showsHorizontalScrollIndicator={false}
      snapToInterval={snap ? step : undefined}
      // In a column it neither shrinks nor grows.
      style={{ flexGrow: 0, flexShrink: 0 }}
      windowSize={5}
    />
  );
}
