import type { Middleware, MiddlewareAPI } from '@reduxjs/toolkit';

import { wait } from '@/platform/wait';

import { isWithheld, operationAnswered, operationQueued } from './network';
import type { WaitingOperation } from './queueable';
import type { RootState } from './rootReducer';
import type { AppDispatch, AppThunk, Extra, Outcome } from './serverOperation';
import { connectionChange, stateRestored } from './sharedActions';

type WaitingOperations = Record<string, (args: never) => AppThunk<Promise<Outcome<unknown>>>>;

const BETWEEN_REPLAYS = 200;
const BEFORE_NEXT_TRY = 5000;

export function createOfflineMiddleware(waitingOperations: WaitingOperations, extra: Extra): Middleware {
  return (api) => {
    const { dispatch, getState } = api as MiddlewareAPI<AppDispatch, RootState>;
    let isReplaying = false;
    let endPause = () => {};

    /** Sends what waits, oldest first. What gets no answer stays first. */
    async function replay() {
      endPause();
      if (isReplaying) return;
      isReplaying = true;
      for (;;) {
        const { isConnected, actionQueue } = getState().network;
        const [first] = actionQueue;
        if (!first || !isConnected) break;
        const create = waitingOperations[first.name] as
          | ((args: object) => AppThunk<Promise<Outcome<unknown>>>)
          | undefined;
        const outcome = await create?.(first.args)(dispatch, getState, { ...extra, isReplay: true });
        if (outcome?.status === 'waiting') {
          await Promise.race([wait(BEFORE_NEXT_TRY), new Promise<void>((resolve) => (endPause = resolve))]);
        } else {
          dispatch(operationAnswered(first));
          await wait(BETWEEN_REPLAYS);
        }
      }
      isReplaying = false;
    }

    return (next) => (action) => {
      const { network } = getState();
      if (typeof action === 'function') {
        const { interceptInOffline, meta } = action as Partial<WaitingOperation>;
        // While others wait, a new one goes behind them: an older result must not overwrite it later.
        const mustWait = !network.isConnected || (meta?.retry && network.actionQueue.length > 0);
        if (!interceptInOffline || !mustWait) return next(action);
        if (!meta?.retry) return Promise.resolve({ status: 'dropped' });
        dispatch(operationQueued(meta));
        return Promise.resolve({ status: 'waiting' });
      }
      const { type } = action as { type: string };
      if (isWithheld(type, getState())) return action;
      const result = next(action);
      if (type === connectionChange.type || type === stateRestored.type || type === operationQueued.type) void replay();
      return result;
    };
  };
}
