import { hasEntered } from '@/modules/workouts/items/enteredReducer';

import { hasDrafts } from './drafts';
import { waitingOperationsOf } from './network';
import type { RootState } from './rootReducer';

/** Whether the signed-in user has entered something that the service doesn't have yet, wherever that is kept. */
export const hasUnsent = (state: RootState) =>
  hasDrafts(state) ||
  hasEntered(state) ||
  state.bodyMap.data.enteredOn !== null ||
  waitingOperationsOf(state).length > 0;
