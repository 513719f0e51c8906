import { shownEntry } from '../shownEntry';
import type { Asked } from './itemEntry';
import type { ItemNote } from './itemNotes.demo';
import type { StoredEntry } from './journal.demo';
import type { ItemKey } from './training';

const links = { assignedId: 'associatedWorkoutAssignedId', saveDataId: 'associatedSaveDataId' } as const;

const isItemNote = (entry: StoredEntry | ItemNote): entry is ItemNote => 'associatedSaveDataId' in entry;

/** The journal entries of a workout item that the asking user may read. */
export function entriesOfItem(key: ItemKey, id: number, { user, target, data }: Asked) {
  const isVisible = (entry: ItemNote) =>
    entry[links[key]] === id && entry.userId === target.id && (!entry.private || entry.writerId === user.id);
  return data.journal
    .filter(isItemNote)
    .filter(isVisible)
    .map((entry) => shownEntry(entry, data));
}
