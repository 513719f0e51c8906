import { dateOf, dayOf, today } from '@/shared/time/dates';

import { midnight } from './wallClock';

const { DateTimeFormat } = Intl;

let seconds = 0;

/** As on phones after a journey: `Date` keeps the zone of the start. */
function travelTo(zone: string) {
  seconds += 1;
  jest.advanceTimersByTime(seconds * 1000);
  jest
    .spyOn(Intl, 'DateTimeFormat')
    .mockImplementation(
      (locale, { timeZone = zone, ...parts } = {}) => new DateTimeFormat(locale, { ...parts, timeZone }),
    );
}

test('after a journey the day is that of the new place, without a restart', () => {
  jest.setSystemTime(new Date('2027-03-10T16:00:00Z'));
  travelTo('America/New_York');
  expect(today()).toBe('2027-03-10');
  travelTo('Asia/Tokyo');
  expect(today()).toBe('2027-03-11');
  expect(midnight(new Date())).toEqual(new Date('2027-03-10T15:00:00Z'));
});

test.each([
  ['the clock goes forward', 'America/New_York', '2027-03-14', '05:00', '04:00'],
  ['back', 'America/New_York', '2027-11-07', '04:00', '05:00'],
  ['forward at midnight, which it leaves out', 'America/Santiago', '2027-09-05', '04:00', '03:00'],
  ['back at midnight, so that an hour comes twice', 'America/Havana', '2027-11-07', '04:00', '05:00'],
])('a day on which %s', (_, zone, day, start, nextStart) => {
  travelTo(zone);
  const noon = dateOf(day);
  expect(dayOf(noon)).toBe(day);
  expect(midnight(noon)).toEqual(new Date(`${day}T${start}:00Z`));
  expect(midnight(noon, 1).toISOString().slice(11, 16)).toBe(nextStart);
});
