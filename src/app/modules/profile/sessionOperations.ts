import type { SessionSummary } from '@/modules/workouts';
import { recordOf } from '@/platform/http';
import type { Day } from '@/shared/types';
import { loadFrom } from '@/store/loadFrom';
import { operationActions } from '@/store/operationActions';

export const fetchWorkoutSession = operationActions<SessionSummary>('FETCH_WORKOUT_SESSION');

/** Of what a user, named by the head of his paths, did on a date. */
export const sessionPath = (user: string, date: Day) => `${user}/workouts/${date}/summary?useAssignedDate=true`;

export const fetchSessionByDate = (path: string) => loadFrom(fetchWorkoutSession, path, { read: recordOf });
