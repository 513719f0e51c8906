import { createAction, createReducer, createSelector, isAnyOf, type UnknownAction } from '@reduxjs/toolkit';

import { draftWritten } from './drafts';
import type { RootState } from './rootReducer';
import { changeAccountCode, connectionChange, stateRestored, submitLogoutStart, userReturned } from './sharedActions';
import type { Member } from './userPath';

/** The things that an operation changes: a key for each, and the name that the user knows, such as "Back Squat". */
export type About = Record<string, string>;

/** An operation that waits to be sent, see `enqueue`. */
export type WaitingOperation = { name: string; args: { currentUser: Member; requestId: string; about: About } };

type NetworkState = {
  isConnected: boolean;
  actionQueue: WaitingOperation[];
  /** Operations that the service fails to carry out for now: by `requestId`, with the reason. */
  postponed: Record<string, string>;
  /** How often there was a reason to try at once what waits for an answer: see `isChance`. */
  chances: number;
};

export const operationQueued = createAction<WaitingOperation>('OPERATION_QUEUED');
export const operationAnswered = createAction<WaitingOperation>('OPERATION_ANSWERED');
/** The service fails at this operation. It goes on waiting; those about other things are sent before it. */
export const operationPostponed = createAction<{ requestId: string; reason: string }>('OPERATION_POSTPONED');
/** It is time to try the postponed operations again. */
export const postponedDue = createAction('POSTPONED_OPERATIONS_DUE');

const initialNetwork: NetworkState = { isConnected: true, actionQueue: [], postponed: {}, chances: 0 };

/** The network or the user is back, or there is more to send. */
const isChance = (action: UnknownAction) =>
  (connectionChange.match(action) && action.payload) ||
  userReturned.match(action) ||
  operationQueued.match(action) ||
  (draftWritten.match(action) && action.payload.draft.sending !== undefined);

export const networkReducer = createReducer(initialNetwork, (builder) => {
  builder
    .addCase(connectionChange, (state, { payload }) => {
      state.isConnected = payload;
      state.postponed = {};
    })
    .addCase(operationPostponed, (state, { payload: { requestId, reason } }) => {
      state.postponed[requestId] = reason;
    })
    .addCase(operationQueued, (state, { payload }) => {
      state.actionQueue.push(payload);
    })
    .addCase(operationAnswered, (state, { payload }) => {
      state.actionQueue = state.actionQueue.filter(({ args }) => args.requestId !== payload.args.requestId);
    })
    .addCase(stateRestored, (state, { payload }) => {
      state.actionQueue.unshift(...payload.actionQueue);
    })
    .addCase(submitLogoutStart, (state, { payload: userId }) => {
      state.actionQueue = state.actionQueue.filter(({ args }) => args.currentUser.id !== userId);
    })
    .addMatcher(isAnyOf(postponedDue, userReturned), (state) => {
      state.postponed = {};
    })
    .addMatcher(isChance, (state) => {
      state.chances += 1;
    });
});

/** What the signed-in user has waiting, oldest first. Another user's waits until he is back. */
export const waitingOperationsOf: (state: RootState) => WaitingOperation[] = createSelector(
  [({ network }: RootState) => network.actionQueue, ({ auth }: RootState) => auth.data.currentUser.id],
  (actionQueue, userId) => actionQueue.filter(({ args }) => args.currentUser.id === userId),
);

/**
 * The user's operations that can't be sent for now: those at which the service fails, and later ones about the same
 * things.
 */
export const postponedOperationsOf: (state: RootState) => WaitingOperation[] = createSelector(
  [waitingOperationsOf, ({ network }: RootState) => network.postponed],
  (waiting, postponed) => {
    const things = new Set<string>();
    return waiting.filter((operation) => {
      const keys = Object.keys(operation.args.about);
      const isPostponed = operation.args.requestId in postponed || keys.some((key) => things.has(key));
      if (isPostponed) for (const key of keys) things.add(key);
      return isPostponed;
    });
  },
);

/** The operation that is on its way, or that is sent next. */
export function nextOperationOf(state: RootState): WaitingOperation | undefined {
  const postponed = postponedOperationsOf(state);
  return waitingOperationsOf(state).find((operation) => !postponed.includes(operation));
}

/** Whether a result of the user's is on its way, or only waits for the network. */
export const hasResultsToSend = (state: RootState) => nextOperationOf(state) !== undefined;

/**
 * Loads, their results and a few others don't reach the reducers while there is no network. A sign-in does: its answers
 * may come before the network is known to be back, and there is no data yet that they could disturb.
 */
export const isWithheld = (type: string, { auth, network }: RootState) => {
  const isSignIn = auth.data.currentUser.id === undefined || type.startsWith('FETCH_USER_ACCOUNTS');
  if (network.isConnected || isSignIn) return false;
  return /FETCH|GET/.test(type) || type === changeAccountCode.type || type === 'SUBMIT_REFRESH_START';
};
