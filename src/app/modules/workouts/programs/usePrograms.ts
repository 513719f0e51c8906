import { useAppDispatch } from '@/store/hooks';

import type { DayBasedProgram, DayBasedProgramDay, DayBasedProgramWeek } from '../types';
import {
  completeProgram,
  loadPrograms,
  markProgramDay,
  openNextSession,
  openProgram,
  openProgramDay,
  openProgramWeek,
  resetProgram,
  stepProgramDay,
} from './programChoices';

/** Actions on the programs of the user whose workouts are shown. The screens navigate. */
export function usePrograms() {
  const dispatch = useAppDispatch();
  return {
    handleLoadPrograms: () => dispatch(loadPrograms()),
    handleOpenProgram: (program: DayBasedProgram) => dispatch(openProgram(program)),
    handleOpenWeek: (week: DayBasedProgramWeek) => dispatch(openProgramWeek(week)),
    handleOpenDay: (day: DayBasedProgramDay) => dispatch(openProgramDay(day)),
    /** Returns false if there is none to open. The user has been told. */
    handleOpenNextSession: () => dispatch(openNextSession()),
    handleStepDay: (by: 1 | -1) => void dispatch(stepProgramDay(by)),
    handleMarkDay: (status: 'Completed' | 'Skipped') => dispatch(markProgramDay(status)),
    handleResetProgram: () => dispatch(resetProgram()),
    handleCompleteProgram: () => dispatch(completeProgram()),
  };
}
