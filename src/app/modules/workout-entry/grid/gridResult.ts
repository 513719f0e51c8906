import { isEmpty, itemRows, sameRow, setsToSend } from '@/modules/workouts';

import type { ResultRule } from '../pendingResult';

/** All sets, once a changed one has its required values, or has been emptied. */
export const gridResult: ResultRule = (item, { unsent, rows }) => {
  const sets = setsToSend(item, rows);
  const shown = itemRows(item, rows);
  const isReady = unsent.some((changed) => {
    const { setId: _, ...values } = sameRow(shown, changed) ?? {};
    const isFilled = (name: string) => !isEmpty(sameRow(sets, changed)?.[name]);
    return Object.values(values).every(isEmpty) || (item.requiredValuesForAutosave ?? []).every(isFilled);
  });
  return isReady ? sets : undefined;
};
