import type { JournalEntryRecord } from '@/modules/journal/types';

import type { Data } from './data';
import type { ItemNote } from './features/itemNotes.demo';
import type { StoredEntry } from './features/journal.demo';
import { flatUser } from './shownUsers';

/** A journal entry as the client gets it. */
export function shownEntry(entry: StoredEntry | ItemNote, data: Data): JournalEntryRecord {
  const { accountCode, userId, writerId, ...record } = entry;
  const writer = flatUser(data, writerId, accountCode);
  return {
    ...flatUser(data, userId, accountCode),
    media: [],
    associatedWorkoutAssignedId: null,
    associatedSaveDataId: null,
    ...record,
    comments: [],
    createdByUserId: writerId,
    createdByUserName: writer.userName,
    createdByUserFirstName: writer.userFirstName,
    createdByUserLastName: writer.userLastName,
    createdByUserPic: writer.userPic,
    createdByUserGradientColors: writer.userGradientColors,
  };
}
