import type { WorkoutItem } from '@/modules/workouts/types';
import type { Colour, SessionSummary } from '@/shared/types';

import { canBeEntered, type ItemResult, type PlannedItem, withResult } from './workoutForms';

/** Which member of an item names it: on a calendar day the first, on a program's day the second. */
export type ItemKey = 'assignedId' | 'saveDataId';

/** One day's work, of the calendar or of a program: the plan, and what was entered. Everything else follows from these. */
export type Training = {
  itemKey: ItemKey;
  title: string | null;
  items: PlannedItem[];
  /** By the id of the item. */
  results: Map<number, ItemResult>;
  savedAt: Date[];
  newRecords: NonNullable<SessionSummary['newPRs']>;
};

export type Status = 'No Workout' | 'Not Started' | 'In Progress' | 'Completed' | 'Skipped';

export const statusColours: Record<Status, Colour | null> = {
  'No Workout': null,
  'Not Started': '#8E9AAF',
  'In Progress': '#FFCB47',
  Completed: '#0DCC8A',
  Skipped: '#FF0024',
};

export const isBreak = ({ type }: PlannedItem) => type === 'BR';

/** Every item in reading order: a session, then the items in it. */
export const flat = (items: PlannedItem[], showsHidden = true): PlannedItem[] =>
  items
    .filter((item) => showsHidden || !item.isHidden)
    .flatMap((item) => [item, ...flat(item.sessionBreakItems ?? [], showsHidden)]);

export const findItem = ({ items }: Training, id: number, showsHidden: boolean) =>
  flat(items, showsHidden).find((item) => item.id === id);

/** The items as they are listed now. What comes after an unfinished one that has to be done first is still missing. */
export function shownItems({ items, results }: Training, showsHidden: boolean): WorkoutItem[] {
  let isLocked = false;
  const show = (planned: PlannedItem[]): WorkoutItem[] =>
    planned.flatMap((item) => {
      if (isLocked || (item.isHidden && !showsHidden)) return [];
      const shown: WorkoutItem = withResult(item, results.get(item.id));
      isLocked = Boolean(item.completionRequired) && !shown.fullyCompleted;
      if (!isBreak(item)) return [shown];
      const sessionBreakItems = show(item.sessionBreakItems ?? []);
      const toDo = sessionBreakItems.filter(({ completeableItem }) => completeableItem);
      return [
        { ...shown, sessionBreakItems, fullyCompleted: toDo.length > 0 && toDo.every((one) => one.fullyCompleted) },
      ];
    });
  return show(items);
}

/** Counted with what is still locked. */
export function progressOf({ items, results }: Pick<Training, 'items' | 'results'>, showsHidden = false) {
  const all = flat(items, showsHidden).filter((item) => !isBreak(item));
  const actionable = all.filter(canBeEntered);
  const completed = actionable.filter((item) => withResult(item, results.get(item.id)).fullyCompleted);
  const isDone = actionable.length > 0 && completed.length === actionable.length;
  const unfinished = results.size ? 'In Progress' : 'Not Started';
  const status: Status = isDone ? 'Completed' : all.length ? unfinished : 'No Workout';
  return {
    status,
    totalItems: all.length,
    actionableItems: actionable.length,
    completedItems: completed.length,
    completionPercentage: actionable.length ? (completed.length / actionable.length) * 100 : 0,
  };
}
