import { useIsAppInFront } from '@/platform/useIsAppInFront';

import { today } from './dates';
import { useClock } from './useClock';

/** Today where the phone is. Follows the clock past midnight, and looks at it when the user comes back to the app. */
export function useToday() {
  useIsAppInFront();
  return useClock(today);
}
