import { formatTime } from '@/shared/time/dates';
import { useClock } from '@/shared/time/useClock';
import { useUserZone } from '@/shared/time/useUserZone';
import type { Day } from '@/shared/types';

/** Today where the user is at home. Follows the clock past midnight. */
export function useUserToday(): Day {
  const zone = useUserZone();
  return useClock(() => formatTime(new Date(), 'YYYY-MM-DD', zone));
}
