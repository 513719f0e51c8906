import { execFileSync } from 'node:child_process';

import { setSharedAthlete } from '@/shared/state/actions';
import type { UserSummary } from '@/shared/types';

import { startApp } from '../../../../../tests/unit/app';
import type { WorkoutCalendarDay } from '../types';
import { fetchWorkoutCalendar } from './calendarOperations';

type Phone = { zone: string; now: string };

/** What phones make of a moment. Jest has one zone for all tests, so this is asked of a process of its own. */
function onPhones(phones: Phone[]) {
  const script = `
    import { today } from './src/app/shared/time/dates';
    import { addDays } from './src/app/shared/time/calendarDays';
    import { calendarMonths, calendarPageOf, monthDays, weekStrip } from './src/app/modules/workouts/calendar/calendarWindow';
    const RealDate = Date;
    const answers = ${JSON.stringify(phones)}.map(({ zone, now }) => {
      process.env.TZ = zone;
      globalThis.Date = class extends RealDate {
        constructor(...given) {
          super(...(given.length ? given : [now]));
        }
        static now = () => RealDate.parse(now);
      };
      const day = today();
      const { first, count } = weekStrip();
      const month = monthDays(day);
      return {
        days: [addDays(day, -1), day, addDays(day, 1)],
        strip: [first, addDays(first, count - 1), count],
        month: [month[0], month.at(-1), new Set(month).size],
        page: [calendarPageOf(day), calendarMonths()[calendarPageOf(day)], calendarMonths().length],
      };
    });
    console.log(JSON.stringify(answers));`;
  return JSON.parse(execFileSync('npx', ['tsx', '-e', script], { encoding: 'utf8' }));
}

test('days are those of the phone, in every zone and at a change of its clock', () => {
  const newYear = {
    days: ['2026-12-31', '2027-01-01', '2027-01-02'],
    strip: ['2024-12-29', '2028-01-01', 1099],
    month: ['2026-12-27', '2027-02-06', 42],
    page: [24, '2027-01-01', 37],
  };
  const cases = [
    {
      zone: 'America/Los_Angeles',
      now: '2027-01-01T07:59:00Z',
      expected: {
        days: ['2026-12-30', '2026-12-31', '2027-01-01'],
        strip: ['2024-12-29', '2028-01-01', 1099],
        month: ['2026-11-29', '2027-01-02', 35],
        page: [24, '2026-12-01', 37],
      },
    },
    { zone: 'UTC', now: '2027-01-01T00:00:00Z', expected: newYear },
    { zone: 'Pacific/Auckland', now: '2026-12-31T11:00:00Z', expected: newYear },
    {
      // The next day has no midnight.
      zone: 'America/Santiago',
      now: '2026-09-06T03:59:00Z',
      expected: {
        days: ['2026-09-04', '2026-09-05', '2026-09-06'],
        strip: ['2024-09-01', '2027-09-11', 1106],
        month: ['2026-08-30', '2026-10-03', 35],
        page: [24, '2026-09-01', 37],
      },
    },
  ];
  expect(onPhones(cases)).toEqual(cases.map(({ expected }) => expected));
});

test('only records that have changed are counted as new; another athlete has none yet', async () => {
  const { service, store } = await startApp('ann.lee@example.test');
  const answer = (...days: Partial<WorkoutCalendarDay>[]) =>
    service.addRule({ path: '/me/accounts/500/workouts/overview', status: 200, body: days });
  const held = () =>
    Object.values(store.getState().workoutCalendar.data.workoutCalendarAccum).map(
      ({ date, statusColorCode, loaded }) => `${date} ${statusColorCode} ${loaded}`,
    );
  const load = () => store.dispatch(fetchWorkoutCalendar('2027-01-05', '2027-01-06'));

  answer({ date: '2027-01-05', statusColorCode: 'red' }, { date: '2027-01-06', statusColorCode: 'red' });
  await load();
  answer({ date: '2027-01-05', statusColorCode: 'green' }, { date: '2027-01-06', statusColorCode: 'red' });
  await load();
  expect(held()).toEqual(['2027-01-05 green 1', '2027-01-06 red 0']);

  store.dispatch(setSharedAthlete({ id: 13 } as UserSummary));
  expect(held()).toEqual([]);
});
