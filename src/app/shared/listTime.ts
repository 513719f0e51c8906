import { addDays } from './calendarDays';
import { formatTime } from './dates';

/** When something in a list happened: the hour today, then the day. */
export function listTime(at: Date, zone: string | undefined) {
  const dayIn = (moment: Date) => formatTime(moment, 'YYYY-MM-DD', zone);
  const [day, today] = [dayIn(at), dayIn(new Date())];
  if (day === today) return formatTime(at, 'hh:mm A', zone);
  if (day === addDays(today, -1)) return 'Yesterday';
  return day === addDays(today, 1) ? 'Tomorrow' : formatTime(at, 'MMM D', zone);
}
