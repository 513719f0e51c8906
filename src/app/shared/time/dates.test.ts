import { formatDay, formatTime, readDay, readGmt } from './dates';

test.each([
  ['October 15, 2021 3:41:16 PM', '2021-10-15T15:41:16.000Z'],
  ['March 14th, 2024, 7:05 pm', '2024-03-14T19:05:00.000Z'],
  ['May 1st, 2024, 12:00 AM', '2024-05-01T00:00:00.000Z'],
  ['May 1, 2024 12:30:00 PM', '2024-05-01T12:30:00.000Z'],
  ['Smarch 1, 2024 12:30:00 PM', undefined],
  ['2024-05-01', undefined],
  ['', undefined],
])('reads "%s" as GMT', (text, expected) => {
  expect(readGmt(text)?.toISOString()).toBe(expected);
});

test.each([
  ['2024-03-08T05:30:00Z', 'America/Los_Angeles', 'March 7th, 2024, 9:30 pm'],
  ['2024-03-08T08:00:00Z', 'America/Los_Angeles', 'March 8th, 2024, 12:00 am'],
  ['2024-07-01T12:05:00Z', 'America/Chicago', 'July 1st, 2024, 7:05 am'],
  ['2023-12-31T18:30:00Z', 'Asia/Kolkata', 'January 1st, 2024, 12:00 am'],
])('%s in %s', (at, zone, expected) => {
  expect(formatTime(new Date(at), 'MMMM Do, YYYY, h:mm a', zone)).toBe(expected);
});

test('a zone that does not exist leaves the time to the phone', () => {
  const at = new Date();
  expect(formatTime(at, 'YYYY-MM-DD HH:mm', 'Nowhere/Land')).toBe(formatTime(at, 'YYYY-MM-DD HH:mm'));
});

test.each([
  ['2026-12-31', '2026-12-31'],
  ['2026-12-31T20:00:00-05:00', '2026-12-31'],
  ['December 31st, 2026', '2026-12-31'],
  ['December 31, 2026 3:41:16 PM', '2026-12-31'],
  ['Thu, 31 Dec 2026 23:30:00 GMT', '2026-12-31'],
  ['1/5/2027', '2027-01-05'],
  ['2027/1/5', '2027-01-05'],
  ['0000-00-00', undefined],
  ['Yesterday', undefined],
])('the day of "%s" is %s', (text, expected) => {
  expect(readDay(text)).toBe(expected);
});

test('a calendar day stays the same day', () => {
  expect(formatDay('2027-01-31', 'MMMM Do, YYYY')).toBe('January 31st, 2027');
});
