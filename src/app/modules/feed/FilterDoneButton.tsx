import { DoneButton } from '@/shared/navigation/DoneButton';
import { goBackTo } from '@/shared/navigation/openPage';
import { useAppDispatch, useAppSelector, useSignedInUser } from '@/store/hooks';

import { fetchFeedWithOptions, fetchPRsWithOptions } from './operations';

/** Back to the list, filtered by the chosen groups. */
export function FilterDoneButton() {
  const dispatch = useAppDispatch();
  const user = useSignedInUser();
  const isFeedShowing = useAppSelector(({ feed }) => feed.data.isFeedShowing);

  const finish = () => {
    if (user) dispatch((isFeedShowing ? fetchFeedWithOptions : fetchPRsWithOptions)(user.accountCode));
    goBackTo('Feed');
  };
  return <DoneButton onPress={finish} />;
}
