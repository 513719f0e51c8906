import { waitFor } from '@testing-library/react-native';

import { addDays } from '@/shared/calendarDays';
import { today } from '@/shared/dates';

import { startApp } from '../../../../tests/unit/app';
import { type HabitDay, openFirst, questionOf, withMarks } from './habitDay';
import { completeHabit, fetchHabitsForAccount, uncompleteHabit } from './operations';
import type { Habit } from './types';

const ANN: HabitDay = { accountCode: 500, userId: 12, day: today() };

async function startHabits(email: string, habitDay = ANN) {
  const app = await startApp(email);
  const { store } = app;
  const habits = () => {
    const { habits: held, marks } = store.getState().habit.data;
    return held.of === questionOf(habitDay) ? withMarks(held.data ?? [], marks, habitDay) : [];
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
  const outcomes = await waitFor(() => Promise.all(done));
  expect(outcomes).toMatchObject([{ status: 'done' }, { status: 'failed', text: 'Not today' }]);
  expect([1, 2].map((id) => habit(id).isComplete)).toEqual([true, false]);
  expect(habit(1).currentStreak).toBe(9);
});

test('a habit that is undone while its completion is on its way ends open', async () => {
  const { store, service, habit } = await startHabits('ann.lee@example.test');
  service.addRule({ method: 'POST', path: '/me/habits/2', delayMs: 3000 });
  const done = store.dispatch(completeHabit(ANN, habit(2)));
  const undone = store.dispatch(uncompleteHabit(ANN, habit(2)));
  await waitFor(() => Promise.all([done, undone]));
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
  const [sent] = service.requests();
  expect([sent?.method, sent?.path, sent?.body]).toEqual([
    'PUT',
    '/accounts/500/users/12/habits/2',
    JSON.stringify({ date: yesterday.day }),
  ]);
  const shownToday = store.getState().habit.data.habits;
  expect(shownToday.of).toBe(questionOf(ANN));
});

test('an answer that got lost counts, and a list that set out before a card was done does not undo it', async () => {
  const { store, service, habit } = await startHabits('ann.lee@example.test');
  service.addRule({ method: 'GET', path: '/me/habits', delayMs: 2000, status: 200, body: [{ ...habit(5) }] });
  const late = store.dispatch(fetchHabitsForAccount(ANN));
  service.addRule({ method: 'POST', path: '/me/habits/5', lose: true });
  const done = store.dispatch(completeHabit(ANN, habit(5)));
  const [{ status }] = await waitFor(() => Promise.all([done, late]), { timeout: 5000 });
  expect([status, habit(5).isComplete]).toEqual(['done', true]);
});
