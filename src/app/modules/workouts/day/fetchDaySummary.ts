import { fetchSessionByDate } from '@/modules/profile';
import type { CurrentUser } from '@/shared/types';
import type { AppThunk, Outcome } from '@/store/serverOperation';

import { fetchDayBasedWorkoutSessionSummary } from '../programs/programOperations';
import type { UserDay } from './userDay';

/** What was done on a date, or on a day of a program. */
export const fetchDaySummary = (user: CurrentUser, day: UserDay): AppThunk<Promise<Outcome<unknown>>> =>
  day.dayBasedProgramId === undefined
    ? fetchSessionByDate(user, day.userId, user.accountCode, day.date)
    : fetchDayBasedWorkoutSessionSummary(user, day.userId, user.accountCode, day.dayBasedProgramId, day.dayNum);
