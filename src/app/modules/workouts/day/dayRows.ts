import { keyOfItem } from '../items/formCache';
import type { WorkoutItem } from '../types';
import type { HeldDay } from './userDay';

export type SessionRow = {
  kind: 'session';
  key: string;
  /** The break, followed by the items of its session. */
  items: WorkoutItem[];
  sessionKey: number;
  sectionIndex: number;
  isOpen: boolean;
};
export type ItemRow = {
  kind: 'item';
  key: string;
  item: WorkoutItem;
  sectionIndex: number;
  itemIndex: number;
  /** A line joins it to this one below. */
  next?: WorkoutItem;
  isInSession: boolean;
};
export type DayRow = SessionRow | ItemRow;

const isBreak = (item: WorkoutItem | undefined) => item?.type === 'BR';

/** The day as the list shows it: a session is a row, followed by its items while it is open. */
export function dayRows({ sections, loadedFor }: HeldDay, openSessions: Record<number, boolean>): DayRow[] {
  return sections.flatMap((items, sectionIndex): DayRow[] => {
    const [first, ...inside] = items;
    if (!first) return [];
    const itemRow = (item: WorkoutItem, itemIndex: number, next: WorkoutItem | undefined): ItemRow => {
      const key = `${sectionIndex}-${item.id}-${itemIndex}`;
      return { kind: 'item', key, item, sectionIndex, itemIndex, next, isInSession: itemIndex > 0 };
    };
    if (!isBreak(first)) {
      const below = sections[sectionIndex + 1]?.[0];
      return [itemRow(first, 0, isBreak(below) ? undefined : below)];
    }
    const sessionKey = keyOfItem(first, loadedFor);
    // One without items has nothing to fold.
    const isOpen = inside.length > 0 && (openSessions[sessionKey] ?? first.showSessionBreakItems === 1);
    const session: SessionRow = {
      kind: 'session',
      key: `${sectionIndex}-${first.id}`,
      items,
      sessionKey,
      sectionIndex,
      isOpen,
    };
    return [session, ...(isOpen ? inside.map((item, index) => itemRow(item, index + 1, inside[index + 1])) : [])];
  });
}
