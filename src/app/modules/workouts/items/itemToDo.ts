import type { RootState } from '@/store/rootReducer';

import { shownDay } from '../day/chosenDay';
import type { WorkoutItem } from '../types';
import { isCompletedOn } from './entered';

/** Whether the user can enter or tick something in the item. */
const canBeDone = ({ type, formType, coachCompletionOnly }: WorkoutItem, isCoach: boolean) =>
  !['BR', 'RT', 'V'].includes(type) && formType !== 'TextOnly' && (isCoach || !coachCompletionOnly);

/** The id of the shown day's next item. */
export function itemToDo(state: RootState): number | undefined {
  const day = shownDay(state);
  const isCoach = Boolean(state.auth.data.currentUser.admin);
  return day?.sections.flat().find((item) => canBeDone(item, isCoach) && !isCompletedOn(day.loadedFor, item)(state))
    ?.id;
}
