import type { CurrentUser } from '@/modules/auth/types';
import type { AppThunk, Outcome } from '@/store/serverOperation';

import { actingUserId } from './day/chosenDay';

type Operation<Args extends unknown[], Result> = (
  currentUser: CurrentUser,
  userId: number,
  ...args: Args
) => AppThunk<Promise<Outcome<Result>>>;

/** Runs an operation for the user whose workouts are shown. A coach who has chosen no athlete asks for nothing. */
export const forActingUser =
  <Args extends unknown[], Result>(operation: Operation<Args, Result>) =>
  (...args: Args): AppThunk<Promise<Outcome<Result>>> =>
  async (dispatch, getState) => {
    const state = getState();
    const userId = actingUserId(state);
    if (!userId) return { status: 'skipped' };
    return dispatch(operation(state.auth.data.currentUser as CurrentUser, userId, ...args));
  };
