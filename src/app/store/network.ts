import { createAction, createReducer, createSelector } from '@reduxjs/toolkit';

import type { RootState } from './rootReducer';
import { set } from './set';
import { changeAccountCode, connectionChange, stateRestored, submitLogoutStart } from './sharedActions';
import type { Member } from './userPath';

/** An operation that waits to be sent, see `enqueue`. */
export type WaitingOperation = { name: string; args: { currentUser: Member; requestId: string } };

type NetworkState = { isConnected: boolean; actionQueue: WaitingOperation[] };

export const operationQueued = createAction<WaitingOperation>('OPERATION_QUEUED');
export const operationAnswered = createAction<WaitingOperation>('OPERATION_ANSWERED');

const initialNetwork: NetworkState = { isConnected: true, actionQueue: [] };

export const networkReducer = createReducer(initialNetwork, (builder) => {
  builder
    .addCase(connectionChange, set('isConnected'))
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
    });
});

/** What the signed-in user has waiting, oldest first. Another one's waits until he is back. */
export const waitingOperationsOf: (state: RootState) => WaitingOperation[] = createSelector(
  [({ network }: RootState) => network.actionQueue, ({ auth }: RootState) => auth.data.currentUser.id],
  (actionQueue, userId) => actionQueue.filter(({ args }) => args.currentUser.id === userId),
);

/**
 * Loads, their results and a few others don't reach the reducers while there is no network. A sign-in does: its answers
 * may come before the network is known to be back, and there is no data yet that they could disturb.
 */
export const isWithheld = (type: string, { auth, network }: RootState) => {
  const isSignIn = auth.data.currentUser.id === undefined || type.startsWith('FETCH_USER_ACCOUNTS');
  if (network.isConnected || isSignIn) return false;
  return /FETCH|GET/.test(type) || type === changeAccountCode.type || type === 'SUBMIT_REFRESH_START';
};
