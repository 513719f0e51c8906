import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { formatDay } from '@/shared/dates';
import type { Day } from '@/shared/types';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { addDays } from '../../calendarDays';
import { actingUserId, asksForHidden } from '../../chosenDay';
import { getWorkoutItemsForArray } from '../../dayOperations';
import { CardCarousel } from './CardCarousel';
import { useUserToday } from './useUserToday';
import { WorkoutCard } from './WorkoutCard';

/** Today's workout and those of the next three days. */
export function WorkoutCarousel() {
  const { accountCode } = useCurrentUser();
  const userId = useAppSelector(actingUserId);
  const showsHidden = useAppSelector(asksForHidden);
  return <Days key={`${accountCode} ${userId} ${showsHidden}`} />;
}

function Days() {
  const today = useUserToday();
  const days = [0, 1, 2, 3].map((count) => addDays(today, count));
  const hasEnded = useWorkouts(days);
  return (
    <CardCarousel
      data={days}
      keyExtractor={(date) => date}
      renderItem={({ item: date, index }) => (
        <WorkoutCard date={date} hasEnded={hasEnded[date]} {...names(date, index)} />
      )}
    />
  );
}

function names(date: Day, index: number) {
  const name = ['Today', 'Tomorrow'][index];
  const weekday = formatDay(date, 'dddd');
  return { title: `${name ?? weekday}'s Workout`, when: name ?? `on ${weekday}` };
}

/** Loads the days side by side, each time that the dashboard comes to the front. Tells whose loads have ended. */
function useWorkouts(days: Day[]) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const [hasEnded, setHasEnded] = useState<Record<Day, true>>({});
  const isDue = isFocused && !offlineOrOfflineModeOn;
  const [today] = days;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the others follow today
  useEffect(() => {
    if (!isDue) return;
    for (const date of days) {
      void dispatch(getWorkoutItemsForArray(date)).then(({ status }) => {
        // One that was replaced leaves the word to the next.
        if (status !== 'dropped') setHasEnded((ended) => ({ ...ended, [date]: true }));
      });
    }
  }, [dispatch, isDue, today]);
  return hasEnded;
}
