import type { Day } from '@/shared/types';

import { dayOf } from '../dates';
import type { Asked } from './itemEntry';
import type { Training } from './training';

export type Session = { date: Day; training: Training };

/** The calendar day of a moment, where the athlete is. */
export const athletesDay = (moment: Date, { target, organisation }: Asked) =>
  dayOf(moment, target.userTimeZone || organisation.settings.timeZone);

/** All days on which the athlete entered something, newest first. One of a program has the date of its last entry. */
export function sessionsOf(asked: Asked): Session[] {
  const { target, organisation, data } = asked;
  const programDays = data.programs(target, organisation.accountCode).flatMap(({ days }) => days);
  return [
    ...data.workouts(target, organisation.accountCode).map((training) => ({ date: training.date, training })),
    ...programDays.map((training) => ({
      date: athletesDay(training.savedAt.at(-1) ?? data.clock(), asked),
      training,
    })),
  ]
    .filter(({ training }) => training.results.size)
    .sort((a, b) => b.date.localeCompare(a.date));
}
