import { liveSocket } from '@/platform/liveSocket';
import type { AppThunk } from '@/store/serverOperation';

import type { Conversation } from '../types';

/** So long (ms) after the last letter, the user has paused. */
const PAUSE = 3000;

type Sign = { conversationId: number; conversationUsers: unknown; userId: number | undefined };

/** What the others have been told. A message takes the sign from their screens (`isHidden`). */
let told: (Sign & { isHidden?: boolean }) | undefined;
let timer: ReturnType<typeof setTimeout>;

const emit = ({ isHidden: _, ...sign }: NonNullable<typeof told>, isTyping: boolean) =>
  liveSocket('messaging').emit('isTyping', { ...sign, isTyping });

/** The others see that the user is typing, until he pauses or his link closes. */
export const tellTyping =
  ({ id: conversationId, members: conversationUsers }: Conversation): AppThunk =>
  (dispatch, getState) => {
    const { auth, sockets } = getState();
    // Not told later: it would arrive after hours.
    if (!sockets.ui.isAuthenticated) return;
    if (told?.conversationId !== conversationId) dispatch(endTyping());
    if (!told || told.isHidden) {
      told = { conversationId, conversationUsers, userId: auth.data.currentUser.id };
      emit(told, true);
    }
    clearTimeout(timer);
    timer = setTimeout(() => dispatch(endTyping()), PAUSE);
  };

/** If the link is down, it is called again when that is back. */
export const endTyping = (): AppThunk => (_, getState) => {
  clearTimeout(timer);
  if (!told || !getState().sockets.ui.isAuthenticated) return;
  emit(told, false);
  told = undefined;
};

/** Whoever goes on typing after a message tells it again. */
export function hideTyping() {
  if (told) told.isHidden = true;
}
