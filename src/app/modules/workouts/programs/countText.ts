import type { Colour } from '@/shared/types';

import type { DayBasedProgramDay } from '../types';

type Unit = 'Week' | 'Session' | 'Item';
type Progress = { status: string; statusColorCode: Colour | null };

/** "1 Week", "3 Weeks", "No Weeks". */
export function countText(count: number | undefined, unit: Unit) {
  if (!count) return `No ${unit}s`;
  return count === 1 ? `1 ${unit}` : `${count} ${unit}s`;
}

/** "Week 2 - Day 3". */
export const dayPlace = ({ weekTitle, dayTitle }: Pick<DayBasedProgramDay, 'weekTitle' | 'dayTitle'>) =>
  [weekTitle, dayTitle].filter(Boolean).join(' - ');

/** The texts on a card: how much it contains, and the progress. */
export const contentTexts = (count: number, unit: Unit, { status, statusColorCode }: Progress) => ({
  secondaryHeader: countText(count, unit),
  statusText: count > 0 ? status : undefined,
  statusColor: statusColorCode,
});
