import type {
  DayBasedProgram,
  DayBasedProgramDay,
  DayBasedProgramWeek,
  ProgramDayStatus,
  WorkoutDay,
} from '@/modules/workouts/types';

import { expectBody, oneOf } from '../body';
import { membershipIn } from '../people';
import { refuse } from '../refusal';
import { route } from '../router';
import { type Asked, itemsFor, optOut, submitItem } from './itemEntry';
import type { Program, ProgramDay } from './programs.demo';
import { progressOf, type Status, statusColours } from './training';

const find = (programId: number, { target, organisation, data }: Asked) =>
  data.programs(target, organisation.accountCode).find(({ dayBasedProgramId }) => dayBasedProgramId === programId) ??
  refuse(404, 'No such program');

/** A day of one of the athlete's programs. */
export const findProgramDay = ({ programId, trueDayNum }: { programId: number; trueDayNum: number }, asked: Asked) =>
  find(programId, asked).days.find((day) => day.trueDayNum === trueDayNum) ?? refuse(404, 'No such day');

/** A skipped day counts as completed once all of it was done after all. */
function statusOf(day: ProgramDay): Status {
  const { status } = progressOf(day);
  return status === 'Completed' ? status : (day.mark ?? status);
}

const isOpen = (day: ProgramDay) => !['Completed', 'Skipped'].includes(statusOf(day));

/** Of a week or a program. */
function statusOfAll(days: ProgramDay[]): Status {
  if (days.length && !days.some(isOpen)) return 'Completed';
  return days.every((day) => statusOf(day) === 'Not Started') ? 'Not Started' : 'In Progress';
}

const withColour = (status: Status) => ({ status, statusColorCode: statusColours[status] });

const shown = ({ days, isMarkedCompleted, ...program }: Program): DayBasedProgram => ({
  ...program,
  ...withColour(isMarkedCompleted ? 'Completed' : statusOfAll(days)),
  numberOfWeeks: new Set(days.map(({ trueWeekNum }) => trueWeekNum)).size,
});

const shownDay = (day: ProgramDay): DayBasedProgramDay & Pick<ProgramDay, 'relativeDisplayDayNum'> => ({
  trueDayNum: day.trueDayNum,
  trueWeekNum: day.trueWeekNum,
  relativeDisplayDayNum: day.relativeDisplayDayNum,
  title: day.title ?? '',
  weekTitle: day.weekTitle,
  dayTitle: day.dayTitle,
  numberOfItems: progressOf(day).totalItems,
  ...withColour(statusOf(day)),
});

const program = '{scope}/day-based-workouts/:programId';

export const programs = [
  route('GET', '{scope}/day-based-workouts', ({ target, organisation, data }) =>
    data.programs(target, organisation.accountCode).map(shown),
  ),

  route('GET', `${program}/program-data`, (asked) => find(asked.params.programId, asked).days.map(shownDay)),

  route('GET', `${program}/weeks`, (asked): DayBasedProgramWeek[] => {
    const { days } = find(asked.params.programId, asked);
    return [...new Set(days.map(({ trueWeekNum }) => trueWeekNum))].map((trueWeekNum) => {
      const week = days.filter((day) => day.trueWeekNum === trueWeekNum);
      return {
        trueWeekNum,
        zeroBasedWeekNum: trueWeekNum - 1,
        weekTitle: week[0]?.weekTitle ?? '',
        numberOfActiveDays: week.length,
        ...withColour(statusOfAll(week)),
      };
    });
  }),

  route('GET', `${program}/weeks/:trueWeekNum`, (asked) =>
    find(asked.params.programId, asked)
      .days.filter(({ trueWeekNum }) => trueWeekNum === asked.params.trueWeekNum)
      .map(shownDay),
  ),

  route('GET', `${program}/next-session`, (asked) => {
    const { days, isMarkedCompleted } = find(asked.params.programId, asked);
    const next = isMarkedCompleted ? undefined : days.find(isOpen);
    return next ? shownDay(next) : null;
  }),

  route('GET', `${program}/days/:trueDayNum`, (asked): WorkoutDay => {
    const { programId, trueDayNum } = asked.params;
    const day = findProgramDay(asked.params, asked);
    const { status, statusColorCode } = withColour(statusOf(day));
    return {
      title: day.title,
      workoutItems: itemsFor(day, asked),
      trueDayNum,
      dayBasedProgramId: programId,
      status,
      statusColorCode: statusColorCode ?? undefined,
    };
  }),

  route('PUT', `${program}/days/:trueDayNum/status`, (asked): ProgramDayStatus => {
    const day = findProgramDay(asked.params, asked);
    day.mark = expectBody(asked.body, { status: oneOf('Completed', 'Skipped') }).status;
    return { status: statusOf(day), trueDayNum: day.trueDayNum };
  }),

  route('POST', program, (asked) => {
    const { user, organisation, params } = asked;
    if (!membershipIn(organisation.accountCode, user)?.allowDayBasedProgramRestarts) {
      refuse(403, 'Ask your coach to reset this program');
    }
    const found = find(params.programId, asked);
    found.isMarkedCompleted = false;
    for (const day of found.days) {
      day.mark = undefined;
      day.results.clear();
      day.savedAt = [];
    }
    return shown(found);
  }),

  route('POST', `${program}/complete`, (asked) => {
    const found = find(asked.params.programId, asked);
    found.isMarkedCompleted = true;
    return shown(found);
  }),

  route('POST', `${program}/days/:trueDayNum/items/:saveDataId`, (asked) =>
    submitItem(findProgramDay(asked.params, asked), asked.params.saveDataId, asked),
  ),

  route('POST', `${program}/days/:trueDayNum/items/:saveDataId/opt-out`, (asked) =>
    optOut(findProgramDay(asked.params, asked), asked.params.saveDataId, asked),
  ),
];
