import { openInSteps } from '@/shared/navigation/openPage';
import type { AppThunk } from '@/store/serverOperation';

import { healthConnection } from './health';
import { getAllDeviceConnectionsForUser } from './operations';

/** Opens the health data from anywhere, or the explanation of how to connect a phone. */
export const openWearables = (): AppThunk => (dispatch, getState) => {
  const answer = healthConnection(getState()) === undefined && dispatch(getAllDeviceConnectionsForUser());
  const next = async () => {
    await answer;
    const connection = healthConnection(getState());
    return connection === undefined || connection?.isThisPhone ? undefined : (['WearableOnboardingScreen'] as const);
  };
  openInSteps(['Wearables'], next, 800);
};
