import dayjs from 'dayjs';

import type { Colour, Day } from '@/shared/types';

import type { Person } from '../people';
import { annsDays, annsOptOuts, annsRecords, type PlannedDay } from './annsDays.demo';
import { type Strength, training } from './plannedItems.demo';
import type { Training } from './training';
import { trainingWeek } from './trainingWeek.demo';
import { enterUsualResults } from './usualResult.demo';

export type CalendarDay = Training & { date: Day; colour: Colour | null };

const ANN = 12;
const CARA = 14;
const LAST_GENERATED = 150;

const FIRST_DAY = -30;
const LAST_DAY = 8;

/** Who trains by a plan: neither Cara nor those who joined later. */
export const hasPlan = ({ id, memberships }: Person, accountCode: number) =>
  id !== CARA &&
  id <= LAST_GENERATED &&
  memberships.some((membership) => membership.accountCode === accountCode && !membership.admin);

/** Now, or some days ago: everybody gets a little stronger each week. */
export const strengthOf = ({ id, gender, settings }: Person, offset = 0): Strength => {
  const now = id === ANN ? 205 : (gender === 1 ? 265 : 175) + ((id * 7) % 10) * 10;
  const squat = now * (1 - 0.015 * Math.floor(Math.max(0, -offset) / 7));
  return settings.weight === 'kgs' ? { unit: 'kgs', squat: squat / 2.2 } : { unit: 'lbs', squat };
};

/** From 30 days ago to 8 days ahead. What lies behind today has its results. */
export function demoWorkouts(person: Person, accountCode: number, today: Day): CalendarDay[] {
  if (!hasPlan(person, accountCode)) return [];
  const isMain = person.id === ANN && accountCode === 500;
  // Not everybody does the same on the same day.
  const shift = isMain ? 0 : person.id + accountCode;

  const plannedDay = (offset: number): PlannedDay | null => {
    const strength = strengthOf(person, offset);
    const usual = trainingWeek(strength)[(((offset + shift) % 7) + 7) % 7] ?? null;
    return (isMain && annsDays(strength, usual?.items ?? [])[offset]?.()) || usual;
  };

  const days: CalendarDay[] = [];
  for (let offset = FIRST_DAY; offset <= LAST_DAY; offset++) {
    const planned = plannedDay(offset);
    if (!planned) continue;
    const date = dayjs(today).add(offset, 'day').format('YYYY-MM-DD');
    const firstId = person.id * 10_000 + (accountCode === 500 ? 0 : 5000) + (offset - FIRST_DAY) * 100 + 1;
    const day = { ...training(planned.title, planned.items, firstId), date, colour: planned.colour ?? null };
    if (isMain) enterAnnsOwn(day, offset);
    if (offset < 0) enterUsualResults(day, new Date(`${date}T17:00:00`), offset % 10 ? 1 : 0.5);
    days.push(day);
  }
  return days;
}

function enterAnnsOwn(day: CalendarDay, offset: number) {
  const optOut = annsOptOuts[offset];
  const lift = day.items.find(({ exercise }) => exercise);
  if (optOut && lift) day.results.set(lift.id, { optOut });
  day.newRecords = annsRecords[offset] ?? [];
}
