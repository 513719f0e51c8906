import { useLoaded } from '@/shared/loading/useLoaded';
import { useCurrentUser } from '@/store/hooks';

import { leaderboardActions } from './leaderboardActions';

/** The organisation's groups that have leaderboards. */
export function useLeaderboardGroups() {
  const { accountCode } = useCurrentUser();
  return useLoaded(
    ({ leaderboard }) => leaderboard.data.allGroups,
    `/accounts/${accountCode}/groups?leaderboard=1`,
    leaderboardActions.fetchGroups,
  );
}
