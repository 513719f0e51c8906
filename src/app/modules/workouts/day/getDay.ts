import { authedClient, readAnswer } from '@/platform/http';
import { keepSame } from '@/store/keepSame';
import type { RootState } from '@/store/rootReducer';
import { type Member, userPath } from '@/store/userPath';

import { programPath } from '../programs/programPaths';
import { WorkoutDay } from '../types';
import { shownDay } from './chosenDay';
import type { UserDay } from './userDay';

export const dayPath = (currentUser: Member, day: UserDay) =>
  day.dayBasedProgramId === undefined
    ? `${userPath(currentUser, day.userId)}/workouts/${day.date}`
    : `${programPath(currentUser, day.userId, day.dayBasedProgramId)}/days/${day.dayNum}`;

/**
 * A day as the service has it now. An answer that was under way while a result or a note was saved may lack it: then the
 * day is asked for again. What is no day says nothing about it: the copy held stays.
 */
export async function getDay(getState: () => RootState, path: string, params: object): Promise<WorkoutDay> {
  for (;;) {
    const { itemChanges } = getState().workouts.data;
    const answer = await authedClient.get(path, { params });
    // A day without a workout may come without a body.
    const day = readAnswer(WorkoutDay, { ...answer, data: answer.data || {} });
    if (getState().workouts.data.itemChanges === itemChanges) return keepSame(shownDay(getState()), day);
  }
}
