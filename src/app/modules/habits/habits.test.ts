import { waitFor } from '@testing-library/react-native';
import type { LayoutAnimationsValues } from 'react-native-reanimated';

import { switchAccounts } from '@/modules/auth';
import { authedClient, readAnswer } from '@/platform/http';
import { list } from '@/platform/schema';
import { addDays } from '@/shared/time/calendarDays';
import { today } from '@/shared/time/dates';

import { pass, sent, signIn, startApp, until } from '../../../../tests/unit/app';
import { follow } from './components/toNewPlace';
import { type HabitDay, questionOf } from './habitDay';
import { marksKey, withMarks } from './marks';
import { completeHabit, fetchHabitsForAccount, uncompleteHabit } from './operations';
import { Habit } from './types';
import { openFirst } from './useHabits';

const ANN: HabitDay = { accountCode: 500, userId: 12, day: today() };

async function startHabits(email: string, habitDay = ANN) {
  const app = await startApp(email);
  const { store } = app;
  const habits = () => {
    const state = store.getState();
    const { question, data = [] } = state.habit.data.habits;
    return question === questionOf(habitDay) ? withMarks(data, state.drafts[marksKey(state)], habitDay) : [];
  };
  const habit = (id: number) => habits().find((one) => one.id === id) as Habit;
  await store.dispatch(fetchHabitsForAccount(habitDay));
  return { ...app, habit };
}

test('a card turns at once, and back when the service refuses', async () => {
  const { store, service, habit } = await startHabits('ann.lee@example.test');
  service.addRule({ method: 'POST', path: '/me/habits/2', delayMs: 1000, status: 400, message: 'Not today' });
  const done = [1, 2].map((id) => store.dispatch(completeHabit(ANN, habit(id))));
  expect([1, 2].map((id) => habit(id).isComplete)).toEqual([true, true]);
  expect(habit(2)).toMatchObject({ completedCount: 3, hasReachedGoal: true });
  const outcomes = await until(Promise.all(done));
  expect(outcomes).toMatchObject([{ status: 'done' }, { status: 'failed', text: 'Not today' }]);
  expect([1, 2].map((id) => habit(id).isComplete)).toEqual([true, false]);
  expect(habit(1).currentStreak).toBe(9);
});

test('a habit that is undone while its completion is on its way ends open', async () => {
  const { store, service, habit } = await startHabits('ann.lee@example.test');
  service.addRule({ method: 'POST', path: '/me/habits/2', delayMs: 3000 });
  const done = store.dispatch(completeHabit(ANN, habit(2)));
  const undone = store.dispatch(uncompleteHabit(ANN, habit(2)));
  await until(Promise.all([done, undone]));
  expect(habit(2).isComplete).toBe(false);
  await store.dispatch(fetchHabitsForAccount(ANN));
  expect(habit(2).isComplete).toBe(false);
});

test('what is done goes directly behind the open habits, and what is open again behind the others', () => {
  const names = (habits: string) => [...habits].map((name) => ({ name, isComplete: name === name.toUpperCase() }));
  const order = (habits: string) =>
    openFirst(names(habits) as never[])
      .map(({ name }) => name)
      .join('');
  expect([order('aBcD'), order('AbcD'), order('abCd')]).toEqual(['acBD', 'bcAD', 'abdC']);
});

test('a card counts for the person and the day for which it was loaded', async () => {
  const yesterday = { ...ANN, day: addDays(today(), -2) };
  const { store, service, habit } = await startHabits('cole.hart@example.test', yesterday);
  const jog = habit(2);
  expect(jog.isComplete).toBe(true);
  await store.dispatch(fetchHabitsForAccount(ANN));
  service.clearRequests();
  await store.dispatch(uncompleteHabit(yesterday, jog));
  const [change] = service.requests();
  expect([change?.method, change?.path, change?.body]).toEqual([
    'PUT',
    '/accounts/500/users/12/habits/2',
    JSON.stringify({ date: yesterday.day }),
  ]);
  const shownToday = store.getState().habit.data.habits;
  expect(shownToday.question).toBe(questionOf(ANN));
});

