import { authedClient } from '@/platform/http';
import { telling } from '@/shared/feedback/telling';
import type { SupportRequest } from '@/shared/types';
import { type Operation, serverOperation } from '@/store/serverOperation';

import { supportActions } from './actions';

export const submitSupport =
  (request: SupportRequest): Operation =>
  async (dispatch, getState) => {
    const sheet = getState().support.data;
    const send = serverOperation({
      actions: supportActions.submitSupport,
      ifRunning: 'skip',
      request: async () => void (await authedClient.post('/support', request)),
      // Another sheet, opened meanwhile, stays open.
      isWanted: (state) => state.support.data === sheet,
    });
    return dispatch(telling(send));
  };
