import { openInSteps } from '@/shared/navigation/openPage';
import type { AppThunk } from '@/store/serverOperation';

import { healthConnection } from './health';

/** From anywhere. Whose phone is not connected learns next how to do it. */
export const openWearables = (): AppThunk => (_, getState) => {
  const connection = healthConnection(getState());
  const isMissing = connection !== undefined && !connection?.isThisPhone;
  openInSteps(['Wearables'], isMissing ? ['WearableOnboardingScreen'] : undefined, 800);
};
