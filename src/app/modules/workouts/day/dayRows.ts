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
  /** The neighbours to which lines join it. */
  previous?: WorkoutItem;
  next?: WorkoutItem;
  isInSession: boolean;
};
type DayRow = SessionRow | ItemRow;

const isBreak = (item: WorkoutItem | undefined) => item?.type === 'BR';
/** The item of a section that is no session. */
const joined = ([item]: WorkoutItem[] = []) => (isBreak(item) ? undefined : item);

/** The day as the list shows it: a session is a row, followed by its items while it is open. */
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
