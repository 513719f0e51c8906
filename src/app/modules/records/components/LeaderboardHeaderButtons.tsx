import { IconButton } from '@/shared/ui/IconButton';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { isLoading, shown } from '@/store/loaded';

import { setIsReanimatedBottomSheetOpen, setIsShareButtonClicked } from '../leaderboardActions';
import { leaderboardQuestion } from '../leaderboardQuestion';

/** Shares the results, and filters them: each only where there is something to share or to filter. */
export function LeaderboardHeaderButtons() {
  const dispatch = useAppDispatch();
  const question = useAppSelector(leaderboardQuestion);
  const hasResults = useAppSelector(({ leaderboard: { data } }) => {
    const { leaderboardResults } = data;
    return Boolean(shown(leaderboardResults, question)?.length) && !isLoading(leaderboardResults, question);
  });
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
      {question ? (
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
