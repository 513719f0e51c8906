/*
 * Shows habits for a given day and marks them as done or not done. Only `doneOn` is ever changed;
 * week, goal and streak are computed from it for each answer.
 */
import type { Habit } from '@/modules/habits/types';
import type { Day } from '@/shared/types';

import { expectBody, text } from '../body';
import { addDays } from '../dates';
import { refuse } from '../refusal';
import { route, type SignedInRequest } from '../router';
import type { StoredHabit } from './habits.demo';

/**
 * Sunday is 0 in JavaScript: (0 + 6) % 7 goes back 6 days, while Monday goes back none. Reading
 * the day in UTC keeps the server's time zone from shifting it.
 */
const mondayOf = (day: Day) => addDays(day, -((new Date(`${day}T00:00:00Z`).getUTCDay() + 6) % 7));
const weekOf = (day: Day) => Array.from({ length: 7 }, (_, index) => addDays(mondayOf(day), index));

/** Days, or for a weekly habit weeks, in a row. The last one may still be open. */
function streak({ cadence, doneOn, frequency }: StoredHabit, day: Day) {
  const isWeekly = cadence === 2;
  // A week is kept when at least `frequency` of its days are done, whichever day of it is passed.
  const isKept = (start: Day) =>
    isWeekly ? weekOf(start).filter((one) => doneOn.includes(one)).length >= frequency : doneOn.includes(start);
  const step = isWeekly ? 7 : 1;
  let count = 0;
  // If the current day or week is not kept yet, counting starts one step earlier, so an open day
  // does not break a streak. Done yesterday and the day before gives 2, and 3 once today is
  // marked.
  for (let at = isKept(day) ? day : addDays(day, -step); isKept(at); at = addDays(at, -step)) count += 1;
  return count;
}

/**
 * The goal is measured against the week from Monday to Sunday around `day`. A habit without a goal
 * never counts as having reached it.
 */
function shown(habit: StoredHabit, day: Day): Habit {
  const { doneOn, ...record } = habit;
  const completionArray = weekOf(day).map((date) => ({ date, completed: doneOn.includes(date) }));
  const completedCount = completionArray.filter(({ completed }) => completed).length;
  return {
    ...record,
    isComplete: doneOn.includes(day),
    completionArray,
    completedCount,
    hasReachedGoal: Boolean(record.goal) && completedCount >= (record.goal ?? 0),
    currentStreak: streak(habit, day),
  };
}

type Asked = Pick<SignedInRequest, 'data' | 'organisation' | 'target' | 'query' | 'body'>;

const list = ({ data, organisation, target, query }: Asked) =>
  data.habits(target, organisation.accountCode).map((habit) => shown(habit, query.get('date') ?? ''));

const mark =
  (isDone: boolean) =>
  ({ params, data, organisation, target, body }: Asked & { params: { habitId: number } }) => {
    const { date } = expectBody(body, { date: text });
    const habit =
      data.habits(target, organisation.accountCode).find(({ id }) => id === params.habitId) ??
      refuse(404, 'No such habit');
    // Removed first in both cases, so marking a day twice stores it once.
    const others = habit.doneOn.filter((day) => day !== date);
    habit.doneOn = isDone ? [...others, date] : others;
    return shown(habit, date);
  };

const ATHLETE = '/accounts/:acc/users/:userId/habits';

export const habits = [
  route('GET', '/me/habits', list),
  route('GET', ATHLETE, list),
  route('POST', '/me/habits/:habitId', mark(true)),
  route('POST', `${ATHLETE}/:habitId`, mark(true)),
  route('PUT', '/me/habits/:habitId', mark(false)),
  route('PUT', `${ATHLETE}/:habitId`, mark(false)),
];
