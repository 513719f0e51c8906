import { useSyncExternalStore } from 'react';

import { formatTime } from '@/shared/dates';
import type { Day } from '@/shared/types';
import { useUserZone } from '@/shared/useUserZone';

function everyMinute(check: () => void) {
  const timer = setInterval(check, 60_000);
  return () => clearInterval(timer);
}

/** Today where the user is at home. Follows the clock past midnight. */
export function useUserToday(): Day {
  const zone = useUserZone();
  return useSyncExternalStore(everyMinute, () => formatTime(new Date(), 'YYYY-MM-DD', zone));
}