test('an answer that got lost counts, and a list that set out before a card was done does not undo it', async () => {
  const { store, service, habit } = await startHabits('ann.lee@example.test');
  service.addRule({ method: 'GET', path: '/me/habits', delayMs: 2000, status: 200, body: [{ ...habit(5) }] });
  const late = store.dispatch(fetchHabitsForAccount(ANN));
  service.addRule({ method: 'POST', path: '/me/habits/5', lose: true });
  const done = store.dispatch(completeHabit(ANN, habit(5)));
  const [{ status }] = await until(Promise.all([done, late]), { timeout: 5000 });
  expect([status, habit(5).isComplete]).toEqual(['done', true]);
  service.addRule({ method: 'PUT', path: '/me/habits/5', lose: true });
  const undone = store.dispatch(uncompleteHabit(ANN, habit(5)));
  expect([(await until(undone)).status, habit(5).isComplete]).toEqual(['done', false]);
  expect(['POST', 'PUT'].map((method) => sent({ service }, /habits.5/, method).length)).toEqual([1, 1]);
});

test.each(['session', 'app'])(
  'a habit done as the %s ends goes out again, with what was undone since',
  async (what) => {
    const { habit, ...app } = await startHabits('ann.lee@example.test');
    const { service, store } = app;
    service.addRule({ method: 'POST', path: '/me/habits/*', times: 2, delayMs: 3000, status: 401 });
    void store.dispatch(completeHabit(ANN, habit(2)));
    void store.dispatch(completeHabit(ANN, habit(5)));
    void store.dispatch(uncompleteHabit(ANN, habit(5)));
    let next: typeof app = app;
    if (what === 'app') next = await app.restart();
    else {
      service.addRule({ path: '/oauth/token', status: 400 });
      await waitFor(() => expect(store.getState().auth.data.currentUser.id).toBeUndefined(), { timeout: 5000 });
      await signIn(app, 'ann.lee@example.test');
    }
    // Any habits will do: those of yesterday evening would wait for a page that nobody opens.
    await next.store.dispatch(fetchHabitsForAccount({ ...ANN, day: addDays(today(), 1) }));
    await waitFor(() => expect(next.store.getState().drafts).toEqual({}));
    const data = readAnswer(list(Habit), await authedClient.get(`/me/habits?date=${today()}`));
    expect(data.filter(({ isComplete }) => isComplete).map(({ id }) => id)).toEqual([2, 4]);
  },
);

test('a habit done right before a change of organisation counts in the old one, and one done during it waits', async () => {
  const { store, service, habit } = await startHabits('ann.lee@example.test');
  const doneNow = async () => {
    const data = readAnswer(list(Habit), await authedClient.get(`/me/habits?date=${today()}`));
    return data.filter(({ isComplete }) => isComplete).map(({ id }) => id);
  };
  const switchTo = (accountCode: number) => {
    const change = store.dispatch(switchAccounts(accountCode));
    return until(change, { timeout: 6000 });
  };
  service.addRule({ method: 'POST', path: '/me/habits/2', delayMs: 3000 });
  void store.dispatch(completeHabit(ANN, habit(2)));
  await waitFor(() => expect(sent({ service }, /habits.2/, 'POST')).toHaveLength(1));
  const change = switchTo(700);
  void store.dispatch(completeHabit(ANN, habit(5)));
  await change;
  expect([store.getState().auth.data.currentUser.accountCode, await doneNow()]).toEqual([700, [4]]);

  await switchTo(500);
  expect(await doneNow()).toEqual([2, 4]);
  await store.dispatch(fetchHabitsForAccount(ANN));
  await waitFor(() => expect(store.getState().drafts).toEqual({}));
  expect(await doneNow()).toEqual([2, 4, 5]);

  // The change waits for an answer for a while only. Then the habit waits for the old one to be back.
  service.addRule({ method: 'POST', path: '/me/habits/3', delayMs: 20_000, drop: true });
  void store.dispatch(completeHabit(ANN, habit(3)));
  await waitFor(() => expect(sent({ service }, /habits.3/, 'POST')).toHaveLength(1));
  await switchTo(700);
  await pass(20_000);
  expect(await doneNow()).toEqual([4]);
  await switchTo(500);
  await store.dispatch(fetchHabitsForAccount(ANN));
  await waitFor(() => expect(store.getState().drafts).toEqual({}));
  expect(await doneNow()).toEqual([2, 3, 4, 5]);
});

test('cards follow one that grows frame by frame, and glide when they change places', () => {
  const startOf = (currentOriginY: number, targetOriginY: number) =>
    follow({ currentOriginY, targetOriginY } as LayoutAnimationsValues).initialValues.originY;
  expect([startOf(127, 139), startOf(139, 127), startOf(0, 127)]).toEqual([139, 127, 0]);
});
