import { useKeepAwake } from 'expo-keep-awake';
import { useLayoutEffect } from 'react';

import { useFailureAlert } from '@/shared/feedback/useFailureAlert';
import { useIsInFront, useIsStackInFront } from '@/shared/navigation/useIsInFront';
import { useIsDrawn } from '@/shared/useIsDrawn';
import { actingUserId } from '@/store/actingUser';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { clearWorkoutsError } from '../actions';
import { CoachView } from '../athlete/CoachView';
import { leaveProgramLibrary } from '../programs/programChoices';
import { AthleteDay } from './AthleteDay';
import { useWorkoutsLoader } from './useWorkoutsLoader';

/** The day view: the athlete's own day, or that of the athlete whom a coach has chosen. */
export function Workouts() {
  const { userSettings } = useCurrentUser();
  // True under other pages of this stack, but not under the menu's.
  const isTraining = useIsStackInFront();
  const hasUser = useAppSelector((state) => actingUserId(state) !== undefined);
  useWorkoutsLoader();
  useWorkoutsFailures();
  useReturnFromLibrary();
  if (!hasUser) return <CoachView />;
  return (
    <>
      {isTraining && userSettings?.workoutScreenAlwaysOn ? <KeepAwake /> : null}
      <AthleteDay />
    </>
  );
}

function KeepAwake() {
  // Browsers may refuse, and then there is nothing to release.
  useKeepAwake(undefined, { suppressDeactivateWarnings: true });
  return null;
}

/** Leaves the program library, whichever way leads here, and when the program's day is taken away. */
function useReturnFromLibrary() {
  const dispatch = useAppDispatch();
  const isInFront = useIsInFront();
  const hasDay = useAppSelector(({ programs }) => programs.data.selectedProgramDay !== undefined);
  useLayoutEffect(() => {
    if (isInFront && !hasDay) dispatch(leaveProgramLibrary());
  }, [dispatch, hasDay, isInFront]);
}

function useWorkoutsFailures() {
  const dispatch = useAppDispatch();
  const failure = useAppSelector(({ workouts }) => workouts.ui.workoutsError);
  // As the page opens, the day is asked for anew: what failed before, on the dashboard, is over.
  const isOpen = useIsDrawn(true);
  useFailureAlert(isOpen ? failure : null, () => dispatch(clearWorkoutsError()));
}
