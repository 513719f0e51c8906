import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';

import { DoneButton } from '@/shared/navigation/DoneButton';
import { useAppDispatch, useAppSelector, useSignedInUser } from '@/store/hooks';

import { fetchFeedWithOptions, fetchPRsWithOptions } from './operations';

/** Back to the list, filtered by the chosen groups. */
export function FilterDoneButton() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const user = useSignedInUser();
  const isFeedShowing = useAppSelector(({ feed }) => feed.data.isFeedShowing);

  const finish = () => {
    if (user) dispatch((isFeedShowing ? fetchFeedWithOptions : fetchPRsWithOptions)(user.accountCode));
    navigation.popTo('Feed');
  };
  return <DoneButton onPress={finish} />;
}
