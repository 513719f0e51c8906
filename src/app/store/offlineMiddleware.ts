import type { Middleware, MiddlewareAPI } from '@reduxjs/toolkit';

import { wait } from '@/platform/wait';

import { isWithheld, operationAnswered, operationQueued, type WaitingOperation } from './network';
import type { RootState } from './rootReducer';
import type { AppDispatch, AppThunk, Extra, Outcome } from './serverOperation';
import { connectionChange, stateRestored } from './sharedActions';

export type WaitingOperations = Record<string, (args: never) => AppThunk<Promise<Outcome<unknown>>>>;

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
        const outcome = await run(first);
        if (outcome?.status === 'waiting') {
          await Promise.race([wait(BEFORE_NEXT_TRY), new Promise<void>((resolve) => (endPause = resolve))]);
        } else {
          dispatch(operationAnswered(first));
          await wait(BETWEEN_REPLAYS);
        }
      }
      isReplaying = false;
    }

    const run = ({ name, args }: WaitingOperation) =>
      waitingOperations[name]?.(args as never)(dispatch, getState, { ...extra, isReplay: true });

    return (next) => (action) => {
      const { type } = action as { type?: string };
      if (type === undefined) return next(action);
      if (isWithheld(type, getState())) return action;
      const result = next(action);
      if (type === connectionChange.type || type === stateRestored.type || type === operationQueued.type) void replay();
      return result;
    };
  };
}
