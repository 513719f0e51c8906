import { addBreadcrumb, reportError } from '@/platform/crashReporting';
import { authedClient, readAnswer } from '@/platform/http';
import { list } from '@/platform/schema';
import { addDays } from '@/shared/time/calendarDays';
import type { CurrentUser, Day } from '@/shared/types';
import { actingUserId, forActingUser } from '@/store/actingUser';
import { type AppThunk, serverOperation } from '@/store/serverOperation';
import { userPath } from '@/store/userPath';

import { asksForHidden } from '../day/chosenDay';
import { WorkoutCalendarDay } from '../types';
import { calendarActions, setActiveWorkoutDate } from './calendarActions';
import { emptyCalendarDay } from './calendarReducer';

async function getDays(user: CurrentUser, userId: number, start: Day, end: Day, showHiddenItems?: boolean) {
  const params = { dateRangeStart: start, dateRangeEnd: end, showHiddenItems };
  const path = `${userPath(user, userId)}/workouts/overview`;
  return readAnswer(list(WorkoutCalendarDay), await authedClient.get(path, { params }));
}

/** Includes both dates. With `mayShowHidden` a coach's switch decides whether hidden workouts count. */
export const fetchWorkoutCalendar = forActingUser(
  (currentUser, userId, start: Day, end: Day, mayShowHidden?: boolean) =>
    serverOperation({
      actions: calendarActions.fetchCalendar,
      isWanted: (state) => actingUserId(state) === userId,
      request: ({ getState }) =>
        getDays(currentUser, userId, start, end, Boolean(mayShowHidden) && asksForHidden(getState())),
      rejection: ({ message: error, response }) => {
        const where = `userId = ${userId}, code = ${currentUser.accountCode}, start = ${start}, end = ${end}`;
        addBreadcrumb('workout-calendar', `Error fetching workout calendar - ${where}`, { error });
        reportError(new Error(error));
        return response?.headers.message || 'Unexpected error fetching workout calendar';
      },
    }),
);

/** Loads one date again, as its results may have changed. */
export const refreshWorkoutCalendarForDate = forActingUser((currentUser, userId, date: Day) =>
  serverOperation({
    actions: calendarActions.refreshCalendar,
    isWanted: (state) => actingUserId(state) === userId,
    request: async ({ getState }) => {
      const [day] = await getDays(currentUser, userId, date, date, asksForHidden(getState()) || undefined);
      return { data: day ?? emptyCalendarDay(date), date };
    },
  }),
);

/** Moves the date, but not a day of a program, which has none. */
export const moveActiveDate =
  (by: 1 | -1): AppThunk =>
  (dispatch, getState) => {
    const { workouts, workoutCalendar } = getState();
    if (workouts.data.isViewingProgramLibrary) return;
    dispatch(setActiveWorkoutDate(addDays(workoutCalendar.data.activeWorkoutDate, by)));
  };
