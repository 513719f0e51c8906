import { authedClient } from '@/platform/http';
import type { SupportRequest } from '@/shared/types';
import { type AppThunk, serverOperation } from '@/store/serverOperation';

import { supportActions } from './actions';

export const submitSupport =
  (request: SupportRequest): AppThunk =>
  (dispatch, getState) => {
    const sheet = getState().support.data;
    void dispatch(
      serverOperation({
        actions: supportActions.submitSupport,
        ifRunning: 'skip',
        request: async () => (await authedClient.post('/support', request)).data,
        // Another sheet, opened meanwhile, stays open.
        isWanted: (state) => state.support.data === sheet,
      }),
    );
  };
