import { shownPath } from '@/shared/navigation/focusedPath';
import { setAthletePickerVisibility, setSharedAthlete } from '@/shared/state/actions';
import type { UserSummary } from '@/shared/types';
import { actingUserId } from '@/store/actingUser';
import type { AppThunk } from '@/store/serverOperation';

import { loadChosenDay } from '../day/dayOperations';
import { setSelectedProgramDay } from '../programs/programActions';
import { leaveProgramLibrary } from '../programs/programChoices';

/** Chooses an athlete for a coach. A program's day that was chosen belongs to the one before. */
export const chooseAthlete =
  (athlete: UserSummary): AppThunk =>
  (dispatch, getState) => {
    dispatch(setSelectedProgramDay(undefined));
    const isSame = actingUserId(getState()) === athlete.id;
    dispatch(setSharedAthlete(athlete));
    dispatch(setAthletePickerVisibility(false));
    const isInLibrary = shownPath().includes('ProgramLibraryScreens');
    if (!isInLibrary) dispatch(leaveProgramLibrary());
    // For the same person nothing else would.
    if (isSame) void dispatch(loadChosenDay());
  };
