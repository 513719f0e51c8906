import type { SessionIndexes } from '../actions';
import type { WorkoutItem } from '../types';

type Sections = WorkoutItem[][];
type Step = { item: WorkoutItem; at: SessionIndexes };

const isHeld = (at: Partial<SessionIndexes>): at is SessionIndexes =>
  at.sessionIndex !== undefined && at.itemIndex !== undefined;

const stepTo = (sections: Sections, sessionIndex: number, itemIndex: number): Step | undefined => {
  const item = sections[sessionIndex]?.[itemIndex];
  return item && { item, at: { sessionIndex, itemIndex } };
};

/** The next item of the same session, or the head of the next session. */
export const nextItem = (sections: Sections, at: Partial<SessionIndexes>) =>
  isHeld(at) && sections[at.sessionIndex]
    ? (stepTo(sections, at.sessionIndex, at.itemIndex + 1) ?? stepTo(sections, at.sessionIndex + 1, 0))
    : undefined;

/** The previous item. Before a session's head comes the last item of the session before. */
export function previousItem(sections: Sections, at: Partial<SessionIndexes>) {
  if (!isHeld(at)) return undefined;
  const { sessionIndex, itemIndex } = at;
  if (itemIndex > 0 && (sections[sessionIndex]?.length ?? 0) > 1) return stepTo(sections, sessionIndex, itemIndex - 1);
  return stepTo(sections, sessionIndex - 1, (sections[sessionIndex - 1]?.length ?? 0) - 1);
}

/** Which arrows of the item screen lead anywhere. */
export const leftAndRightArrowStatus = (sections: Sections, at: Partial<SessionIndexes>) => ({
  isPreviousButtonEnabled: previousItem(sections, at) !== undefined,
  isNextButtonEnabled: nextItem(sections, at) !== undefined,
});

/** The first item of the superset that an item belongs to, unless that is the item itself. */
export function firstOfSuperset(items: WorkoutItem[], item: WorkoutItem | null, index: number): Step | undefined {
  const first = item?.groupingLetter
    ? items.findIndex(({ groupingLetter }) => groupingLetter === item.groupingLetter)
    : -1;
  const found = items[first];
  return found && first !== index ? { item: found, at: { sessionIndex: first, itemIndex: 0 } } : undefined;
}
