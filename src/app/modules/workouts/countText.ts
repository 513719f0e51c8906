import type { Colour } from '@/shared/types';

type Unit = 'Week' | 'Session' | 'Item';
type Progress = { status: string; statusColorCode: Colour | null };

/** "1 Week", "3 Weeks", "No Weeks". */
export function countText(count: number | undefined, unit: Unit) {
  if (!count) return `No ${unit}s`;
  return count === 1 ? `1 ${unit}` : `${count} ${unit}s`;
}

/** What a card says of how much it holds, and how far that is done. */
export const contentTexts = (count: number, unit: Unit, { status, statusColorCode }: Progress) => ({
  secondaryHeader: countText(count, unit),
  statusText: count > 0 ? status : undefined,
  statusColor: statusColorCode,
});
