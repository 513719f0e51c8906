import { today } from '@/shared/time/dates';
import { useClock } from '@/shared/time/useClock';
import { actingUserId } from '@/store/actingUser';
import { useAppSelector, useSignedInUser } from '@/store/hooks';

import { dayPath, shownIssues } from './issues';

/** The day that shows: today, until the user turns to another. While he is writing, it stays past midnight. */
export function useActiveDate() {
  const now = useClock(today);
  return useAppSelector(({ bodyMap }) => bodyMap.data.activeDate ?? bodyMap.data.enteredOn) ?? now;
}

/** The reports of a day, for the signed-in athlete or the one whom a coach has chosen. */
export function useReports(date: string) {
  const currentUser = useSignedInUser();
  const userId = useAppSelector(actingUserId);
  const subject = currentUser && userId !== undefined ? { currentUser, userId } : undefined;
  const path = subject && dayPath(subject, date);
  const issues = useAppSelector((state) => shownIssues(state, path));
  /** The service's answer for the day. Undefined until it has come. */
  const answer = useAppSelector(({ bodyMap }) => (path ? bodyMap.data.days[path] : undefined));
  return { subject, path, issues, answer };
}
