import { HELD_READY, type Options, useLoaded } from '@/shared/loading/useLoaded';
import { useCurrentUser } from '@/store/hooks';

import { leaderboardActions } from './leaderboardActions';

/** The organisation's exercises that have a leaderboard. The app loads them as it starts. */
export const useRecordsBackground = () => void useTrackedExercises(HELD_READY);

export function useTrackedExercises(options?: Options) {
  const { accountCode } = useCurrentUser();
  return useLoaded(
    ({ leaderboard }) => leaderboard.data.exercises,
    accountCode === undefined ? undefined : `/accounts/${accountCode}/exercises?tracked=1`,
    leaderboardActions.fetchExercises,
    options,
  );
}
