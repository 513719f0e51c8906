import { setAthletePickerVisibility, setSharedAthlete } from '@/shared/state/actions';
import type { UserSummary } from '@/shared/types';
import type { AppThunk } from '@/store/serverOperation';

import { setSelectedProgramDay } from './programActions';

/** A coach turns to an athlete. A day of a program is not taken along. */
export const chooseAthlete =
  (athlete: UserSummary): AppThunk =>
  (dispatch, getState) => {
    if (getState().workouts.data.isViewingProgramLibrary) dispatch(setSelectedProgramDay(undefined));
    dispatch(setSharedAthlete(athlete));
    dispatch(setAthletePickerVisibility(false));
  };
