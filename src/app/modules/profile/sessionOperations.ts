import { type Day, SessionSummary } from '@/shared/types';
import { loadFrom } from '@/store/loadFrom';
import { loadActions } from '@/store/operationActions';

export const fetchWorkoutSession = loadActions('FETCH_WORKOUT_SESSION', SessionSummary);

/** The path of a user's summary for a date. `user`: the start of his paths. */
export const sessionPath = (user: string, date: Day) => `${user}/workouts/${date}/summary?useAssignedDate=true`;

export const fetchSessionByDate = (path: string) => loadFrom(fetchWorkoutSession, path, { none: { hasData: false } });
