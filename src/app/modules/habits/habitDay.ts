import { useUserToday } from '@/shared/time/useUserToday';
import type { Day } from '@/shared/types';
import { useAppSelector } from '@/store/hooks';

/** Whose habits, and of which day. Changes count for the day and person for whom the card was loaded. */
export type HabitDay = { accountCode: number; userId: number; day: Day };

/** The question that the habits of a day answer. */
export const questionOf = ({ accountCode, userId, day }: HabitDay) => `habits of ${userId} in ${accountCode} on ${day}`;

/** The habits' athlete: the one whom a coach has chosen, or the user himself. Without a day: today. */
export function useHabitDay(day?: Day): HabitDay {
  const today = useUserToday();
  const userId = useAppSelector(({ auth, shared }) => shared.data.sharedAthlete?.id ?? auth.data.currentUser.id ?? 0);
  const accountCode = useAppSelector(({ auth }) => auth.data.currentUser.accountCode ?? 0);
  return { accountCode, userId, day: day ?? today };
}
