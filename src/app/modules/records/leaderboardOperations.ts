import { authedClient, readAnswer } from '@/platform/http';
import { list } from '@/platform/schema';
import { loadFrom, withPage } from '@/store/loadFrom';
import { type Operation, serverOperation } from '@/store/serverOperation';

import { type LeaderboardFilters, leaderboardActions, setAppliedFilters } from './leaderboardActions';
import { leaderboardQuestion } from './leaderboardQuestion';
import { LeaderboardResult } from './types';

export const fetchLeaderboard = (path: string, page = 1) =>
  loadFrom(leaderboardActions.fetchLeaderboard, path, { page });

/** Filters the ranking. The filters count once its rows have loaded. */
export const applyFilters =
  (filters: LeaderboardFilters): Operation =>
  async (dispatch, getState) => {
    const question = leaderboardQuestion(getState(), filters);
    if (!question) return { status: 'skipped' };
    return dispatch(
      serverOperation({
        actions: leaderboardActions.fetchLeaderboard,
        question,
        request: async () => readAnswer(list(LeaderboardResult), await authedClient.get(withPage(question, 1))),
        next: (_, store) => {
          store.dispatch(setAppliedFilters(filters));
        },
      }),
    );
  };
