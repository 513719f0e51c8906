import { useEffect, useEffectEvent, useRef } from 'react';

import { addMonths } from '@/shared/time/calendarDays';
import type { Day } from '@/shared/types';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { actingUserId } from '@/store/actingUser';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setCalendarCurrentIndex } from './calendarActions';
import { calendarMonths, monthDays } from './calendarWindow';
import { useWorkoutCalendar } from './useWorkoutCalendar';

/** The month that shows. Pager, arrows and selectors all read and change it here. */
export function useCalendarPage() {
  const dispatch = useAppDispatch();
  const months = calendarMonths();
  const index = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.currentIndex);
  const showPage = (page: number) => {
    if (months[page]) dispatch(setCalendarCurrentIndex(page));
  };
  return { months, index, showPage };
}

/** Loads the days of a month's page, once the pager has come to rest. */
export function useMonthRecords(month: Day) {
  const { handleFetchWorkoutCalendar } = useWorkoutCalendar();
  const userId = useAppSelector(actingUserId);
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const load = useEffectEvent(() => {
    const middle = monthDays(month)[15] ?? month;
    void handleFetchWorkoutCalendar(addMonths(middle, -1), addMonths(middle, 1));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another athlete's days differ, and offline none come
  useEffect(() => {
    clearTimeout(timer.current);
    // Not cancelled when the page closes: the week strip shows these days, too.
    timer.current = setTimeout(() => load(), 300);
  }, [month, userId, offlineOrOfflineModeOn]);
}
