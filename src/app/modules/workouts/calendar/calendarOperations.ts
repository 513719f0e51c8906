import { addBreadcrumb, reportError } from '@/platform/crashReporting';
import { authedClient, readAnswer } from '@/platform/http';
import { list } from '@/platform/schema';
import { addDays } from '@/shared/time/calendarDays';
import type { Day } from '@/shared/types';
import { actingPath } from '@/store/actingUser';
import type { RootState } from '@/store/rootReducer';
import { type AppThunk, type Operation, serverOperation } from '@/store/serverOperation';

import { asksForHidden } from '../day/chosenDay';
import { WorkoutCalendarDay } from '../types';
import { calendarActions, setActiveWorkoutDate } from './calendarActions';

/** Both dates are included. With `mayShowHidden` a coach's switch decides whether hidden workouts count. */
export type CalendarRange = [start: Day, end: Day, mayShowHidden?: boolean];

/** Where the calendar of the user whose workouts are shown comes from. */
export const calendarPath =
  (...[start, end, mayShowHidden = false]: CalendarRange) =>
  (state: RootState): string | undefined => {
    const user = actingPath(state);
    const showsHidden = mayShowHidden && asksForHidden(state);
    return (
      user && `${user}/workouts/overview?dateRangeStart=${start}&dateRangeEnd=${end}&showHiddenItems=${showsHidden}`
    );
  };

export const fetchWorkoutCalendar =
  (...range: CalendarRange): Operation<WorkoutCalendarDay[]> =>
  async (dispatch, getState) => {
    const path = calendarPath(...range)(getState());
    if (!path) return { status: 'skipped' };
    return dispatch(
      serverOperation({
        actions: calendarActions.fetchCalendar,
        question: path,
        // Other days don't take the place of these.
        place: path,
        isWanted: (state) => path.startsWith(`${actingPath(state)}/`),
        request: async () => readAnswer(list(WorkoutCalendarDay), await authedClient.get(path)),
        rejection: ({ message: error, response }) => {
          addBreadcrumb('workout-calendar', `Error fetching workout calendar - ${path}`, { error });
          reportError(new Error(error));
          return response?.headers.message || 'Unexpected error fetching workout calendar';
        },
      }),
    );
  };

/** Moves the date, but not a day of a program, which has none. */
export const moveActiveDate =
  (by: 1 | -1): AppThunk =>
  (dispatch, getState) => {
    const { workouts, workoutCalendar } = getState();
    if (workouts.data.isViewingProgramLibrary) return;
    dispatch(setActiveWorkoutDate(addDays(workoutCalendar.data.activeWorkoutDate, by)));
  };
