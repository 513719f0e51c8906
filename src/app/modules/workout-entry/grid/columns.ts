import type { WorkoutItem, WorkoutSetValue } from '@/modules/workouts';
import { isNumeric } from '@/shared/typedNumber';

/** Space between cells. */
export const GAP = 8;

const LEAST = 72;
const MOST = 140;
/** The part of the column at the edge that shows. */
const PART = 0.6;

const sum = (widths: number[]) => widths.reduce((total, width) => total + width, 0);

/** Width of a capital in a column head. */
const letterWidth = (letter: string) =>
  ({ I: 5, J: 6, M: 13.2, W: 16.6 })[letter] ?? ('EFLSTYZ'.includes(letter) ? 9.6 : 11.2);

/** Widths for texts, of which the greatest that leaves room for all columns counts. */
const TEXT_WIDTHS = [160, 130, 100] as const;

/** The width at which no word of the head breaks, and texts have few lines. */
function widthNeeded(head: string, values: WorkoutSetValue[], textWidth: number) {
  const words = head.toUpperCase().split(/\s+/);
  // Only saved texts: entering one must not move the columns.
  const texts = values
    .filter((value) => !isNumeric(value))
    .map(({ readOnly, value, placeholder }) => (readOnly ? value : placeholder) ?? '');
  const longest = Math.max(...texts.map((text) => String(text).length));
  const text = longest === 0 ? textWidth : Math.min(24 + 9 * longest, textWidth);
  return Math.ceil(Math.max(LEAST, text, ...words.map((word) => sum([...word].map(letterWidth)))));
}

/** The width left for each column that needs no more. */
function evenShare(needs: number[], room: number): number {
  const even = room / needs.length;
  const others = needs.filter((need) => need <= even);
  if (others.length === needs.length) return even;
  return evenShare(others, room - sum(needs.filter((need) => need > even)));
}

/** If the columns don't fit, widens them until the edge cuts one in the middle, which shows that there are more. */
function cutByEdge(widths: number[], room: number, gap = 0): number[] {
  const stretches = widths.map((width, cut) => (room - cut * gap) / (sum(widths.slice(0, cut)) + PART * width));
  const stretch = stretches.findLast((one, cut) => cut > 0 && one >= 1) ?? 1;
  return widths.map((width) => Math.floor(width * stretch));
}

/** The width of each column. */
export function columnWidths({ tableHeaders = [], tableData = [] }: WorkoutItem, room: number): number[] {
  const columns = (tableData[0]?.values ?? []).map((_, column) =>
    tableData.flatMap(({ values }) => values[column] ?? []),
  );
  const heads = columns.map((_, column) => tableHeaders[column]?.valueDescription ?? '');
  const needsFor = (textWidth: number) =>
    columns.map((values, column) => widthNeeded(heads[column] ?? '', values, textWidth));
  const free = room - columns.length * GAP;
  const fitting = TEXT_WIDTHS.map(needsFor).find((needs) => sum(needs) <= free);
  if (fitting) {
    const even = Math.floor(Math.min(evenShare(fitting, free), MOST));
    return fitting.map((need) => Math.max(need, even));
  }
  return cutByEdge(needsFor(TEXT_WIDTHS[0]), room, GAP);
}
