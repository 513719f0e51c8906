import { useRef } from 'react';

import { useSent } from '@/shared/drafts/useDraft';
import { useOnChange } from '@/shared/useOnChange';
import { useAppDispatch } from '@/store/hooks';

import { hideTyping, tellTyping } from '../live/tellTyping';
import type { Conversation } from '../types';
import { draftKeyOf } from './draft';

/** For each letter that the user writes: the others see that he is typing. */
export function useTypingSignal(conversation: Conversation) {
  const dispatch = useAppDispatch();
  const isFirst = useRef(true);
  useOnChange(useSent(draftKeyOf(conversation.id)).length, hideTyping);
  return () => {
    if (!isFirst.current) dispatch(tellTyping(conversation));
    isFirst.current = false;
  };
}
