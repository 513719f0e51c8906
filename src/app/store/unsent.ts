import { hasBegunSets } from '@/modules/workouts/items/begunSets';

import { hasDrafts } from './drafts';
import { waitingOperationsOf } from './network';
import type { RootState } from './rootReducer';

/** Whether the signed-in user has entered something that the service doesn't have yet, wherever that is kept. */
export const hasUnsent = (state: RootState) =>
  hasDrafts(state) ||
  hasBegunSets(state) ||
  state.bodyMap.data.enteredOn !== null ||
  waitingOperationsOf(state).length > 0;
