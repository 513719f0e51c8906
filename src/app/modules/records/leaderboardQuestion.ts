import type { RootState } from '@/store/rootReducer';

import type { LeaderboardFilters } from './leaderboardActions';

export const RANKING_PAGE = 50;

export const accountPath = ({ auth }: RootState) => `/accounts/${auth.data.currentUser.accountCode}`;

/** The path of the chosen exercise's ranking, by default with the applied filters. */
export function leaderboardQuestion(
  state: RootState,
  filters: LeaderboardFilters = state.leaderboard.data.appliedFilters,
): string | undefined {
  const { selectedExercise } = state.leaderboard.data;
  if (!selectedExercise) return undefined;
  const { gender, groupIds = [], mustBeInAllGroups = false, timeFrame, dateRangeStart, dateRangeEnd } = filters;
  const query = [
    `pageSize=${RANKING_PAGE}`,
    gender && `gender=${gender}`,
    ...groupIds.map((id) => `groupIds[]=${id}`),
    `mustBeInAllGroups=${mustBeInAllGroups}`,
    timeFrame && `rangeType=${timeFrame}`,
    dateRangeStart &&
      dateRangeEnd &&
      `rangeMinDate=${dateRangeStart.queryFormat}&rangeMaxDate=${dateRangeEnd.queryFormat}`,
  ];
  const path = `${accountPath(state)}/exercises/${selectedExercise.id}/leaderboard`;
  return `${path}?${query.filter(Boolean).join('&')}`;
}

export const isNarrowed = ({ gender, groupIds, timeFrame }: LeaderboardFilters) =>
  Boolean(gender || groupIds?.length || timeFrame);
