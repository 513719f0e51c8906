import { fetchSessionByDate, sessionPath } from '@/modules/profile';
import { actingPath } from '@/store/actingUser';
import type { RootState } from '@/store/rootReducer';
import type { Operation } from '@/store/serverOperation';

import { fetchDayBasedWorkoutSessionSummary } from '../programs/programLists';
import { chosenDay } from './chosenDay';

/** The path of the chosen date's summary. A program's day has another one. */
export function dateSummaryPath(state: RootState): string | undefined {
  const user = actingPath(state);
  const date = chosenDay(state)?.date;
  return user && date && sessionPath(user, date);
}

/** Loads the summary of the chosen day. */
export const fetchDaySummary = (): Operation => async (dispatch, getState) => {
  const path = dateSummaryPath(getState());
  return dispatch(path ? fetchSessionByDate(path) : fetchDayBasedWorkoutSessionSummary());
};
