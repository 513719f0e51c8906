import { today } from '@/shared/time/dates';
import { useClock } from '@/shared/time/useClock';
import { actingUserId } from '@/store/actingUser';
import { useAppSelector, useSignedInUser } from '@/store/hooks';

import { dayPath, shownIssues } from './issues';

/** The day that shows: today, until the user turns to another. Past midnight, too, while he is writing. */
export function useActiveDate() {
  const now = useClock(today);
  return useAppSelector(({ bodyMap }) => bodyMap.data.activeDate ?? bodyMap.data.enteredOn) ?? now;
}

/** The reports of a day, of the athlete whom a coach has chosen or of the signed-in one. */
export function useReports(date: string) {
  const currentUser = useSignedInUser();
  const userId = useAppSelector(actingUserId);
  const subject = currentUser && userId !== undefined ? { currentUser, userId } : undefined;
  const path = subject && dayPath(subject, date);
  const issues = useAppSelector((state) => shownIssues(state, path));
  /** What the service has said of the day; undefined until it has. */
  const answer = useAppSelector(({ bodyMap }) => (path ? bodyMap.data.days[path] : undefined));
  return { subject, path, issues, answer };
}
