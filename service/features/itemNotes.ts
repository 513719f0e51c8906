import { shownEntry } from '../shownEntry';
import type { Asked } from './itemEntry';
import type { ItemKey } from './training';

const links = { assignedId: 'associatedWorkoutAssignedId', saveDataId: 'associatedSaveDataId' } as const;

/** The journal entries of a workout item that the asking user may read. */
export const entriesOfItem = (key: ItemKey, id: number, { user, target, data }: Asked) =>
  data.journal
    .filter((entry) => entry[links[key]] === id && entry.userId === target.id)
    .filter((entry) => !entry.private || entry.writerId === user.id)
    .map((entry) => shownEntry(entry, data, user));
