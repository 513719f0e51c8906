import { actingPath } from '@/store/actingUser';
import { isLoading, type Loaded, shown } from '@/store/loaded';
import { loadFrom } from '@/store/loadFrom';
import type { LoadActions, OperationActions } from '@/store/operationActions';
import type { RootState } from '@/store/rootReducer';
import type { Operation } from '@/store/serverOperation';

import { programLoads } from './programActions';

export type ProgramList = keyof typeof programLoads;
type DataOf<List extends ProgramList> = (typeof programLoads)[List] extends OperationActions<infer Data> ? Data : never;

/** The path of a list for the current choice: the user's programs, one of them, a week or a day. */
export const programListPath =
  (list: ProgramList) =>
  (state: RootState): string | undefined => {
    const user = actingPath(state);
    const { selectedProgram, selectedProgramWeek: week, selectedProgramDay: day } = state.programs.data;
    if (!user) return undefined;
    if (list === 'programs') return `${user}/day-based-workouts`;
    if (!selectedProgram) return undefined;
    const program = `${user}/day-based-workouts/${selectedProgram.dayBasedProgramId}`;
    const paths = {
      programWeeks: `${program}/weeks`,
      programWeek: week && `${program}/weeks/${week.trueWeekNum}`,
      allProgramDays: `${program}/program-data`,
      programActive: `${program}/next-session`,
      dayBasedWorkoutSessionSummary: day && `${program}/days/${day.trueDayNum}/summary`,
    };
    return paths[list];
  };

export const heldProgramList =
  <List extends ProgramList>(list: List) =>
  ({ programs }: RootState) =>
    programs.data[list] as Loaded<DataOf<List>>;

/** A list, if it belongs to the current choice: `useAppSelector(programList('programWeeks'))`. */
export const programList =
  <List extends ProgramList>(list: List) =>
  (state: RootState) =>
    shown(heldProgramList(list)(state), programListPath(list)(state));

export const isProgramListLoading = (list: ProgramList) => (state: RootState) =>
  isLoading(heldProgramList(list)(state), programListPath(list)(state));

/** What it means that there is no such thing: the last session has been done, or nothing yet. */
const none: { [List in ProgramList]?: unknown } = {
  programActive: null,
  dayBasedWorkoutSessionSummary: { hasData: false },
};

export const loadProgramList = (list: ProgramList) => (path: string) =>
  loadFrom(programLoads[list] as LoadActions<unknown>, path, { none: none[list] });

const ofChosen = (list: ProgramList) => (): Operation => async (dispatch, getState) => {
  const path = programListPath(list)(getState());
  return path ? dispatch(loadProgramList(list)(path)) : { status: 'skipped' };
};

export const fetchPrograms = ofChosen('programs');
export const fetchProgramWeeks = ofChosen('programWeeks');
export const fetchProgramWeek = ofChosen('programWeek');
export const fetchAllProgramDays = ofChosen('allProgramDays');
export const fetchActiveProgram = ofChosen('programActive');
export const fetchDayBasedWorkoutSessionSummary = ofChosen('dayBasedWorkoutSessionSummary');
