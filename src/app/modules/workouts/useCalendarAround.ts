import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import type { Day } from '@/shared/types';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useSettled } from '@/shared/useSettled';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

import { addDays } from './calendarDays';
import { actingUserId, asksForHidden } from './chosenDay';
import { useWorkoutCalendar } from './useWorkoutCalendar';

/** Keeps the four weeks around a day loaded: again when the screen comes to the front, once for many quick moves. */
export function useCalendarAround(centre: Day) {
  const { handleFetchWorkoutCalendar } = useWorkoutCalendar();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isFocused = useIsFocused();
  const { accountCode } = useCurrentUser();
  const userId = useAppSelector(actingUserId);
  const showsHidden = useAppSelector(asksForHidden);
  const settled = useSettled(centre);

  const load = useEffectEvent((day: Day) => void handleFetchWorkoutCalendar(addDays(day, -14), addDays(day, 14), true));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them makes another calendar
  useEffect(() => {
    if (isFocused && !offlineOrOfflineModeOn) load(settled);
  }, [isFocused, offlineOrOfflineModeOn, accountCode, userId, showsHidden, settled]);
}
