import dayjs from 'dayjs';

import type { Day, SessionSummary } from '@/shared/types';

import { refuse } from '../refusal';
import { route } from '../router';
import type { Asked } from './itemEntry';
import { findProgramDay } from './programs';
import { athletesDay, type Session, sessionsOf } from './sessions';
import { flat, type Training } from './training';
import { isEmpty, withResult } from './workoutForms';
import { rangeOf } from './workouts';

const noData: SessionSummary = { hasData: false };

const numberOf = (value: unknown) => Number(String(value ?? 0).replace(',', '.')) || 0;

const total = (numbers: number[]) => Math.round(numbers.reduce((sum, one) => sum + one, 0) * 10) / 10;

function figuresOf({ items, results, savedAt }: Training) {
  const sets = flat(items)
    .filter(({ type }) => type !== 'H')
    .flatMap((item) => {
      const { tableData = [] } = withResult(item, results.get(item.id));
      return tableData.map(({ values }) => ({ isLift: item.type === 'L', values }));
    })
    .filter(({ values }) => values.every(({ value, readOnly }) => readOnly || !isEmpty(value)))
    .map(({ isLift, values }) => {
      const [load, reps] = ['primary1', 'reps'].map((name) =>
        numberOf(values.find(({ valueName }) => valueName === name)?.value),
      ) as [number, number];
      return { reps, tonnage: isLift ? load * reps : 0 };
    });
  return {
    sets: sets.length,
    reps: total(sets.map(({ reps }) => reps)),
    tonnage: total(sets.map(({ tonnage }) => tonnage)),
    minutes: minutesOf(savedAt),
  };
}

const LONGEST_PAUSE = 60;

/** From the first save to the last, without the hours in which nobody trained. */
function minutesOf(savedAt: Date[]) {
  const pauses = savedAt.slice(1).map((moment, index) => dayjs(moment).diff(savedAt[index], 'minute'));
  return Math.max(1, total(pauses.filter((pause) => pause <= LONGEST_PAUSE)));
}

/** "45 min", "2 h", "1 h 5 min" */
function durationText(duration: number) {
  const [hours, minutes] = [Math.floor(Math.round(duration) / 60), Math.round(duration) % 60];
  return [hours && `${hours} h`, (minutes || !hours) && `${minutes} min`].filter(Boolean).join(' ');
}

function summaryOfOne(training: Training | undefined, date?: Day): SessionSummary {
  if (!training?.results.size) return noData;
  const { sets, reps, tonnage, minutes } = figuresOf(training);
  return {
    hasData: true,
    sessionDate: date,
    setsCompleted: sets,
    repsCompleted: reps,
    tonnage,
    sessionDurationDescription: durationText(minutes),
    newPRs: training.newRecords,
  };
}

function summaryOfDays(sessions: Session[], dayCount: number): SessionSummary {
  if (!sessions.length) return noData;
  const figures = sessions.map(({ training }) => figuresOf(training));
  const both = (name: 'sets' | 'reps' | 'tonnage' | 'minutes') => {
    const sum = total(figures.map((one) => one[name]));
    return { sum, average: sum / dayCount };
  };
  const duration = both('minutes');
  // Newest first: of two records in one exercise the later one counts.
  const records = sessions.flatMap(({ training }) => training.newRecords);
  return {
    hasData: true,
    setsCompleted: both('sets'),
    repsCompleted: both('reps'),
    tonnage: both('tonnage'),
    sessionDurationDescription: { sum: durationText(duration.sum), average: durationText(duration.average) },
    newPRs: records.filter(
      (one, index) => records.findIndex(({ exerciseId }) => exerciseId === one.exerciseId) === index,
    ),
  };
}

const summaryOfRange = (asked: Asked, first: Day, last: Day) =>
  summaryOfDays(
    sessionsOf(asked).filter(({ date }) => date >= first && date <= last),
    dayjs(last).diff(first, 'day') + 1,
  );

export const sessionSummaries = [
  route('GET', '{scope}/workouts/:date/summary', ({ params: { date }, target, organisation, data }) =>
    summaryOfOne(
      data.workouts(target, organisation.accountCode).find((day) => day.date === date),
      date,
    ),
  ),

  route('GET', '{scope}/day-based-workouts/:programId/days/:trueDayNum/summary', (asked) =>
    summaryOfOne(findProgramDay(asked.params, asked)),
  ),

  route('GET', '/me/accounts/:acc/workouts/summary/latest', (asked) => {
    const [latest] = sessionsOf(asked);
    return summaryOfOne(latest?.training, latest?.date);
  }),

  route('GET', '/me/accounts/:acc/workouts/summary/multiday', (asked) => {
    const dayCount = Number(asked.query.get('numDays'));
    if (!(dayCount > 0)) refuse(400, 'The number of days is missing');
    const today = athletesDay(asked.data.clock(), asked);
    const first = dayjs(today)
      .subtract(dayCount - 1, 'day')
      .format('YYYY-MM-DD');
    return summaryOfRange(asked, first, today);
  }),

  route('GET', '/me/accounts/:acc/workouts/summary', (asked) => {
    const [first, last] = rangeOf(asked.query);
    return summaryOfRange(asked, first, last);
  }),
];
