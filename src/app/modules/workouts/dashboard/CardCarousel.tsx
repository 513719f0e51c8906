import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { Carousel } from '@/shared/ui/sideways/Carousel';

/** The width of a card, as a share of the window's. */
export const CARD_WIDTH = 0.85;
/** Room for the cards' shadow, which the scrolling row would cut off. The next part of the page lies over it. */
const SHADOW = 56;

type Props<Item> = {
  data: readonly Item[];
  renderItem: (info: { item: Item; index: number }) => ReactElement;
  keyExtractor: (item: Item) => string;
};

/** Cards side by side, with the next one in sight. */
export function CardCarousel<Item>({ renderItem, ...rest }: Props<Item>) {
  const { width } = useFrameSize();
  return (
    <View style={styles.row}>
      <Carousel
        {...rest}
        align="center"
        gap={12}
        itemWidth={Math.round(CARD_WIDTH * width)}
        renderItem={(info) => <View style={styles.item}>{renderItem(info)}</View>}
        snap
      />
    </View>
  );
}

const styles = StyleSheet.create({ row: { marginBottom: -SHADOW }, item: { paddingBottom: SHADOW } });
