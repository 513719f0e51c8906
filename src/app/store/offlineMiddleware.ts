import type { Middleware, MiddlewareAPI } from '@reduxjs/toolkit';

import { reportError } from '@/platform/crashReporting';
import { wait } from '@/platform/wait';

import { isWithheld, operationAnswered, operationQueued, type WaitingOperation, waitingOperationsOf } from './network';
import type { RootState } from './rootReducer';
import type { ServerFailure } from './serverFailure';
import type { AppDispatch, AppThunk, Extra, Outcome } from './serverOperation';
import { connectionChange } from './sharedActions';

type WaitingOperations = Record<string, (args: never) => AppThunk<Promise<Outcome<unknown>>>>;

const BETWEEN_REPLAYS = 200;
const BEFORE_NEXT_TRY = 5000;
/** So often it is sent when the service fails at it. Then it counts as refused. */
const MOST_FAULTS = 5;

export function createOfflineMiddleware(waitingOperations: WaitingOperations, extra: Extra): Middleware {
  return (api) => {
    const { dispatch, getState } = api as MiddlewareAPI<AppDispatch, RootState>;
    const userId = () => getState().auth.data.currentUser.id;
    let isReplaying = false;
    let last: WaitingOperation | undefined;
    let faults = 0;
    let endPause = () => {};

    /** Sends what the user has waiting, oldest first. Only the service's own answer takes it out of the queue. */
    async function replay() {
      if (isReplaying) return;
      isReplaying = true;
      // A sign-out may follow at once.
      await undefined;
      while (getState().network.isConnected) {
        const [first] = waitingOperationsOf(getState());
        if (!first) break;
        if (first !== last) faults = 0;
        last = first;
        if ((await send(first)) === 'waiting') {
          await Promise.race([wait(BEFORE_NEXT_TRY), new Promise<void>((resolve) => (endPause = resolve))]);
        } else {
          dispatch(operationAnswered(first));
          await wait(BETWEEN_REPLAYS);
        }
      }
      isReplaying = false;
    }

    async function send({ name, args }: WaitingOperation) {
      const operation = waitingOperations[name]?.(args as never);
      try {
        return (await operation?.(dispatch, getState, { ...extra, goesOnWaiting }))?.status;
      } catch (error) {
        reportError(error as Error);
      }
    }

    function goesOnWaiting({ isUnanswered, response, reason }: ServerFailure) {
      if (isUnanswered || response?.status === 401) return true;
      // Of the service, or of the code.
      const isFault = response ? response.status >= 500 : !reason;
      if (isFault) faults += 1;
      return isFault && faults < MOST_FAULTS;
    }

    return (next) => (action) => {
      const { type } = action as { type?: string };
      if (type === undefined) return next(action);
      if (isWithheld(type, getState())) return action;
      const lastUserId = userId();
      const result = next(action);
      if (type === connectionChange.type || type === operationQueued.type || userId() !== lastUserId) endPause();
      void replay();
      return result;
    };
  };
}
