import { useRef } from 'react';

import { liveSocket } from '@/platform/liveSocket';
import { useSent } from '@/shared/drafts/useDraft';
import { useOnChange } from '@/shared/useOnChange';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';

import type { Conversation } from '../types';
import { draftKeyOf } from './draft';

const PAUSE = 3000;

/**
 * Tells the others when the user starts typing and when he pauses. A message that arrives ends the sign there, so
 * whoever goes on typing tells again.
 */
export function useTypingSignal({ id: conversationId, members }: Conversation) {
  const dispatch = useAppDispatch();
  const { id: userId } = useCurrentUser();
  const isFirst = useRef(true);
  const isTold = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useOnChange(useSent(draftKeyOf(conversationId)).length, () => {
    isTold.current = false;
  });

  const tell = (isTyping: boolean) =>
    dispatch((_, getState) => {
      // Not sent later: it would arrive after hours.
      if (!getState().sockets.ui.isAuthenticated) return;
      liveSocket('messaging').emit('isTyping', { conversationId, conversationUsers: members, isTyping, userId });
    });
  return () => {
    if (isFirst.current) {
      isFirst.current = false;
      return;
    }
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      isTold.current = false;
      tell(false);
    }, PAUSE);
    if (isTold.current) return;
    isTold.current = true;
    tell(true);
  };
}
