import { useLoaded } from '@/shared/useLoaded';
import { useCurrentUser } from '@/store/hooks';

import { getGroups } from './leaderboardOperations';

/** The organisation's groups that have leaderboards. */
export function useLeaderboardGroups() {
  const { accountCode } = useCurrentUser();
  return useLoaded(
    ({ leaderboard }) => leaderboard.data.allGroups,
    `/accounts/${accountCode}/groups?leaderboard=1`,
    getGroups,
  );
}
