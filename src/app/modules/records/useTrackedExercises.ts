import { HELD_READY, type Options, useLoaded } from '@/shared/loading/useLoaded';
import { useCurrentUser } from '@/store/hooks';

import { leaderboardActions } from './leaderboardActions';

/** Loads the exercises that have a leaderboard as the app starts. */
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
