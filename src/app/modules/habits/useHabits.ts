import { useEffect, useState } from 'react';

import { useLoaded } from '@/shared/useLoaded';
import { useAppSelector } from '@/store/hooks';

import { type HabitDay, questionOf, withMarks } from './habitDay';
import { fetchHabitsForAccount } from './operations';
import type { Habit } from './types';

/** Time for the thumb to find the next card. */
const SETTLING = 1500;

const openFirst = (habits: readonly Habit[]) =>
  [...habits].sort((a, b) => Number(a.isComplete) - Number(b.isComplete)).map(({ id }) => id);

/** The habits of a day, the open ones first. They find their new places when no card is under the thumb any more. */
export function useHabits(habitDay: HabitDay) {
  const loaded = useLoaded(
    ({ habit }) => habit.data.habits,
    questionOf(habitDay),
    () => fetchHabitsForAccount(habitDay),
    { inOfflineMode: true },
  );
  const marks = useAppSelector(({ habit }) => habit.data.marks);
  const habits = loaded.data && withMarks(loaded.data, marks, habitDay);
  const [isHeld, setHeld] = useState(false);
  const wanted = habits && openFirst(habits).join();
  const [order, setOrder] = useState<string>();
  useEffect(() => {
    if (isHeld || wanted === order) return;
    const timer = setTimeout(() => setOrder(wanted), order === undefined ? 0 : SETTLING);
    return () => clearTimeout(timer);
  }, [isHeld, wanted, order]);

  const places = (order ?? wanted ?? '').split(',').map(Number);
  const placeOf = ({ id }: Habit) => (places.includes(id) ? places.indexOf(id) : places.length);
  return { ...loaded, data: habits && [...habits].sort((a, b) => placeOf(a) - placeOf(b)), setHeld };
}
