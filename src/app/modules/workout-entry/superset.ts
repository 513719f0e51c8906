import { enteredOn, type HeldDay, isFilled, itemRows, type WorkoutItem } from '@/modules/workouts';
import type { RootState } from '@/store/rootReducer';

import { type OpenItem, openItemOf } from './openItem';

const keyOf = ({ assignedId, saveDataId }: WorkoutItem) => assignedId ?? saveDataId;

/** The items of this one's superset, including those inside sessions. */
function membersOf(day: HeldDay | null, { groupingLetter }: WorkoutItem): WorkoutItem[] {
  if (!day || !groupingLetter) return [];
  const members = day.sections
    .flat()
    .filter((item) => !item.sessionBreakItems && item.groupingLetter === groupingLetter);
  return members.length > 1 ? members : [];
}

/** The place of an item in its superset: 2 of 3. */
export function supersetPlace(day: HeldDay | null, item: WorkoutItem) {
  const members = membersOf(day, item);
  const position = members.findIndex((member) => keyOf(member) === keyOf(item)) + 1;
  return position ? { position, size: members.length } : undefined;
}

/** Whether "next" leads back to the superset's first item: after the last one, while sets are still empty. */
export function leadsBack(state: RootState): boolean {
  const { item }: Partial<OpenItem> = openItemOf(state) ?? {};
  const day = state.workouts.data.currentWorkout;
  const members = item ? membersOf(day, item) : [];
  const last = members.at(-1);
  if (!day || !item || !last || keyOf(last) !== keyOf(item)) return false;
  const isDone = (member: WorkoutItem) =>
    isFilled(member, itemRows(member, enteredOn(day.loadedFor, member)(state).rows));
  return !members.every(isDone);
}
