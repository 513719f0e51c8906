import { IconButton } from '@/shared/ui/IconButton';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { isLoading, shown } from '@/store/loaded';

import { setIsReanimatedBottomSheetOpen, setIsShareButtonClicked } from '../leaderboardActions';
import { leaderboardQuestion } from '../leaderboardQuestion';

/** Buttons to share and to filter the results, where there are any. */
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
