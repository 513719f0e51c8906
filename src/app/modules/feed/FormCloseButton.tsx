import type { UnknownAction } from '@reduxjs/toolkit';
import { Keyboard } from 'react-native';

import { CloseButton } from '@/shared/navigation/CloseButton';
import { goBackTo } from '@/shared/navigation/openPage';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

type Props = {
  /** What empties the form. */
  clear: UnknownAction[];
  /** The form was opened from the open post; else from the list. */
  isOverPost?: boolean;
};

/** Leaves a form without saving. */
export function FormCloseButton({ clear, isOverPost = false }: Props) {
  const dispatch = useAppDispatch();
  const isPostOpen = useAppSelector(({ feed }) => feed.data.singleScreenFeedPost.id !== undefined);

  const close = () => {
    for (const action of clear) dispatch(action);
    goBackTo(isOverPost && isPostOpen ? 'SingleFeedPostScreen' : 'Feed');
    Keyboard.dismiss();
  };
  return <CloseButton onPress={close} />;
}
