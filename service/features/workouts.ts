import dayjs from 'dayjs';

import type { WorkoutCalendarDay, WorkoutDay } from '@/modules/workouts/types';
import type { Day } from '@/shared/types';

import { refuse } from '../refusal';
import { route } from '../router';
import { type Asked, isCoach, itemsFor, optOut, submitItem } from './itemEntry';
import { progressOf, statusColours } from './training';

const dayAt = (date: Day, { target, organisation, data }: Asked) =>
  data.workouts(target, organisation.accountCode).find((day) => day.date === date);

const plannedDay = (date: Day, asked: Asked) => dayAt(date, asked) ?? refuse(404, 'No workout on this day');

const asksForHidden = ({ query, ...asked }: Asked & { query: URLSearchParams }) =>
  isCoach(asked) && query.get('showHiddenItems') === 'true';

export const workouts = [
  route('GET', '{scope}/workouts/:date', (asked): WorkoutDay => {
    const day = dayAt(asked.params.date, asked);
    const items = day ? itemsFor(day, asked, asksForHidden(asked)) : [];
    return {
      title: day?.title ?? null,
      workoutItems:
        asked.query.get('organizeBySession') === 'true'
          ? items
          : items.flatMap(({ sessionBreakItems = [], ...item }) => [item, ...sessionBreakItems]),
    };
  }),

  route('GET', '{scope}/workouts/overview', (asked): WorkoutCalendarDay[] => {
    const [first, last] = rangeOf(asked.query);
    const showsHidden = asksForHidden(asked);
    const days = new Map(
      asked.data.workouts(asked.target, asked.organisation.accountCode).map((day) => [day.date, day]),
    );
    return Array.from({ length: dayjs(last).diff(first, 'day') + 1 }, (_, index) => {
      const date = dayjs(first).add(index, 'day').format('YYYY-MM-DD');
      const day = days.get(date);
      const { status, ...counts } = progressOf(day ?? { items: [], results: new Map() }, showsHidden);
      return {
        date,
        title: day?.title ?? null,
        backgroundColorCode: day?.colour ?? null,
        statusColorCode: statusColours[status],
        statusDescription: status.toUpperCase().replace(' ', '_'),
        ...counts,
      };
    });
  }),

  route('POST', '{scope}/workouts/:date/items/:assignedId', (asked) =>
    submitItem(plannedDay(asked.params.date, asked), asked.params.assignedId, asked),
  ),

  route('POST', '{scope}/workouts/:date/items/:assignedId/opt-out', (asked) =>
    optOut(plannedDay(asked.params.date, asked), asked.params.assignedId, asked),
  ),
];

const LONGEST_RANGE = 3700;

/** Both ends of the range in a query. */
export function rangeOf(query: URLSearchParams): [Day, Day] {
  const [first = '', last = ''] = ['dateRangeStart', 'dateRangeEnd'].map((name) => query.get(name) ?? '');
  const length = dayjs(last).diff(first, 'day');
  return length < LONGEST_RANGE ? [first, last] : refuse(400, 'The range needs its first and its last day');
}
