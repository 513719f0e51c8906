import type { DayBasedProgramDay } from '../types';

/** The day after (1) or before (-1) the one with a number. If that one isn't there, the first. */
export function stepThroughProgram(days: DayBasedProgramDay[], dayNum: number | undefined, by: 1 | -1) {
  const index = days.findIndex(({ trueDayNum }) => trueDayNum === dayNum) + by;
  return index < 0 ? undefined : days[index];
}
