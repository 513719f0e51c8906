import type { Middleware, MiddlewareAPI } from '@reduxjs/toolkit';

import { reportError } from '@/platform/crashReporting';
import { wait, waitInFront } from '@/platform/wait';

import {
  isWithheld,
  nextOperationOf,
  operationAnswered,
  operationPostponed,
  postponedDue,
  type WaitingOperation,
} from './network';
import type { RootState } from './rootReducer';
import type { ServerFailure } from './serverFailure';
import type { AppDispatch, Extra, Operation } from './serverOperation';
import { connectionChange } from './sharedActions';

type WaitingOperations = Record<string, (args: never) => Operation>;

const BETWEEN_REPLAYS = 200;
const BEFORE_NEXT_TRY = 5000;
/** The pause doubles with each failure, up to this. */
const LONGEST_PAUSE = 20_000;
/** An operation that has failed so often, and for so long (ms), is postponed, and the others get their turn. */
const LEAST_FAILURES = 3;
const PATIENCE = 20_000;
/** The same where no answer came: by then the app knows whether the network is gone. */
const PATIENCE_UNANSWERED = 50_000;
/** Time until postponed operations are sent again. It doubles with each round, up to the longest. */
const BEFORE_NEXT_ROUND = 60_000;
const LONGEST_BEFORE_ROUND = 5 * 60_000;

export function createOfflineMiddleware(waitingOperations: WaitingOperations, extra: Extra): Middleware {
  return (api) => {
    const { dispatch, getState } = api as MiddlewareAPI<AppDispatch, RootState>;
    const userId = () => getState().auth.data.currentUser.id;
    let isReplaying = false;
    /** How many operations have failed in a row, and since when. */
    let failures = 0;
    let failingSince = 0;
    let pause = BEFORE_NEXT_TRY;
    let endPause = () => {};
    let nextRound: ReturnType<typeof setTimeout>;
    let beforeRound = BEFORE_NEXT_ROUND;

    /** Sends what the user has waiting, oldest first. Only the service's own answer takes it out of the queue. */
    async function replay() {
      if (isReplaying) return;
      isReplaying = true;
      // Lets a sign-out that follows at once empty the queue first.
      await undefined;
      while (getState().network.isConnected) {
        const operation = nextOperationOf(getState());
        if (!operation) break;
        const outcome = await send(operation);
        if (outcome?.status !== 'waiting') {
          failures = 0;
          startPausesAnew();
          dispatch(operationAnswered(operation));
          await waitInFront(BETWEEN_REPLAYS);
        } else if (outcome.text !== undefined) {
          postpone(operation, outcome.text);
          await waitInFront(BETWEEN_REPLAYS);
        } else {
          const isOver = wait(pause);
          pause = Math.min(2 * pause, LONGEST_PAUSE);
          await Promise.race([isOver, new Promise<void>((resolve) => (endPause = resolve))]);
        }
      }
      isReplaying = false;
    }

    async function send({ name, args }: WaitingOperation) {
      const operation = waitingOperations[name]?.(args as never);
      try {
        return await operation?.(dispatch, getState, { ...extra, nextTry });
      } catch (error) {
        reportError(error as Error);
      }
    }

    /** When to send the operation again. Nothing after a refusal, which is final. */
    function nextTry({ isUnanswered, response, reason }: ServerFailure) {
      const isPassing = isUnanswered || response?.status === 401;
      // The service has failed, or there is a fault in the code.
      const isFault = response ? response.status >= 500 : !reason;
      if (!isPassing && !isFault) return undefined;
      if (!failures) failingSince = Date.now();
      failures += 1;
      const isLong = Date.now() - failingSince >= (isPassing ? PATIENCE_UNANSWERED : PATIENCE);
      return isLong && failures >= LEAST_FAILURES ? 'later' : 'soon';
    }

    function postpone({ args: { requestId } }: WaitingOperation, reason: string) {
      dispatch(operationPostponed({ requestId, reason }));
      planRound();
    }

    function planRound() {
      clearTimeout(nextRound);
      nextRound = setTimeout(() => {
        beforeRound = Math.min(2 * beforeRound, LONGEST_BEFORE_ROUND);
        // Each then gets one try: `failures` goes on counting.
        dispatch(postponedDue());
      }, beforeRound);
    }

    function startPausesAnew() {
      pause = BEFORE_NEXT_TRY;
      if (beforeRound === BEFORE_NEXT_ROUND) return;
      beforeRound = BEFORE_NEXT_ROUND;
      planRound();
    }

    return (next) => (action) => {
      const { type } = action as { type?: string };
      if (type === undefined) return next(action);
      if (isWithheld(type, getState())) return action;
      const lastUserId = userId();
      const { chances } = getState().network;
      const result = next(action);
      const isNewStart = type === connectionChange.type || userId() !== lastUserId;
      if (isNewStart) failures = 0;
      if (isNewStart || getState().network.chances !== chances) {
        endPause();
        startPausesAnew();
      }
      void replay();
      return result;
    };
  };
}
