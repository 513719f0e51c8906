import { useEffect, useEffectEvent, useState } from 'react';

import { useIsReached } from '@/shared/loading/useIsReached';
import { useNextTry } from '@/shared/loading/useNextTry';
import { addDays } from '@/shared/time/calendarDays';
import { formatDay } from '@/shared/time/dates';
import { useUserToday } from '@/shared/time/useUserToday';
import type { Day } from '@/shared/types';
import { AfterFirstScreen } from '@/shared/ui/AfterFirstScreen';
import { actingUserId } from '@/store/actingUser';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { asksForHidden } from '../day/chosenDay';
import { getWorkoutItemsForArray } from '../day/dayOperations';
import { CardCarousel } from './CardCarousel';
import { LoadingCard } from './LoadingCard';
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
  const { hasFailed, load } = useWorkouts(days);
  return (
    <AfterFirstScreen placeholder={<LoadingCard />}>
      <CardCarousel
        data={days}
        keyExtractor={(date) => date}
        renderItem={({ item: date, index }) => (
          <WorkoutCard date={date} hasFailed={hasFailed[date]} onRetry={() => load(date)} {...names(date, index)} />
        )}
      />
    </AfterFirstScreen>
  );
}

function names(date: Day, index: number) {
  const name = ['Today', 'Tomorrow'][index];
  const weekday = formatDay(date, 'dddd');
  return { title: `${name ?? weekday}'s Workout`, when: name ?? `on ${weekday}` };
}

/** Loads the days side by side each time that the dashboard comes to the front. */
function useWorkouts(days: Day[]) {
  const dispatch = useAppDispatch();
  const isReached = useIsReached();
  const [hasFailed, setHasFailed] = useState<Record<Day, boolean>>({});
  const [today] = days;

  const load = async (date: Day, isNextTry = false) => {
    const tell = (isSo: boolean) =>
      setHasFailed((failed) => (isSo === Boolean(failed[date]) ? failed : { ...failed, [date]: isSo }));
    if (!isNextTry) tell(false);
    const { status } = await dispatch(getWorkoutItemsForArray(date));
    tell(status === 'failed');
  };
  const failed = days.filter((date) => hasFailed[date]);
  useNextTry(failed.length > 0, () => {
    for (const date of failed) void load(date, true);
  });
  const loadAll = useEffectEvent(() => {
    for (const date of days) void load(date);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the others follow today
  useEffect(() => {
    if (!isReached) return;
    // After the first drawing, which it would delay.
    const timer = setTimeout(loadAll);
    return () => clearTimeout(timer);
  }, [isReached, today]);
  return { hasFailed, load };
}
