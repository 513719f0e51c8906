import { useEffect, useState } from 'react';

import { useLoaded } from '@/shared/loading/useLoaded';
import { useAppSelector } from '@/store/hooks';

import { type HabitDay, questionOf } from './habitDay';
import { marksKey, withMarks } from './marks';
import { fetchHabitsForAccount } from './operations';
import type { Habit } from './types';

/** Time (ms) for the thumb to find the next card. */
const SETTLING = 1500;

/**
 * The habits of a day, open ones first. They move to their new places once no card is under the thumb. Give the
 * component the day as its key.
 */
export function useHabits(habitDay: HabitDay) {
  const loaded = useLoaded(
    ({ habit }) => habit.data.habits,
    questionOf(habitDay),
    () => fetchHabitsForAccount(habitDay),
    { inOfflineMode: true },
  );
  const marks = useAppSelector((state) => state.drafts[marksKey(state)]);
  const habits = loaded.data && withMarks(loaded.data, marks, habitDay);

  const [isHeld, setHeld] = useState(false);
  const [order, setOrder] = useState<string>();
  const shown = habits && (order === undefined ? openFirst(habits) : inOrder(habits, order));
  const wanted = shown && idsOf(openFirst(shown));
  useEffect(() => {
    if (isHeld || wanted === order) return;
    const timer = setTimeout(() => setOrder(wanted), order === undefined ? 0 : SETTLING);
    return () => clearTimeout(timer);
  }, [isHeld, order, wanted]);
  return { ...loaded, data: shown, setHeld };
}

/** Habits done now go right behind the open ones, and habits undone behind the others. */
export const openFirst = (habits: readonly Habit[]): Habit[] =>
  [...habits].sort((a, b) => Number(a.isComplete) - Number(b.isComplete));

const idsOf = (habits: readonly Habit[]) => habits.map(({ id }) => id).join();

/** Keeps the order, with new habits last. */
function inOrder(habits: readonly Habit[], ids: string) {
  const places = new Map(ids.split(',').map((id, place) => [Number(id), place]));
  const placeOf = ({ id }: Habit) => places.get(id) ?? places.size;
  return [...habits].sort((a, b) => placeOf(a) - placeOf(b));
}
