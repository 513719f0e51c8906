import { isNewSince, orArrived } from './orArrived';
import {
  type AppThunk,
  type Operation,
  type ServerOperation,
  type StoreAccess,
  serverOperation,
} from './serverOperation';

/**
 * Makes something new, once, however often answers get lost: whoever has had no answer looks for it before he sends it
 * again.
 */
export type Creation<Result = unknown> = {
  /** What tells the new thing from older ones that look the same. It is kept with what was entered. */
  mark: AppThunk<number | Promise<number>>;
  send: (since: number) => Operation<Result>;
  /** Ends as `dropped` if it is not there. */
  look: (since: number) => Operation<Result>;
};

type Earlier = { since: number; isNew: ReturnType<typeof isNewSince> };

type Args<Result, Failure> = Omit<ServerOperation<Result, Failure>, 'request' | 'isWanted'> & {
  send: (store: StoreAccess, since: number) => Promise<Result>;
  /** Finds what an earlier `send` has made, if its answer got lost. */
  look: (earlier: Earlier, store: StoreAccess) => Promise<Result | undefined>;
  /** What `since` is. Without it: the time. */
  mark?: Creation['mark'];
};

export function creation<Result, Failure>({
  send,
  look,
  mark = () => Date.now(),
  ...operation
}: Args<Result, Failure>): Creation<Result> {
  const lookFor = (since: number, store: StoreAccess) => look({ since, isNew: isNewSince(since) }, store);
  return {
    mark,
    send: (since) =>
      serverOperation({
        ...operation,
        request: (store) =>
          orArrived(
            () => send(store, since),
            () => lookFor(since, store),
          ),
      }),
    look: (since) =>
      serverOperation({
        ...operation,
        request: (store) => lookFor(since, store) as Promise<Result>,
        isWanted: (_, found) => found !== undefined,
      }),
  };
}

/** For what was not entered in a form. */
export const create =
  <Result>({ mark, send }: Creation<Result>): Operation<Result> =>
  async (dispatch, getState) => {
    const { accountCode } = getState().auth.data.currentUser;
    const since = await dispatch(mark);
    const isHere = accountCode === getState().auth.data.currentUser.accountCode;
    return isHere ? dispatch(send(since)) : { status: 'dropped' };
  };
