import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import utc from 'dayjs/plugin/utc';

import type { JournalComment, JournalEntryRecord } from '@/modules/journal/types';

import type { Data } from './data';
import { gmtMinuteText, gmtText } from './dates';
import type { StoredComment, StoredEntry } from './features/journal.demo';
import { membershipIn, type Person } from './people';
import { flatUser } from './shownUsers';

dayjs.extend(utc);
dayjs.extend(advancedFormat);

/** A journal entry as a user gets it. */
export function shownEntry(entry: StoredEntry, data: Data, user: Person): JournalEntryRecord {
  const { accountCode, userId, writerId, day, comments, ...record } = entry;
  const writer = flatUser(data, writerId, accountCode);
  return {
    ...flatUser(data, userId, accountCode),
    ...record,
    createdAt: dayjs.utc(day).format('MMMM Do, YYYY'),
    comments: comments.map((comment) => shownComment(comment, entry, data, user)),
    createdByUserId: writerId,
    createdByUserName: writer.userName,
    createdByUserFirstName: writer.userFirstName,
    createdByUserLastName: writer.userLastName,
    createdByUserPic: writer.userPic,
    createdByUserGradientColors: writer.userGradientColors,
  };
}

export const shownComment = (
  { id, userId, text, medium, at }: StoredComment,
  { accountCode }: StoredEntry,
  data: Data,
  user: Person,
): JournalComment => ({
  ...flatUser(data, userId, accountCode),
  id,
  commentText: text,
  media: medium,
  createdAt: gmtMinuteText(at),
  sentAt: gmtText(at),
  editAllowed: userId === user.id,
  deleteAllowed: userId === user.id || membershipIn(accountCode, user)?.admin === 1,
});
