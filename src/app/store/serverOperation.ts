import type { ThunkAction, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';

import { reportError } from '@/platform/crashReporting';

import type { LoadMeta } from './loaded';
import { isWithheld } from './network';
import { newest } from './newest';
import type { OperationActions } from './operationActions';
import type { RootState } from './rootReducer';
import type { RunningOperations } from './runningOperations';
import { failureText, isFault, readFailure, type ServerFailure } from './serverFailure';

export type Extra = {
  operations: RunningOperations;
  /** The token refresh that is running. */
  refresh?: Promise<string | undefined>;
  /** For an operation that waits in the queue: when it is sent again after this failure, if it is. */
  nextTry?: (failure: ServerFailure) => 'soon' | 'later' | undefined;
};
export type AppThunk<Result = void> = ThunkAction<Result, RootState, Extra, UnknownAction>;
export type AppDispatch = ThunkDispatch<RootState, Extra, UnknownAction>;
export type StoreAccess = {
  dispatch: AppDispatch;
  getState: () => RootState;
  /** Goes no further when the user has signed out meanwhile. Before a step that saves something. */
  stopIfOver: () => void;
};

export type Outcome<Result> =
  | { status: 'done'; result: Result }
  | { status: 'failed'; failure: ServerFailure; text: string }
  /** `dropped`: nobody wants the answer any more. `skipped`: the same is running. */
  | { status: 'dropped' | 'skipped' }
  /** It will be sent again. Where that is later, the text says why. */
  | { status: 'waiting'; text?: string };

type ServerOperation<Result, Failure> = {
  actions: OperationActions<Result, Failure>;
  /** Gives what the fulfilled record carries; what it throws becomes the rejected one. */
  request: (store: StoreAccess) => Promise<Result>;
  /** Why it failed, where the service doesn't say. The rejected record then carries the text, else the failure itself. */
  fallback?: string;
  /** The text for a lost connection, where that differs from all others. */
  noAnswer?: string;
  /** What the rejected record carries instead. */
  rejection?: (failure: ServerFailure, store: StoreAccess) => Failure;
  /** The question that this load answers: the path that it asks, for a field that is `Loaded`. A newer one replaces it. */
  of?: string;
  /** From 2 on it joins those before it, and does nothing while the list is being loaded. */
  page?: number;
  /** What the answer fills. Without it, and without `of`, that is the operation itself. */
  place?: string;
  /** What becomes of it while another one fills the same place. A place that is named is taken over, unless this says so. */
  ifRunning?: 'replace' | 'skip' | 'wait';
  isWanted?: (state: RootState, result: Result) => boolean;
  /** What follows the result. */
  next?: (result: Result, store: StoreAccess) => void | Promise<void>;
  /** Its answer still counts after a change of organisation. */
  acrossAccounts?: boolean;
};

const accountCode = (state: RootState) => state.auth.data.currentUser.accountCode;

/**
 * One request to the service, with its three records. An answer counts only while it is still wanted, and every
 * operation that began also ends for the reducers: by a result, or by `operationEnded`.
 */
export function serverOperation<Result, Failure = ServerFailure>({
  actions,
  request,
  fallback,
  noAnswer,
  rejection,
  of,
  page = 1,
  place,
  ifRunning = place || of !== undefined ? 'replace' : undefined,
  isWanted = () => true,
  next,
  acrossAccounts,
}: ServerOperation<Result, Failure>): AppThunk<Promise<Outcome<Result>>> {
  return async (dispatch, getState, { operations, nextTry }) => {
    const filled = place ?? actions.start.type;
    const meta: LoadMeta | undefined = of === undefined ? undefined : { of, page: page > 1 ? page : undefined };
    if (ifRunning === 'wait') await operations.free(filled, meta);
    if ((ifRunning === 'skip' || meta?.page) && operations.isRunning(filled, meta)) return { status: 'skipped' };
    if (ifRunning === 'replace') operations.leavePlace(filled, dispatch, meta);

    const run = operations.begin(actions.start.type, filled, meta);
    const account = accountCode(getState());
    const isCurrent = () => !run.isOver && (acrossAccounts || !account || account === accountCode(getState()));
    // What an operation does between and after its requests ends with it, too.
    const store: StoreAccess = {
      getState,
      dispatch: ((action: UnknownAction) => (run.isOver ? undefined : dispatch(action))) as AppDispatch,
      stopIfOver: () => {
        if (run.isOver) throw new Error('Signed out');
      },
    };
    const sendResult = (result: UnknownAction, how: Partial<LoadMeta>) => {
      run.hasResult = !isWithheld(result.type, getState());
      dispatch(meta ? { ...result, meta: { ...meta, ...how } } : result);
    };

    try {
      dispatch(meta ? { ...actions.start(), meta } : actions.start());
      const result = await (of === undefined ? request(store) : newest(of, () => request(store)));
      if (!isCurrent() || !isWanted(getState(), result)) return { status: 'dropped' };
      sendResult(actions.fulfilled(result), { at: Date.now() });
      await next?.(result, store);
      return { status: 'done', result };
    } catch (error) {
      const failure = readFailure(error);
      const again = nextTry && (run.isOver ? 'soon' : nextTry(failure));
      if (again === 'soon') return { status: 'waiting' };
      // What was written in another organisation still concerns its writer, what was loaded for it does not.
      if (run.isOver || (of !== undefined && !isCurrent())) return { status: 'dropped' };
      if (isFault(error)) {
        console.error(error);
        reportError(error as Error);
      }
      const text = failureText(failure, fallback, noAnswer);
      const payload = rejection ? rejection(failure, store) : fallback === undefined ? failure : text;
      if (again === 'later') return { status: 'waiting', text: typeof payload === 'string' ? payload : text };
      if (isCurrent()) sendResult(actions.rejected(payload as Failure), { isGone: failure.response?.status === 404 });
      return { status: 'failed', failure, text };
    } finally {
      operations.finish(run, dispatch);
    }
  };
}
