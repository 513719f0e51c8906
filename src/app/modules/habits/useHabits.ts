import { useEffect, useState } from 'react';

import { useLoaded } from '@/shared/useLoaded';
import { useAppSelector } from '@/store/hooks';

import { type HabitDay, marksKey, openFirst, questionOf, withMarks } from './habitDay';
import { fetchHabitsForAccount } from './operations';
import type { Habit } from './types';

/** Time for the thumb to find the next card. */
const SETTLING = 1500;

/** The habits of a day, the open ones first. They find their new places when no card is under the thumb any more. */
export function useHabits(habitDay: HabitDay) {
  const question = questionOf(habitDay);
  const loaded = useLoaded(
    ({ habit }) => habit.data.habits,
    question,
    () => fetchHabitsForAccount(habitDay),
    { inOfflineMode: true },
  );
  const marks = useAppSelector((state) => state.written[marksKey(state)]);
  const habits = loaded.data && withMarks(loaded.data, marks, habitDay);

  const [isHeld, setHeld] = useState(false);
  const [order, setOrder] = useState({ of: '', ids: '' });
  const isOrdered = order.of === question;
  const shown = habits && (isOrdered ? inOrder(habits, order.ids) : openFirst(habits));
  const wanted = shown && idsOf(openFirst(shown));
  useEffect(() => {
    if (isHeld || wanted === undefined || (isOrdered && wanted === order.ids)) return;
    const timer = setTimeout(() => setOrder({ of: question, ids: wanted }), isOrdered ? SETTLING : 0);
    return () => clearTimeout(timer);
  }, [isHeld, isOrdered, order.ids, question, wanted]);
  return { ...loaded, data: shown, setHeld };
}

const idsOf = (habits: readonly Habit[]) => habits.map(({ id }) => id).join();

/** New ones last. */
function inOrder(habits: readonly Habit[], ids: string) {
  const places = new Map(ids.split(',').map((id, place) => [Number(id), place]));
  const placeOf = ({ id }: Habit) => places.get(id) ?? places.size;
  return [...habits].sort((a, b) => placeOf(a) - placeOf(b));
}
