import { authedClient, readAnswer } from '@/platform/http';
import { randomId } from '@/platform/randomId';
import { id, laidOver, list, readAs, record } from '@/platform/schema';
import { wait } from '@/platform/wait';
import { telling } from '@/shared/feedback/telling';
import type { Day } from '@/shared/types';
import { askAgainIfChanged } from '@/store/askAgainIfChanged';
import { draftWritten, sendingEnded } from '@/store/drafts';
import { orArrived } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { type AppThunk, type Operation, type Outcome, serverOperation } from '@/store/serverOperation';

import { habitActions } from './actions';
import { type HabitDay, questionOf } from './habitDay';
import { type Mark, marked, markId, marksKey } from './marks';
import { Habit } from './types';

const pathOf = ({ auth }: RootState, { accountCode, userId }: HabitDay) =>
  userId === auth.data.currentUser.id ? '/me/habits' : `/accounts/${accountCode}/users/${userId}/habits`;

const getHabits = async (path: string, day: Day) =>
  readAnswer(list(Habit), await authedClient.get(`${path}?date=${day}`));

export const fetchHabitsForAccount = (habitDay: HabitDay) =>
  serverOperation({
    actions: habitActions.loadHabits,
    question: questionOf(habitDay),
    request: ({ getState }) => {
      const path = pathOf(getState(), habitDay);
      // Loads do this by themselves only if their question is a path.
      return askAgainIfChanged(path, () => getHabits(path, habitDay.day));
    },
    next: (_, { dispatch }) => dispatch(sendStopped),
  });

/**
 * Marks a habit as done on the day for which its card was loaded, or takes that back. The second change of a habit and day
 * waits for the first. What the service refuses, or doesn't answer, is over; what was stopped before that stays.
 */
const markHabit =
  (mark: Mark): Operation =>
  async (dispatch, getState, { operations }) => {
    const { habitDay, habit, isComplete } = mark;
    const key = marksKey(getState());
    const draft = { id: markId(habitDay, habit), values: mark };
    const sending = randomId();
    dispatch(draftWritten({ key, draft: { ...draft, sending } }));
    const outcome = await operations.inTurn(draft.id, async (): Promise<Outcome<unknown>> => {
      // The path of the user's own habits doesn't name the organisation.
      const isHere = marksKey(getState()) === key && getState().auth.ui.switchingTo === null;
      if (!isHere) return { status: 'dropped' };
      const path = pathOf(getState(), habitDay);
      const method = isComplete ? 'post' : 'put';
      return dispatch(
        serverOperation({
          actions: habitActions.markHabit,
          fallback: 'An error occurred',
          noAnswer: 'An error occurred',
          request: async ({ stopIfOver }) => {
            const change = async () => {
              stopIfOver();
              return (await authedClient[method](`${path}/${habit.id}`, { date: habitDay.day })).data;
            };
            const data = await orArrived(change, async () => {
              const now = (await getHabits(path, habitDay.day)).find((one) => one.id === habit.id);
              return now?.isComplete === isComplete ? now : change();
            });
            // Only the habit itself: the answer may be about something else, or lack it.
            const isIt = readAs(record({ id }), data)?.id === habit.id;
            const now = laidOver(marked(habit, habitDay.day, isComplete), isIt ? data : undefined);
            return { question: questionOf(habitDay), habit: readAs(Habit, now) ?? habit };
          },
        }),
      );
    });
    dispatch(sendingEnded({ key, sending, back: outcome.status === 'dropped' ? draft : undefined }));
    return outcome;
  };

/** Turns the card at once, and back if the service refuses. */
export const completeHabit = (habitDay: HabitDay, habit: Habit) => markHabit({ habitDay, habit, isComplete: true });
export const uncompleteHabit = (habitDay: HabitDay, habit: Habit) => markHabit({ habitDay, habit, isComplete: false });

/**
 * Sends marks again that were stopped by a sign-out, the end of the app or a change of organisation. They name their
 * day.
 */
const sendStopped: AppThunk = (dispatch, getState) => {
  const stopped = getState().drafts[marksKey(getState())]?.filter(({ sending }) => !sending) ?? [];
  // The newest comes first.
  for (const { values } of stopped.reverse()) {
    const mark = values as Mark;
    void dispatch(telling(markHabit(mark), mark.habit.name));
  }
};

/** The longest wait (ms), as there may be no network. */
const PATIENCE = 5000;

/**
 * Before a change of organisation: the paths of the user's own habits don't name it, so what is on its way would count in
 * the new one. What has no answer after a while is given up, and goes out again when he is back.
 */
export const settleHabits =
  (): AppThunk<Promise<void>> =>
  async (dispatch, _, { operations }) => {
    const change = habitActions.markHabit.start.type;
    await Promise.race([operations.free(change), wait(PATIENCE)]);
    operations.leavePlace(change, dispatch);
  };
