import { useNavigation } from '@react-navigation/native';

import { BackButton } from '@/shared/navigation/BackButton';
import { useAppDispatch } from '@/store/hooks';

import {
  setIsFeedPostCommentReplyingActive,
  setIsFeedPostCommentReplyReplyingActive,
  setSingleFeedPost,
  setUploadMediaNull,
} from './actions';

/** Leaves the open post, and with it the answer that was being written. */
export function PostBackButton() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();

  const goBack = () => {
    navigation.goBack();
    dispatch(setUploadMediaNull());
    dispatch(setSingleFeedPost({}));
    dispatch(setIsFeedPostCommentReplyReplyingActive({}, {}));
    dispatch(setIsFeedPostCommentReplyingActive({}));
  };
  return <BackButton onPress={goBack} />;
}
