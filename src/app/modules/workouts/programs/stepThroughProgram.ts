import type { DayBasedProgramDay } from '../types';

/** The day after (1) or before (-1) the one with this number. The first if there is no such day. */
export function stepThroughProgram(days: DayBasedProgramDay[], dayNum: number | undefined, by: 1 | -1) {
  const index = days.findIndex(({ trueDayNum }) => trueDayNum === dayNum) + by;
  return index < 0 ? undefined : days[index];
}
