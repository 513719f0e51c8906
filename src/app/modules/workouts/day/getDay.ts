import { authedClient, readAnswer } from '@/platform/http';
import { askAgainIfChanged } from '@/store/askAgainIfChanged';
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

/** Loads a day. An answer that isn't one fails, so that the present copy stays. */
export async function getDay(getState: () => RootState, path: string, params: object): Promise<WorkoutDay> {
  // The notes of its items are journal entries.
  const day = await askAgainIfChanged([path, '/journals'], async () => {
    const answer = await authedClient.get(path, { params });
    // A day without a workout may come without a body.
    return readAnswer(WorkoutDay, { ...answer, data: answer.data || {} });
  });
  return keepSame(shownDay(getState()), day);
}
