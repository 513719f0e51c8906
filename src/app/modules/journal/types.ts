import type { Colour, Day, FlatUser, GmtMinuteText, GmtText, MediaItem, Shown } from '@/shared/types';

export type JournalEntryRecord = FlatUser & {
  // user…: whose journal it is in
  id: number;
  title: string;
  body: string; // body may hold mentions
  private: boolean; // must be exactly false to show under "All Athletes"
  media: MediaItem[];
  createdAt: Shown; // "March 14th, 2024"
  comments: JournalComment[]; // newest first
  associatedWorkoutAssignedId: number | null;
  associatedSaveDataId: number | null;
  createdByUserId: number;
  createdByUserName: string;
  createdByUserFirstName: string;
  createdByUserLastName: string;
  createdByUserPic: string;
  createdByUserGradientColors: Colour[];
};

export type JournalComment = FlatUser & {
  // user…: who commented
  id: number;
  commentText: string;
  media: MediaItem | null;
  createdAt: GmtMinuteText;
  sentAt: GmtText | null; // null: the client drops a GIF comment; always set it
  editAllowed: boolean;
  deleteAllowed: boolean; // for the asking user
};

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
