import { useEffect } from 'react';

import { useIsAppInFront } from '@/platform/useIsAppInFront';
import { useOnChange } from '@/shared/useOnChange';
import { actingUserId } from '@/store/actingUser';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { shownDay } from './chosenDay';
import { loadChosenDay } from './dayOperations';

/** Keeps the chosen day loaded. Both the app and the day view use it, with one request. */
export function useWorkoutsLoader() {
  const dispatch = useAppDispatch();
  const { accountCode } = useCurrentUser();
  const userId = useAppSelector(actingUserId);
  const activeWorkoutDate = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.activeWorkoutDate);
  const isViewingProgramLibrary = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  const isConnected = useAppSelector(({ network }) => network.isConnected);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them is a part of the choice
  useEffect(() => {
    void dispatch(loadChosenDay());
  }, [dispatch, accountCode, userId, activeWorkoutDate, isViewingProgramLibrary]);

  // Others may have entered results meanwhile.
  const isAppInFront = useIsAppInFront();
  useOnChange(isAppInFront && isConnected, (isBack) => {
    dispatch((_, getState) => {
      const isShown = shownDay(getState()) !== undefined;
      if (isBack || !isShown) void dispatch(loadChosenDay({ isQuiet: isShown }));
    });
  });
}
