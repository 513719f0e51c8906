import { hoursBefore } from '../dates';

export type StoredConversation = {
  id: number;
  accountCode: number;
  memberIds: number[];
  /** Members who have not read all of it. */
  unreadBy: number[];
  mutedBy: number[];
  /** Oldest first. */
  messages: { id: number; userId: number; text: string; sentAt: Date }[];
};

export const demoConversations = (now: Date): StoredConversation[] => [
  {
    id: 1,
    accountCode: 500,
    memberIds: [7, 12],
    unreadBy: [12],
    mutedBy: [],
    messages: [
      { id: 1, userId: 12, text: 'My knee is fine again.', sentAt: hoursBefore(now, 27) },
      { id: 2, userId: 7, text: 'Good to hear! Squats tomorrow, then.', sentAt: hoursBefore(now, 26) },
      { id: 3, userId: 7, text: 'Please bring your own belt.', sentAt: hoursBefore(now, 3) },
    ],
  },
  {
    id: 2,
    accountCode: 500,
    memberIds: [12, 13, 16],
    unreadBy: [],
    mutedBy: [],
    messages: [{ id: 4, userId: 13, text: 'Who drives on Saturday?', sentAt: hoursBefore(now, 50) }],
  },
];
