import { createContext, use } from 'react';

import type { CachedRow, WorkoutItemResult } from '@/modules/workouts';
import { useSettled } from '@/shared/useSettled';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { changeEntry, type Entry, heldFor, isSaving, savePending, submitEntry } from './entry';

/** The item for the components below. One that slides out keeps its own. */
export const EntryContext = createContext<Entry | undefined>(undefined);

export function useEntry() {
  const dispatch = useAppDispatch();
  const entry = use(EntryContext);
  if (!entry) throw new Error('No workout item here');
  return {
    entry,
    item: entry.item,
    /** Keeps what was entered until it is sent. */
    handleChange: (inputs: CachedRow[]) => void dispatch(changeEntry(entry, inputs)),
    /** Saves pending changes, by the rule of the form (pendingResult.ts). */
    handleSavePending: () => dispatch(savePending(entry)),
    /** Saves the result of a button. */
    handleSubmit: (data: WorkoutItemResult, fullyCompleted?: boolean) =>
      dispatch(submitEntry(entry, data, fullyCompleted)),
  };
}

/** What is entered for the item. Draws again at every key press: large forms select less, with `useAppSelector`. */
export function useHeldEntry() {
  const { entry, item } = useEntry();
  const { entered, fullyCompleted } = useAppSelector(heldFor(entry));
  return {
    entered,
    isCompleted: Boolean(fullyCompleted ?? item.fullyCompleted),
    /** Whether a save has just begun. */
    isSaving: useBrief(useAppSelector(isSaving(entry))),
  };
}

/** True only for a moment: on a weak network a save must not hold the user up. */
export function useBrief(isOn: boolean) {
  const isLong = useSettled(isOn, 2000);
  return isOn && !isLong;
}
