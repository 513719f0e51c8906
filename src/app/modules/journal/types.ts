import type { Colour, FlatUser, GmtMinuteText, GmtText, MediaItem, Shown } from '@/shared/types';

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
