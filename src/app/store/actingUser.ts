import type { CurrentUser } from '@/shared/types';

import type { RootState } from './rootReducer';
import type { Operation } from './serverOperation';
import { userPath } from './userPath';

/** Whose workouts are shown: a coach's chosen athlete's, or the signed-in athlete's own. */
export function actingUserId({ auth, shared }: RootState): number | undefined {
  const { admin, id } = auth.data.currentUser;
  return admin ? shared.data.sharedAthlete?.id : id;
}

/** Start of the paths for that user's data. */
export function actingPath(state: RootState): string | undefined {
  const userId = actingUserId(state);
  return userId === undefined ? undefined : userPath(state.auth.data.currentUser as CurrentUser, userId);
}

/** Runs an operation for the user whose workouts are shown. A coach who has chosen no athlete asks for nothing. */
export const forActingUser =
  <Args extends unknown[], Result>(
    operation: (currentUser: CurrentUser, userId: number, ...args: Args) => Operation<Result>,
  ) =>
  (...args: Args): Operation<Result> =>
  async (dispatch, getState) => {
    const state = getState();
    const userId = actingUserId(state);
    if (!userId) return { status: 'skipped' };
    return dispatch(operation(state.auth.data.currentUser as CurrentUser, userId, ...args));
  };
