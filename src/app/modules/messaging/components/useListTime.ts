import { addDays } from '@/shared/time/calendarDays';
import { formatTime } from '@/shared/time/dates';
import { useUserToday } from '@/shared/time/useUserToday';
import { useUserZone } from '@/shared/time/useUserZone';

/** Formats when something in a list happened: today the hour, then the day. */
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
