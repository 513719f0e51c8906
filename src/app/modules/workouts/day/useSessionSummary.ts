import { useEffect } from 'react';

import type { CurrentUser } from '@/modules/auth/types';
import { fetchSessionByDate } from '@/modules/profile';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useSettled } from '@/shared/useSettled';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';
import { fetchDayBasedWorkoutSessionSummary } from '../programs/programOperations';
import { chosenDay } from './chosenDay';

const loadSummary = (): AppThunk => (dispatch, getState) => {
  const user = getState().auth.data.currentUser as CurrentUser;
  const day = chosenDay(getState());
  if (!day) return;
  const { userId, dayBasedProgramId } = day;
  if (dayBasedProgramId === undefined) {
    void dispatch(fetchSessionByDate(user, userId, user.accountCode, day.date));
  } else {
    const { dayNum } = day;
    void dispatch(fetchDayBasedWorkoutSessionSummary(user, userId, user.accountCode, dayBasedProgramId, dayNum));
  }
};

/** Changes with the person, the date and the day of a program. */
const nameOfDay = (state: RootState) => Object.values(chosenDay(state) ?? {}).join();

/** Keeps the summary of the chosen day loaded. The answer loads it again. */
export function useSessionSummary() {
  const dispatch = useAppDispatch();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const day = useSettled(useAppSelector(nameOfDay));
  useEffect(() => {
    if (day && !offlineOrOfflineModeOn) dispatch(loadSummary());
  }, [dispatch, day, offlineOrOfflineModeOn]);
  return () => dispatch(loadSummary());
}
