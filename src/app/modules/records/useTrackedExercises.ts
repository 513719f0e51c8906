import { useLoaded } from '@/shared/useLoaded';
import { useCurrentUser } from '@/store/hooks';

import { leaderboardActions } from './leaderboardActions';

/** The organisation's exercises that have a leaderboard. The app loads them as it starts. */
export function useTrackedExercises() {
  const { accountCode } = useCurrentUser();
  return useLoaded(
    ({ leaderboard }) => leaderboard.data.exercises,
    accountCode === undefined ? undefined : `/accounts/${accountCode}/exercises?tracked=1`,
    leaderboardActions.fetchExercises,
  );
}
