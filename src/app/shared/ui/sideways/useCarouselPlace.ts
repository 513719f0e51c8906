import { useEffectEvent, useImperativeHandle, useLayoutEffect, useRef } from 'react';

import { useFrameSize } from '@/platform/frame';

import type { CarouselProps } from './Carousel';

type Place = Pick<CarouselProps<unknown>, 'initialIndex' | 'itemWidth' | 'gap' | 'snap' | 'onIndexChange' | 'ref'>;

/** Where a carousel stands. `onIndexChange` reports the user's moves only, not `scrollToIndex`. */
export function useCarouselPlace(
  { initialIndex = 0, itemWidth, gap = 0, snap, onIndexChange, ref }: Place,
  scrollTo: (offset: number, isAnimated: boolean) => void,
) {
  const { width } = useFrameSize();
  const step = itemWidth + gap;
  const index = useRef(initialIndex);
  const isMovedByUser = useRef(false);

  const stay = useEffectEvent(() => {
    scrollTo(index.current * step, false);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: items of another width stand elsewhere
  useLayoutEffect(() => stay(), [step]);

  useImperativeHandle(ref, () => ({
    scrollToIndex(target, isAnimated = true) {
      // The user's finger still holds it.
      if (isMovedByUser.current && target === index.current) return;
      // On a long way the items between would show as a blank.
      const isNear = Math.abs(target - index.current) * step <= 2 * width;
      isMovedByUser.current = false;
      index.current = target;
      scrollTo(target * step, isAnimated && isNear);
    },
  }));

  return {
    step,
    handleTouch: () => {
      isMovedByUser.current = true;
    },
    handleScroll: (offset: number) => {
      if (!isMovedByUser.current) return;
      const reached = Math.max(0, snap ? Math.round(offset / step) : Math.floor((offset + 1) / step));
      if (reached === index.current) return;
      index.current = reached;
      onIndexChange?.(reached);
    },
  };
}
