import { useRef, useState } from 'react';

import { useWhenSent } from '@/shared/loading/useWhenSent';
import { useWhenShown } from '@/shared/loading/useWhenShown';
import { addDays } from '@/shared/time/calendarDays';
import type { Day } from '@/shared/types';
import { useSettled } from '@/shared/useSettled';
import { actingUserId } from '@/store/actingUser';
import { useAppSelector, useCurrentUser } from '@/store/hooks';
import { hasResultsToSend } from '@/store/network';

import { asksForHidden } from '../day/chosenDay';
import { useWorkoutCalendar } from './useWorkoutCalendar';

const BEFORE_NEXT_TRY = 10_000;

/**
 * Keeps the four weeks around a day loaded, with one load for many quick moves. Loads the shown date again when the
 * user comes back from another screen, once his results have been sent.
 */
export function useCalendarAround(centre: Day) {
  const { handleFetchWorkoutCalendar, handleRefreshWorkoutCalendarForDate } = useWorkoutCalendar();
  const { accountCode } = useCurrentUser();
  const userId = useAppSelector(actingUserId);
  const showsHidden = useAppSelector(asksForHidden);
  const date = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.activeWorkoutDate);
  const settled = useSettled(centre);
  const isUnderWay = useAppSelector(hasResultsToSend);
  const weeks = [accountCode, userId, showsHidden, settled].join();
  const loaded = useRef('');
  const [failures, setFailures] = useState(0);

  const load = async () => {
    if (loaded.current === weeks) {
      if (!isUnderWay) void handleRefreshWorkoutCalendarForDate(date);
      return;
    }
    loaded.current = '';
    const outcome = await handleFetchWorkoutCalendar(addDays(settled, -14), addDays(settled, 14), true);
    if (outcome.status === 'done') loaded.current = weeks;
    // Nothing else would load it while the page stays open.
    if (outcome.status === 'failed' && outcome.failure.isUnanswered)
      setTimeout(() => setFailures((before) => before + 1), BEFORE_NEXT_TRY);
  };
  useWhenShown(() => void load(), `${weeks} ${failures}`);
  useWhenSent(() => void load());
}
