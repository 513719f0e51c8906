import { shownPath } from '@/shared/navigation/focusedPath';
import { setAthletePickerVisibility, setSharedAthlete } from '@/shared/state/actions';
import { addDays } from '@/shared/time/calendarDays';
import { today } from '@/shared/time/dates';
import type { UserSummary } from '@/shared/types';
import { actingUserId } from '@/store/actingUser';
import type { AppThunk } from '@/store/serverOperation';

import { fetchWorkoutCalendar } from './calendar/calendarOperations';
import { loadChosenDay } from './day/dayOperations';
import { setSelectedProgramDay } from './programs/programActions';
import { leaveProgramLibrary } from './programs/programChoices';

/** Chooses an athlete for a coach, and leaves a program's day. */
export const chooseAthlete =
  (athlete: UserSummary): AppThunk =>
  (dispatch, getState) => {
    const isSame = actingUserId(getState()) === athlete.id;
    if (getState().workouts.data.isViewingProgramLibrary) dispatch(setSelectedProgramDay(undefined));
    dispatch(setSharedAthlete(athlete));
    dispatch(setAthletePickerVisibility(false));
    const isInLibrary = shownPath().includes('ProgramLibraryScreens');
    if (!isInLibrary) dispatch(leaveProgramLibrary());
    if (!isSame) return;
    // Choosing empties the calendar, and no screen would load it again for the same person.
    void dispatch(fetchWorkoutCalendar(addDays(today(), -42), addDays(today(), 42), true));
    void dispatch(loadChosenDay());
  };
