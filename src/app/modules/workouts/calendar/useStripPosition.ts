import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';

import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { addDays, differenceInCalendarDays } from '@/shared/time/calendarDays';
import { today } from '@/shared/time/dates';
import type { Day } from '@/shared/types';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setActiveWorkoutDate } from './calendarActions';
import { weekStrip } from './calendarWindow';

/** Browsers' own scrolling takes less than this (ms). */
const SCROLLING = 800;

/**
 * The position of the week strip. `index`, like `firstInView`, is the first day in view, except at first: then it is
 * today, in the middle. A date that is chosen elsewhere becomes the first in view. One that is pressed here stays where
 * it is.
 */
export function useStripPosition(dayWidth: number) {
  const dispatch = useAppDispatch();
  const isInFront = useIsInFront();
  const date = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.activeWorkoutDate);
  const [strip] = useState(() => weekStrip());
  const inStrip = (place: number) => Math.min(Math.max(place, 0), strip.count - 1);
  const placeOf = (day: Day) => inStrip(differenceInCalendarDays(day, strip.first));

  const [index, setIndex] = useState(() => placeOf(date));
  const [start] = useState(() => (date === today() ? index - 3 : index));
  const [firstInView, setFirstInView] = useState(start);
  const first = useRef(start);
  const followed = useRef(date);
  const scroller = useRef<ScrollView>(null);
  const scrollsItselfUntil = useRef(0);

  const arriveAt = (place: number) => {
    setIndex(place);
    setFirstInView(place);
  };
  const moveTo = (place: number, animated: boolean) => {
    scrollsItselfUntil.current = Date.now() + SCROLLING;
    arriveAt(place);
    scroller.current?.scrollTo({ animated, x: place * dayWidth });
  };

  // Also at first, as browsers ignore `contentOffset`.
  const stay = () => {
    scrollsItselfUntil.current = Date.now() + SCROLLING;
    scroller.current?.scrollTo({ animated: false, x: first.current * dayWidth });
  };
  const stayAt = useEffectEvent(stay);
  // biome-ignore lint/correctness/useExhaustiveDependencies: days of another width stand elsewhere
  useLayoutEffect(() => stayAt(), [dayWidth]);

  const follow = useEffectEvent((day: Day) => {
    if (day === followed.current) return;
    followed.current = day;
    const place = placeOf(day);
    // Scrolls to a near day, and jumps to a far one.
    if (place !== index) moveTo(place, Math.abs(place - first.current) <= 7);
  });
  useEffect(() => {
    if (isInFront) follow(date);
  }, [isInFront, date]);

  return {
    count: strip.count,
    dayAt: (place: number) => addDays(strip.first, inStrip(place)),
    index,
    firstInView,
    /** Moves by a number of days. */
    step: (by: number) => {
      if (index + by === inStrip(index + by)) moveTo(index + by, true);
    },
    choose: (day: Day) => {
      followed.current = day;
      dispatch(setActiveWorkoutDate(day));
    },
    scrolling: {
      contentOffset: { x: start * dayWidth, y: 0 },
      // Browsers can't scroll a covered page, which has no size yet.
      onLayout: stay,
      onScroll: ({ nativeEvent }: { nativeEvent: { contentOffset: { x: number } } }) => {
        first.current = nativeEvent.contentOffset.x / dayWidth;
        // Rounding may end the scroll just before a day.
        if (Date.now() > scrollsItselfUntil.current) arriveAt(Math.floor(first.current + 0.05));
      },
      onTouchStart: () => {
        scrollsItselfUntil.current = 0;
      },
      ref: scroller,
    },
  };
}
