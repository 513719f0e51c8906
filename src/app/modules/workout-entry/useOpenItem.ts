import { createContext, use } from 'react';

import type { ValueRow, WorkoutItemResult } from '@/modules/workouts';
import { useSettled } from '@/shared/useSettled';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { changeEntered, enteredFor, isSaving, type OpenItem, savePending, submitResult } from './openItem';

/** The item for the components below. One that slides out keeps its own. */
export const OpenItemContext = createContext<OpenItem | undefined>(undefined);

export function useOpenItem() {
  const dispatch = useAppDispatch();
  const openItem = use(OpenItemContext);
  if (!openItem) throw new Error('No workout item here');
  return {
    openItem,
    item: openItem.item,
    /** Keeps what was entered until it is sent. */
    handleChange: (unsent: ValueRow[]) => void dispatch(changeEntered(openItem, unsent)),
    /** Saves pending changes, by the rule of the form (pendingResult.ts). */
    handleSavePending: () => dispatch(savePending(openItem)),
    /** Saves the result of a button. */
    handleSubmit: (data: WorkoutItemResult, fullyCompleted?: boolean) =>
      dispatch(submitResult(openItem, data, fullyCompleted)),
  };
}

/** What is entered for the item. Draws again at every key press: large forms select less, with `useAppSelector`. */
export function useEntered() {
  const { openItem, item } = useOpenItem();
  const { rows, fullyCompleted } = useAppSelector(enteredFor(openItem));
  return {
    rows,
    isCompleted: Boolean(fullyCompleted ?? item.fullyCompleted),
    /** Whether a save has just begun. */
    isSaving: useBrief(useAppSelector(isSaving(openItem))),
  };
}

/** True only for a moment: on a weak network a save must not hold the user up. */
export function useBrief(isOn: boolean) {
  const isLong = useSettled(isOn, 2000);
  return isOn && !isLong;
}
