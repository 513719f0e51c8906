import { waitFor } from '@testing-library/react-native';

import { addDays } from '@/shared/calendarDays';
import { today } from '@/shared/dates';
import { alerts } from '@/shared/feedback/alerts';

import { startApp } from '../../../../tests/unit/app';
import { type HabitDay, questionOf, withMarks } from './habitDay';
import { completeHabit, fetchHabitsForAccount, uncompleteHabit } from './operations';
import type { Habit } from './types';

afterEach(() => alerts.change(() => []));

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
  await waitFor(() => Promise.all(done));
  expect([1, 2].map((id) => habit(id).isComplete)).toEqual([true, false]);
  expect(habit(1).currentStreak).toBe(9);
  expect(alerts.items()).toMatchObject([{ title: 'Error', message: 'Not today' }]);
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
  await waitFor(() => Promise.all([done, late]), { timeout: 5000 });
  expect(habit(5).isComplete).toBe(true);
  expect(alerts.items()).toEqual([]);
});
