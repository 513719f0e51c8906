import { useLayoutEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';

import { animateTo } from '@/shared/ui/animateTo';
import { useAppSelector } from '@/store/hooks';

/** Slides a day in from the side where it lies. */
export function useDaySlide() {
  const date = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.activeWorkoutDate);
  const last = useRef(date);
  const [progress] = useState(() => new Animated.Value(0));
  useLayoutEffect(() => {
    if (date === last.current) return;
    progress.setValue(date > last.current ? 1 : -1);
    last.current = date;
    animateTo(progress, 0, 200);
  }, [date, progress]);
  return {
    opacity: progress.interpolate({ inputRange: [-1, 0, 1], outputRange: [0, 1, 0] }),
    transform: [{ translateX: progress.interpolate({ inputRange: [-1, 0, 1], outputRange: [-60, 0, 60] }) }],
  };
}
