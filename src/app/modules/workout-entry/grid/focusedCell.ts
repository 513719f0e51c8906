import type { RootState } from '@/store/rootReducer';

import type { OpenItem } from '../openItem';
import { perItem } from '../perItem';

/** The cells that can be entered, in reading order. The store has the index of the focused one. */
export const cellsOf = perItem(({ tableData = [], tableHeaders = [] }) =>
  tableData.flatMap(({ setId, values }) =>
    values.flatMap((value, column) =>
      value.readOnly ? [] : [{ setId, value, title: tableHeaders[column]?.valueDescription ?? '' }],
    ),
  ),
);

/** The cell that is being entered. */
export const focusedCell =
  ({ item }: OpenItem) =>
  ({ workouts }: RootState) => {
    const { isEditingInput, dataEntryInputRefsCurrentIndex: index } = workouts.ui;
    return isEditingInput && index !== undefined ? cellsOf(item)[index] : undefined;
  };
