import { formatTime } from '@/shared/time/dates';
import { useClock } from '@/shared/time/useClock';
import { useUserZone } from '@/shared/time/useUserZone';
import type { Day } from '@/shared/types';

/** Today in the user's time zone. Changes at midnight. */
export function useUserToday(): Day {
  const zone = useUserZone();
  return useClock(() => formatTime(new Date(), 'YYYY-MM-DD', zone));
}
