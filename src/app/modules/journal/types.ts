import { flag, id, idOrZero, list, maybe, orNull, record, type TypeOf, text } from '@/platform/schema';
import { type Day, flatUser, MediaItem } from '@/shared/types';

export const JournalComment = record({
  ...flatUser, // who commented
  id,
  commentText: text,
  media: orNull(MediaItem),
  createdAt: text, // GmtMinuteText
  sentAt: orNull(text), // GmtText; null: the client drops a GIF comment
  editAllowed: flag,
  deleteAllowed: flag, // for the asking user
});
export interface JournalComment extends TypeOf<typeof JournalComment> {}

const entry = {
  ...flatUser, // whose journal it is in
  id,
  title: text,
  body: text, // may hold mentions
  private: maybe(flag), // only what is said to be open shows under "All Athletes"
  media: list(MediaItem),
  createdAt: text, // "March 14th, 2024", shown as it is
  comments: list(JournalComment), // newest first
  associatedWorkoutAssignedId: orNull(id),
  associatedSaveDataId: orNull(id),
  createdByUserId: idOrZero,
  createdByUserName: text,
  createdByUserFirstName: text,
  createdByUserLastName: text,
  createdByUserPic: text,
  createdByUserGradientColors: list(text),
};
export const JournalEntryRecord = record(entry);
export interface JournalEntryRecord extends TypeOf<typeof JournalEntryRecord> {}
/** A note of a workout item. Those that are only shown need no id. */
export const ItemNote = record({ ...entry, id: idOrZero });

export type JournalEntryRequest = {
  // every field may be absent: absent = unchanged, or not set
  title?: string;
  body?: string;
  media?: number[]; // media replaces the whole list
  private?: boolean;
  dateAssigned?: Day | '' | null;
  userId?: number | '';
  associatedWorkoutAssignedId?: number | null;
  associatedDayBasedWorkoutId?: number | null;
  associatedDayBasedDayNum?: number | null;
  associatedSaveDataId?: number | null;
};

export type JournalCommentRequest = { commentText: string; mediaId?: number | null; userId?: number };
