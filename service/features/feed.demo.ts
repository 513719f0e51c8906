import { hoursBefore } from '../dates';

export type Post = {
  id: number;
  accountCode: number;
  userId: number;
  createdAt: Date;
  text: string;
  /** A new personal record, posted by the service itself. */
  isRecord: boolean;
  pinnedUntil: Date | null;
  /** Who sees it; nobody named: everybody. */
  groupIds: number[];
  fistBumpsOf: number[];
};

export const demoPosts = (now: Date): Post[] => {
  const post = (id: number, userId: number, hours: number, text: string, more: Partial<Post> = {}): Post => ({
    id,
    accountCode: 500,
    userId,
    createdAt: hoursBefore(now, hours),
    text,
    isRecord: false,
    pinnedUntil: null,
    groupIds: [],
    fistBumpsOf: [],
    ...more,
  });
  return [
    post(1, 12, 2, 'First outdoor session of the year. #spring', { fistBumpsOf: [7, 13] }),
    post(2, 16, 5, 'Back Squat: 120 lbs. A new personal record!', { isRecord: true, fistBumpsOf: [12] }),
    post(3, 7, 20, 'The hall is closed on Friday. We meet at the lake.', { pinnedUntil: hoursBefore(now, -72) }),
    post(4, 7, 26, 'Throwers: bring your own towel tomorrow.', { groupIds: [22] }),
    post(5, 13, 30, 'Thank you all for the support at the meet!'),
  ];
};
