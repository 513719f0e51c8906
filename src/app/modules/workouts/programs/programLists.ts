import type { CurrentUser } from '@/shared/types';
import { actingUserId } from '@/store/actingUser';
import type { RootState } from '@/store/rootReducer';

import { programPath, programsPath } from './programPaths';
import type { ProgramLists } from './programsReducer';

/** Path of what the user has chosen now: his programs, one of them, a week or a day of it. */
function chosenPath(state: RootState, list: keyof ProgramLists): string | undefined {
  const userId = actingUserId(state);
  const { selectedProgram, selectedProgramWeek, selectedProgramDay } = state.programs.data;
  if (!userId) return undefined;
  const user = state.auth.data.currentUser as CurrentUser;
  if (list === 'programs') return programsPath(user, userId);
  if (!selectedProgram) return undefined;
  const path = programPath(user, userId, selectedProgram.dayBasedProgramId);
  if (list === 'programWeek') return `${path}/weeks/${selectedProgramWeek?.trueWeekNum}`;
  if (list === 'dayBasedWorkoutSessionSummary') return `${path}/days/${selectedProgramDay?.trueDayNum}`;
  return path;
}

/** A list while it belongs to what the user has chosen: `useAppSelector(programList('programWeeks'))`. */
export const programList =
  <List extends keyof ProgramLists>(list: List) =>
  (state: RootState): ProgramLists[List] | undefined => {
    const { data } = state.programs;
    return data.loadedFor[list] === chosenPath(state, list) ? data[list] : undefined;
  };
