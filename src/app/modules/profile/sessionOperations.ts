import type { SessionSummary } from '@/modules/workouts/types';
import { authedClient } from '@/platform/http';
import type { CurrentUser, Day } from '@/shared/types';
import { operationActions } from '@/store/operationActions';
import { serverOperation } from '@/store/serverOperation';

/** Of a date, and for whom. */
export type DaySummary = SessionSummary & { loadedFor: { userId: number; date: Day } };

export const fetchWorkoutSession = operationActions<DaySummary>('FETCH_WORKOUT_SESSION');

/** What was done on a date: a coach asks for an athlete, everybody else for himself. */
export const fetchSessionByDate = (currentUser: CurrentUser, userId: number, accountCode: number, date: Day) =>
  serverOperation({
    actions: fetchWorkoutSession,
    place: 'profile.latestSession',
    request: async () => {
      const user = currentUser.admin ? `/accounts/${accountCode}/users/${userId}` : `/me/accounts/${accountCode}`;
      const path = `${user}/workouts/${date}/summary`;
      const { data } = await authedClient.get<SessionSummary>(path, { params: { useAssignedDate: true } });
      return { ...data, loadedFor: { userId, date } };
    },
  });
