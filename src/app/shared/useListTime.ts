import { addDays } from './calendarDays';
import { formatTime } from './dates';
import { useUserToday } from './useUserToday';
import { useUserZone } from './useUserZone';

/** Says when something in a list happened: the hour today, then the day. Follows the clock past midnight. */
export function useListTime() {
  const zone = useUserZone();
  const today = useUserToday();
  return (at: Date) => {
    const day = formatTime(at, 'YYYY-MM-DD', zone);
    if (day === today) return formatTime(at, 'hh:mm A', zone);
    if (day === addDays(today, -1)) return 'Yesterday';
    return day === addDays(today, 1) ? 'Tomorrow' : formatTime(at, 'MMM D', zone);
  };
}
