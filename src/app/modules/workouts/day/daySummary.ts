import { fetchSessionByDate, sessionPath } from '@/modules/profile';
import { actingPath } from '@/store/actingUser';
import type { RootState } from '@/store/rootReducer';
import type { Operation } from '@/store/serverOperation';

import { fetchDayBasedWorkoutSessionSummary } from '../programs/programLists';
import { chosenDay } from './chosenDay';

/** Where the summary of the chosen date comes from. A day of a program has another one. */
export function dateSummaryPath(state: RootState): string | undefined {
  const user = actingPath(state);
  const date = chosenDay(state)?.date;
  return user && date && sessionPath(user, date);
}

/** What was done on the chosen day. */
export const fetchDaySummary = (): Operation => async (dispatch, getState) => {
  const path = dateSummaryPath(getState());
  return dispatch(path ? fetchSessionByDate(path) : fetchDayBasedWorkoutSessionSummary());
};
