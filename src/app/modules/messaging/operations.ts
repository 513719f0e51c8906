import { authedClient, recordOf } from '@/platform/http';
import { type AppThunk, serverOperation } from '@/store/serverOperation';

import { messagingActions } from './actions';
import type { UnreadMessages } from './types';

const FRESH_SECONDS = 3;

/** How much is unread. Counts that have just arrived are not asked for again, unless they are known to have changed. */
export const fetchUnreadMessageCount =
  (isForced = false): AppThunk =>
  (dispatch, getState) => {
    const { lastUnreadMessageSync } = getState().messaging.data;
    if (!isForced && Date.now() / 1000 - (lastUnreadMessageSync ?? 0) < FRESH_SECONDS) return;
    void dispatch(
      serverOperation({
        actions: messagingActions.fetchUnreadMessageCount,
        place: 'unreadMessages',
        request: async () => recordOf(await authedClient.get<UnreadMessages>('me/messages/unread')),
      }),
    );
  };
