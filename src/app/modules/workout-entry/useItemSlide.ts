import { useEffect, useState } from 'react';
import { Animated } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { animateTo } from '@/shared/ui/animateTo';
import { useAppSelector } from '@/store/hooks';

import type { OpenItem } from './openItem';

const SLIDE = 300;

type Panes = { open: OpenItem; leaving?: OpenItem; progress: Animated.Value };

/** The open item and, while it slides in, the one that it replaces. */
export function useItemSlide(openItem: OpenItem) {
  const { width } = useFrameSize();
  const direction = useAppSelector(({ workouts }) => workouts.data.animationDirection);
  const [panes, setPanes] = useState<Panes>(() => ({ open: openItem, progress: new Animated.Value(1) }));
  const { open, leaving, progress } = panes;
  if (open.id !== openItem.id) setPanes({ open: openItem, leaving: open, progress: new Animated.Value(0) });
  else if (open !== openItem) setPanes({ ...panes, open: openItem });

  useEffect(() => {
    animateTo(progress, 1, SLIDE, () => setPanes((now) => ({ ...now, leaving: undefined })));
  }, [progress]);

  const side = direction === 'left' ? -width : width;
  const slide = (outputRange: number[]) => ({
    transform: [{ translateX: progress.interpolate({ inputRange: [0, 1], outputRange }) }],
  });
  return { leaving, slidesIn: slide([side, 0]), slidesOut: slide([0, -side]) };
}
