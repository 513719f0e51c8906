import { addMonths } from '@/shared/time/calendarDays';
import type { Day } from '@/shared/types';
import { useSettled } from '@/shared/useSettled';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setCalendarCurrentIndex } from './calendarActions';
import { calendarMonths, monthDays } from './calendarWindow';
import { useCalendarDays } from './useCalendarDays';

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
  const settled = useSettled(month, 300);
  const middle = monthDays(settled)[15] ?? settled;
  return useCalendarDays(addMonths(middle, -1), addMonths(middle, 1));
}
