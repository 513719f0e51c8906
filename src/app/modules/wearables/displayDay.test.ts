import { displayDay } from './displayDay';

test("is the user's date, from midnight where the phone is, for 24 hours", () => {
  const start = new Date(2024, 2, 6).getTime() / 1000;
  expect(displayDay('2024-03-06')).toEqual({
    stringFormat: '2024-03-06',
    monthAndDayFormat: 'March 6th',
    unixStartOfDay: String(start),
    unixEndOfDay: String(start + 86_400),
  });
});
