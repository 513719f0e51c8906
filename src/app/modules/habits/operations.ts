import { authedClient, recordOf, rowsOf } from '@/platform/http';
import { newest } from '@/store/newest';
import { orArrived } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { type AppThunk, type Outcome, serverOperation } from '@/store/serverOperation';

import { habitActions, habitMarked, markEnded } from './actions';
import { type HabitDay, questionOf } from './habitDay';
import type { Habit } from './types';

const pathOf = ({ auth }: RootState, { accountCode, userId }: HabitDay) =>
  userId === auth.data.currentUser.id ? '/me/habits' : `/accounts/${accountCode}/users/${userId}/habits`;

const get = async (path: string, { day }: HabitDay) => rowsOf(await authedClient.get<Habit[]>(`${path}?date=${day}`));

export const fetchHabitsForAccount = (habitDay: HabitDay) =>
  serverOperation({
    actions: habitActions.loadHabits,
    of: questionOf(habitDay),
    request: ({ getState }) => {
      const path = pathOf(getState(), habitDay);
      // A load does this by itself only if its question is a path.
      return newest(path, () => get(path, habitDay));
    },
  });

/**
 * Marks a habit as done on the day for which its card was loaded, or takes that back. The second change of a habit and day
 * waits for the first.
 */
const markHabit =
  (isComplete: boolean) =>
  (habitDay: HabitDay, { id }: Habit): AppThunk<Promise<Outcome<unknown>>> =>
  (dispatch, getState, { operations }) => {
    const of = questionOf(habitDay);
    const send = isComplete ? authedClient.post<Habit> : authedClient.put<Habit>;
    return operations.inTurn(`${of}, ${id}`, async () => {
      // The path of the user's own habits doesn't name the organisation.
      if (getState().auth.data.currentUser.accountCode !== habitDay.accountCode) return { status: 'dropped' };
      const path = pathOf(getState(), habitDay);
      return dispatch(
        serverOperation({
          actions: isComplete ? habitActions.completeHabit : habitActions.uncompleteHabit,
          fallback: 'An error occurred',
          noAnswer: 'An error occurred',
          request: async () => {
            const answer = await orArrived(
              async () => recordOf(await send(`${path}/${id}`, { date: habitDay.day }), 'id'),
              async () => (await get(path, habitDay)).find((one) => one.id === id && one.isComplete === isComplete),
            );
            return { of, habit: answer };
          },
        }),
      );
    });
  };

/** The card turns at once, and back if the service refuses. */
export const completeHabit =
  (habitDay: HabitDay, habit: Habit): AppThunk<Promise<Outcome<unknown>>> =>
  async (dispatch) => {
    const mark = { of: questionOf(habitDay), id: habit.id, isComplete: true };
    dispatch(habitMarked(mark));
    const outcome = await dispatch(markHabit(true)(habitDay, habit));
    dispatch(markEnded(mark));
    return outcome;
  };

export const uncompleteHabit = markHabit(false);
