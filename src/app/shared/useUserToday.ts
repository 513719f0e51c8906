import { formatTime } from '@/shared/dates';
import type { Day } from '@/shared/types';
import { useClock } from '@/shared/useClock';
import { useUserZone } from '@/shared/useUserZone';

/** Today where the user is at home. Follows the clock past midnight. */
export function useUserToday(): Day {
  const zone = useUserZone();
  return useClock(() => formatTime(new Date(), 'YYYY-MM-DD', zone));
}
