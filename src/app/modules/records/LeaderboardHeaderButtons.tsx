import { IconButton } from '@/shared/ui/IconButton';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setIsReanimatedBottomSheetOpen, setIsShareButtonClicked } from './leaderboardActions';

/** Shares the results, and filters them: each only where there is something to share or to filter. */
export function LeaderboardHeaderButtons() {
  const dispatch = useAppDispatch();
  const hasResults = useAppSelector(
    ({ leaderboard: { data, ui } }) => data.leaderboardResults.length > 0 && !ui.isLeaderboardLoading,
  );
  const hasExercise = useAppSelector(({ leaderboard }) => leaderboard.data.selectedExercise !== undefined);
  return (
    <>
      {hasResults ? (
        <IconButton
          glyph="share-alt-2"
          size={22}
          label="Share results"
          onPress={() => dispatch(setIsShareButtonClicked(true))}
        />
      ) : null}
      {hasExercise ? (
        <IconButton
          glyph="filter"
          size={20}
          label="Filter results"
          onPress={() => dispatch(setIsReanimatedBottomSheetOpen(true))}
        />
      ) : null}
    </>
  );
}
