import type { ThunkAction, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';

import { reportError } from '@/platform/crashReporting';

import { askAgainIfChanged } from './askAgainIfChanged';
import type { LoadMeta } from './loaded';
import { isWithheld } from './network';
import type { OperationActions } from './operationActions';
import type { RootState } from './rootReducer';
import type { RunningOperations } from './runningOperations';
import { failureText, isFault, readFailure, type ServerFailure } from './serverFailure';

export type Extra = {
  operations: RunningOperations;
  /** The token refresh that is running. */
  refresh?: Promise<string | undefined>;
  /** Only for operations from the queue: whether, and when, one is sent again after this failure. */
  nextTry?: (failure: ServerFailure) => 'soon' | 'later' | undefined;
};
export type AppThunk<Result = void> = ThunkAction<Result, RootState, Extra, UnknownAction>;
export type AppDispatch = ThunkDispatch<RootState, Extra, UnknownAction>;
export type StoreAccess = {
  dispatch: AppDispatch;
  getState: () => RootState;
  /**
   * Stops the operation if the user has signed out meanwhile. An answer of the service does so by itself: call it after any
   * other wait, and before a step that saves something.
   */
  stopIfOver: () => void;
};

export type Outcome<Result> =
  | { status: 'done'; result: Result }
  | { status: 'failed'; failure: ServerFailure; text: string }
  /** `dropped`: nobody wants the answer any more. `skipped`: the same is running. */
  | { status: 'dropped' | 'skipped' }
  /** The queue will send it again: soon, or later if there is a text, which says why. */
  | { status: 'waiting'; text?: string };

/** What is dispatched to ask the service for something, and how that ends. */
export type Operation<Result = unknown> = AppThunk<Promise<Outcome<Result>>>;

export type ServerOperation<Result, Failure> = {
  actions: OperationActions<Result, Failure>;
  /** Gives what the fulfilled record carries; what it throws becomes the rejected one. */
  request: (store: StoreAccess) => Promise<Result>;
  /**
   * Why it failed, where the service doesn't say. The rejected record then carries the text, else the failure itself.
   */
  fallback?: string;
  /** The text for a lost connection, where that differs from all others. */
  noAnswer?: string;
  /** What the rejected record carries instead. */
  rejection?: (failure: ServerFailure, store: StoreAccess) => Failure;
  /**
   * The question that this load answers: the path that it asks, for a field that is `Loaded`. A newer one replaces it.
   */
  question?: string;
  /** From 2 on, the rows join those before them. Nothing is asked while the first page is loading. */
  page?: number;
  /** What the answer fills. Without it, and without `question`, that is the operation itself. */
  place?: string;
  /**
   * What to do while another operation fills the same place. Where `question` or `place` is given, 'replace' is the default.
   */
  ifRunning?: 'replace' | 'skip' | 'wait';
  isWanted?: (state: RootState, result: Result) => boolean;
  /** Runs after the result has reached the reducers. */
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
  question,
  page = 1,
  place,
  ifRunning = place || question !== undefined ? 'replace' : undefined,
  isWanted = () => true,
  next,
  acrossAccounts,
}: ServerOperation<Result, Failure>): Operation<Result> {
  return async (dispatch, getState, { operations, nextTry }) => {
    const filled = place ?? actions.start.type;
    const meta: LoadMeta | undefined =
      question === undefined ? undefined : { question, page: page > 1 ? page : undefined };
    const session = operations.session();
    if (ifRunning === 'wait' && !(await operations.free(filled, meta))) return { status: 'skipped' };
    if (session !== operations.session()) return { status: 'dropped' };
    if ((ifRunning === 'skip' || meta?.page) && operations.isRunning(filled, meta)) return { status: 'skipped' };
    if (ifRunning === 'replace') operations.leavePlace(filled, dispatch, meta);

    const run = operations.begin(actions.start.type, filled, meta);
    const account = accountCode(getState());
    const isCurrent = () => !run.isOver && (acrossAccounts || !account || account === accountCode(getState()));
    // After a sign-out the operation may still run on, between its requests or after them: it changes nothing any more.
    const store: StoreAccess = {
      getState,
      dispatch: ((action: UnknownAction) => (run.isOver ? undefined : dispatch(action))) as AppDispatch,
      stopIfOver: () => {
        if (run.isOver) throw new Error('Signed out');
      },
    };
    const sendResult = (result: UnknownAction, how: Partial<LoadMeta>) => {
      run.hasResult = !isWithheld(result.type, getState());
      try {
        dispatch(meta ? { ...result, meta: { ...meta, ...how } } : result);
      } catch (fault) {
        run.hasResult = false;
        throw fault;
      }
    };
    const tellFault = (fault: unknown) => {
      console.error(fault);
      reportError(fault as Error);
    };
    /** What the service has carried out is done, whatever the app makes of it. */
    const take = async (result: Result): Promise<Outcome<Result>> => {
      try {
        if (!isCurrent() || !isWanted(getState(), result)) return { status: 'dropped' };
        sendResult(actions.fulfilled(result), { at: Date.now() });
        await next?.(result, store);
      } catch (fault) {
        if (!run.isOver) tellFault(fault);
      }
      return { status: 'done', result };
    };

    try {
      dispatch(meta ? { ...actions.start(), meta } : actions.start());
      return await take(
        await (question === undefined ? request(store) : askAgainIfChanged(question, () => request(store))),
      );
    } catch (error) {
      const failure = readFailure(error);
      const again = nextTry && (run.isOver ? 'soon' : nextTry(failure));
      if (again === 'soon') return { status: 'waiting' };
      // After a change of organisation the user still has to learn that something he wrote has failed, but not a load.
      if (run.isOver || (question !== undefined && !isCurrent())) return { status: 'dropped' };
      if (isFault(error)) tellFault(error);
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
