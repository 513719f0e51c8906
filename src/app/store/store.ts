import { configureStore, type Middleware } from '@reduxjs/toolkit';

import { createOfflineMiddleware } from './offlineMiddleware';
import { createPersistor } from './persistence';
import { appReducer } from './rootReducer';
import { createRunningOperations } from './runningOperations';
import type { Extra } from './serverOperation';
import { cancelRegistration, submitLogoutFulfilled } from './sharedActions';
import { waitingOperations } from './waitingOperations';

/** Answers that arrive after a sign-out are ignored. */
const endOperationsAtSignOut =
  ({ operations }: Extra): Middleware =>
  ({ dispatch }) =>
  (next) =>
  (action) => {
    const result = next(action);
    if (submitLogoutFulfilled.match(action) || cancelRegistration.match(action)) operations.dropAll(dispatch);
    return result;
  };

/**
 * `isChecked`: checks each action and state for data that can't be saved, or that a reducer has changed in place. Slow:
 * for tests.
 */
export function createAppStore(isChecked = false) {
  const check = isChecked && { warnAfter: Number.POSITIVE_INFINITY };
  const extra: Extra = { operations: createRunningOperations() };
  const store = configureStore({
    reducer: appReducer,
    middleware: (defaults) =>
      defaults({ thunk: { extraArgument: extra }, serializableCheck: check, immutableCheck: check })
        .prepend(createOfflineMiddleware(waitingOperations, extra))
        .concat(endOperationsAtSignOut(extra)),
  });
  return { store, persistor: createPersistor(store) };
}

export type AppStore = ReturnType<typeof createAppStore>['store'];
