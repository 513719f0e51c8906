import { displayDay } from '@/modules/wearables/displayDay';

test("is the user's date, from midnight where the phone is, for 24 hours", () => {
  jest.setSystemTime(new Date('2024-03-05T20:30:00Z'));
  const day = displayDay('Asia/Tokyo');
  expect(day).toMatchObject({
    stringFormat: '2024-03-06',
    monthAndDayFormat: 'March 6th',
    longStringFormatStart: 'Wednesday, March 6th 2024, 12:00:00 am',
    longStringFormatEnd: 'Thursday, March 7th 2024, 12:00:00 am',
    unixStartOfDay: String(new Date(2024, 2, 6).getTime() / 1000),
  });
  expect(Number(day.unixEndOfDay) - Number(day.unixStartOfDay)).toBe(86_400);
  expect(displayDay('America/Chicago').stringFormat).toBe('2024-03-05');
});
