import { useEffect } from 'react';
import type { CurrentUser } from '@/shared/types';

import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useSettled } from '@/shared/useSettled';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';
import { chosenDay } from './chosenDay';
import { fetchDaySummary } from './fetchDaySummary';

const loadSummary = (): AppThunk => (dispatch, getState) => {
  const day = chosenDay(getState());
  if (day) void dispatch(fetchDaySummary(getState().auth.data.currentUser as CurrentUser, day));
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
