import type { JournalEntryRecord } from '@/modules/journal/types';

import type { Data } from '../data';
import { refuse } from '../refusal';
import { route } from '../router';
import { flatUser } from '../shownUsers';
import type { StoredEntry } from './journal.demo';

function shown(entry: StoredEntry | undefined, data: Data): JournalEntryRecord {
  if (!entry) return refuse(404, 'No such entry');
  const { accountCode, userId, writerId, ...record } = entry;
  const writer = flatUser(data, writerId, accountCode);
  return {
    ...flatUser(data, userId, accountCode),
    ...record,
    media: [],
    comments: [],
    associatedWorkoutAssignedId: null,
    associatedSaveDataId: null,
    createdByUserId: writerId,
    createdByUserName: writer.userName,
    createdByUserFirstName: writer.userFirstName,
    createdByUserLastName: writer.userLastName,
    createdByUserPic: writer.userPic,
    createdByUserGradientColors: writer.userGradientColors,
  };
}

const find = (data: Data, accountCode: number, id: number) =>
  data.journal.find((entry) => entry.accountCode === accountCode && entry.id === id);

export const journal = [
  route('GET', '/me/accounts/:acc/journals/entries/:id', ({ params, user, data }) => {
    const entry = find(data, params.acc, params.id);
    return shown(entry?.userId === user.id ? entry : undefined, data);
  }),

  route('GET', '/accounts/:acc/journals/entries/:id', ({ params, data }) =>
    shown(find(data, params.acc, params.id), data),
  ),
];
