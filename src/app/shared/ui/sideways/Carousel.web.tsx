import { useRef, useState } from 'react';

import { useFrameSize } from '@/platform/frame';

import type { CarouselProps } from './Carousel';
import { useCarouselPlace } from './useCarouselPlace';

/**
 * Browsers snap by themselves, also for a wheel or the arrow keys, which lists made for phones don't use. They snap
 * only to what exists: every item has its place, and those near the view are drawn.
 */
export function Carousel<Item>(props: CarouselProps<Item>) {
  const { data, renderItem, keyExtractor, itemWidth, gap = 0, align = 'start', snap, initialIndex = 0 } = props;
  const { width } = useFrameSize();
  const box = useRef<HTMLDivElement>(null);
  const { step, handleTouch, handleScroll } = useCarouselPlace(props, (left, isAnimated) =>
    box.current?.scrollTo({ left, behavior: isAnimated ? 'smooth' : 'instant' }),
  );
  const [first, setFirst] = useState(initialIndex);
  const inView = Math.ceil(width / step);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only watches who scrolls
    <div
      onKeyDown={handleTouch}
      onPointerDown={handleTouch}
      onScroll={({ currentTarget: { scrollLeft } }) => {
        setFirst(Math.floor(scrollLeft / step));
        handleScroll(scrollLeft);
      }}
      onWheel={handleTouch}
      ref={box}
      style={{
        display: 'flex',
        flexShrink: 0,
        gap,
        overflowX: 'auto',
        overflowY: 'hidden',
        overscrollBehaviorX: 'contain',
        paddingInline: align === 'center' ? `calc(50% - ${itemWidth / 2}px)` : undefined,
        scrollbarWidth: 'none',
        scrollSnapType: snap ? 'x mandatory' : undefined,
      }}
    >
      {data.map((item, index) => (
        <div
          key={keyExtractor(item, index)}
          style={{
            display: 'flex',
            flexDirection: 'column',
            flexShrink: 0,
            scrollSnapAlign: align,
            scrollSnapStop: 'always',
            width: itemWidth,
          }}
        >
          {index >= first - inView && index <= first + 2 * inView ? renderItem({ item, index }) : null}
        </div>
      ))}
    </div>
  );
}
