import { randomId } from '@/platform/randomId';

import { type About, operationQueued } from './network';
import type { Operation } from './serverOperation';
import type { Member } from './userPath';
import type { waitingOperations } from './waitingOperations';

type WaitingOperations = typeof waitingOperations;
type Args<Name extends keyof WaitingOperations> = Parameters<WaitingOperations[Name]>[0] & {
  currentUser: Member;
  about: About;
};

/**
 * Sends what must not get lost: `dispatch(enqueue('submitWorkoutItem', { … }))`. It waits for the network, its turn, its
 * user and an answer, and outlives the end of the app. What is `about` the same things goes out in order. What may be
 * sent this way stands in `waitingOperations.ts`.
 */
export function enqueue<Name extends keyof WaitingOperations>(name: Name, args: Args<Name>) {
  const { id, accountCode } = args.currentUser;
  return operationQueued({ name, args: { ...args, currentUser: { id, accountCode }, requestId: randomId() } });
}

/** An operation that is not even tried without a network. */
export const onlineOnly =
  <Result>(operation: Operation<Result>): Operation<Result> =>
  async (dispatch, getState) =>
    getState().network.isConnected ? dispatch(operation) : { status: 'dropped' };
