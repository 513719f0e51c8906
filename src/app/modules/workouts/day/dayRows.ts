import { keyOfItem } from '../items/entered';
import type { WorkoutItem } from '../types';
import type { HeldDay } from './userDay';

export type SessionRow = {
  kind: 'session';
  key: string;
  /** The break at the session's start, and the session's items. */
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
  /** The neighbouring items to which lines lead. */
  previous?: WorkoutItem;
  next?: WorkoutItem;
  isInSession: boolean;
};
type DayRow = SessionRow | ItemRow;

const isBreak = (item: WorkoutItem | undefined) => item?.type === 'BR';
/** A section's item, if the section is no session. */
const joined = ([item]: WorkoutItem[] = []) => (isBreak(item) ? undefined : item);

/** The rows of the day's list. A session is a row, followed by its items while it is open. */
export function dayRows({ sections, loadedFor }: HeldDay, openSessions: Record<number, boolean>): DayRow[] {
  return sections.flatMap((items, sectionIndex): DayRow[] => {
    const [first, ...inside] = items;
    if (!first) return [];
    const itemRow = (item: WorkoutItem, itemIndex: number, previous?: WorkoutItem, next?: WorkoutItem): ItemRow => {
      const key = `${sectionIndex}-${item.id}-${itemIndex}`;
      return { kind: 'item', key, item, sectionIndex, itemIndex, previous, next, isInSession: itemIndex > 0 };
    };
    if (!isBreak(first))
      return [itemRow(first, 0, joined(sections[sectionIndex - 1]), joined(sections[sectionIndex + 1]))];
    const sessionKey = keyOfItem(first, loadedFor);
    // A session without items can't be folded.
    const isOpen = inside.length > 0 && (openSessions[sessionKey] ?? first.showSessionBreakItems === 1);
    const session: SessionRow = {
      kind: 'session',
      key: `${sectionIndex}-${first.id}`,
      items,
      sessionKey,
      sectionIndex,
      isOpen,
    };
    if (!isOpen) return [session];
    return [session, ...inside.map((item, index) => itemRow(item, index + 1, inside[index - 1], inside[index + 1]))];
  });
}
