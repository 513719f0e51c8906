import { createContext, use } from 'react';

import type { CachedRow, WorkoutItemResult } from '@/modules/workouts';
import { useSettled } from '@/shared/useSettled';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { changeEntry, type Entry, heldFor, isSaving, savePending, submitEntry } from './entry';

/** The item that the components below draw. The one that slides out keeps its own. */
export const EntryContext = createContext<Entry | undefined>(undefined);

export function useEntry() {
  const dispatch = useAppDispatch();
  const entry = use(EntryContext);
  if (!entry) throw new Error('No workout item here');
  return {
    entry,
    item: entry.item,
    /** Holds what was entered until it is sent. */
    handleChange: (inputs: CachedRow[]) => void dispatch(changeEntry(entry, inputs)),
    /** Saves what has changed, by the rule of the form (pendingResult.ts). */
    handleSavePending: () => dispatch(savePending(entry)),
    /** Saves a result that a button stands for. */
    handleSubmit: (data: WorkoutItemResult, fullyCompleted?: boolean) =>
      dispatch(submitEntry(entry, data, fullyCompleted)),
  };
}

/** What the phone holds for the item. Draws anew at every key: a large form reads less, with `useAppSelector`. */
export function useHeldEntry() {
  const { entry, item } = useEntry();
  const { entered, fullyCompleted } = useAppSelector(heldFor(entry));
  return {
    entered,
    isCompleted: Boolean(fullyCompleted ?? item.fullyCompleted),
    /** Its last save has just begun. */
    isSaving: useBrief(useAppSelector(isSaving(entry))),
  };
}

/** Ends after a moment: on a weak signal a save must not hold the user up. */
export function useBrief(isOn: boolean) {
  const isLong = useSettled(isOn, 2000);
  return isOn && !isLong;
}
