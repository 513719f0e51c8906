import type { AppThunk } from '@/store/serverOperation';

import { changeEntry, type Entry, heldFor } from '../../entry';
import { withSaved } from './answers';

/** Shows what the service has made of the answers. While one is being typed or on its way, its own save will do that. */
export const reloadAnswers =
  (entry: Entry): AppThunk =>
  (dispatch, getState) => {
    const held = heldFor(entry)(getState());
    if (held.saves || getState().workouts.ui.isEditingInput) return;
    dispatch(changeEntry(entry, withSaved(entry.item, held)));
  };
