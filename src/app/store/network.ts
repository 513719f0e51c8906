import { createAction, createReducer } from '@reduxjs/toolkit';

import type { RootState } from './rootReducer';
import { changeAccountCode, connectionChange, stateRestored } from './sharedActions';

/** What the store knows of an operation that the network may keep waiting. */
export type OfflineActionMeta<Args = object> = {
  name: string;
  args: Args & { requestId: string };
  /** Waits for the network; else it is dropped. */
  retry: boolean;
  /** Records that take it out of the queue. */
  dismiss: string[];
};

type NetworkState = { isConnected: boolean; actionQueue: OfflineActionMeta[] };

export const operationQueued = createAction<OfflineActionMeta>('OPERATION_QUEUED');
export const operationAnswered = createAction<OfflineActionMeta>('OPERATION_ANSWERED');

const isSame = (a: OfflineActionMeta, b: OfflineActionMeta) =>
  a.name === b.name && a.args.requestId === b.args.requestId;

const initialNetwork: NetworkState = { isConnected: true, actionQueue: [] };

export const networkReducer = createReducer(initialNetwork, (builder) => {
  builder
    .addCase(connectionChange, (state, { payload }) => {
      state.isConnected = payload;
    })
    .addCase(operationQueued, (state, { payload }) => {
      const index = state.actionQueue.findIndex((queued) => isSame(queued, payload));
      if (index === -1) state.actionQueue.push(payload);
      else state.actionQueue[index] = payload;
    })
    .addCase(operationAnswered, (state, { payload }) => {
      state.actionQueue = state.actionQueue.filter((queued) => !isSame(queued, payload));
    })
    .addCase(stateRestored, (state, { payload }) => {
      state.actionQueue.unshift(...payload.actionQueue);
    })
    .addDefaultCase((state, { type }) => {
      if (state.actionQueue.some(({ dismiss }) => dismiss.includes(type))) {
        state.actionQueue = state.actionQueue.filter(({ dismiss }) => !dismiss.includes(type));
      }
    });
});

/**
 * Loads, their results and a few others don't reach the reducers while there is no network. A sign-in does: its answers
 * may come before the network is known to be back, and there is no data yet that they could disturb.
 */
export const isWithheld = (type: string, { auth, network }: RootState) => {
  const isSignIn = auth.data.currentUser.id === undefined || type.startsWith('FETCH_USER_ACCOUNTS');
  if (network.isConnected || isSignIn) return false;
  return /FETCH|GET/.test(type) || type === changeAccountCode.type || type === 'SUBMIT_REFRESH_START';
};
