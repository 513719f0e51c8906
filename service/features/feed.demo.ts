/*
 * Supplies the posts, comments and replies that the feed starts with, all dated back from the
 * given moment. Small builders fill in the defaults: `post` extends `entry`, and `record` extends
 * `post`. Ten posts are written out, and the rest are made from a list of plain texts whose
 * position decides id, author, age and picture.
 */
import type { MediaItem } from '@/shared/types';

import { hoursBefore } from '../dates';
import type { DemoMedia } from './media.demo';

/** A post, a comment or a reply: all of them have their ids from one row of numbers. */
export type FeedEntry = {
  id: number;
  userId: number;
  createdAt: Date;
  text: string;
  medium: MediaItem | null;
  /**
   * Ids of the users who gave one, not a count.
   */
  fistBumpsOf: number[];
  /** Newest first. Replies have none. */
  replies: FeedEntry[];
};

export type Post = FeedEntry & {
  accountCode: number;
  /** A new personal record, posted by the service itself. */
  isRecord: boolean;
  /**
   * Null for a post that was not pinned.
   */
  pinnedUntil: Date | null;
  /** Who sees it; nobody named: everybody. */
  groupIds: number[];
  areRepliesDisabled: boolean;
};

const [COLE, DANA, ANN, BEN, EVA] = [7, 8, 12, 13, 16] as const;

/**
 * The mark-up for naming a user within a text; for id 7 it begins with '[u=7|'.
 */
const mention = (id: number, name: string) => `[u=${id}|${name}]&nbsp;`;

/**
 * Ids must stay unique across posts and replies: posts take 1 to 29 and replies 51 to 55, so a
 * longer list of texts could run into the replies. Posts stand in order of id and not of time:
 * post 5 is 30 hours old, post 6 only 3.
 */
export function demoPosts(now: Date, media: DemoMedia): Post[] {
  const entry = (id: number, userId: number, hours: number, text: string, more: Partial<FeedEntry> = {}) => ({
    id,
    userId,
    createdAt: hoursBefore(now, hours),
    text,
    medium: null,
    fistBumpsOf: [],
    replies: [],
    ...more,
  });
  // `more` is spread here and not handed to `entry`, so it can override the fields of both.
  const post = (id: number, userId: number, hours: number, text: string, more: Partial<Post> = {}): Post => ({
    ...entry(id, userId, hours, text),
    accountCode: 500,
    isRecord: false,
    pinnedUntil: null,
    groupIds: [],
    areRepliesDisabled: false,
    ...more,
  });
  // The ending is added to each text: 'Back Squat: 120 lbs.' becomes 'Back Squat: 120 lbs. A new
  // personal record!'
  const record = (id: number, userId: number, hours: number, text: string, fistBumpsOf: number[] = []) =>
    post(id, userId, hours, `${text} A new personal record!`, { isRecord: true, fistBumpsOf });

  // Replies have to be written newest first, as nothing here sorts them: 1 hour comes before 1.6.
  // Negative hours lie ahead, so -72 keeps a post pinned for three days from now.
  return [
    post(1, ANN, 2, 'First outdoor session of the year. #spring', {
      medium: media.track,
      fistBumpsOf: [COLE, BEN],
      replies: [
        entry(53, BEN, 1, 'Save me lane 4!'),
        entry(51, COLE, 1.6, 'Looking sharp. Same time on Thursday?', {
          fistBumpsOf: [ANN],
          replies: [
            entry(54, COLE, 0.8, '', { medium: media.wellDone }),
            entry(52, ANN, 1.4, `I'll be there, ${mention(COLE, 'Cole Hart')}.`),
          ],
        }),
      ],
    }),
    record(2, EVA, 5, 'Back Squat: 120 lbs.', [ANN]),
    post(3, COLE, 20, 'The hall is closed on Friday. We meet at the lake.', {
      pinnedUntil: hoursBefore(now, -72),
      fistBumpsOf: [ANN],
      replies: [entry(55, EVA, 18, 'Bring a towel, it will be cold.')],
    }),
    post(4, COLE, 26, 'Throwers: bring your own towel tomorrow.', { groupIds: [22] }),
    post(5, BEN, 30, 'Thank you all for the support at the meet!', { medium: media.cheer, fistBumpsOf: [COLE, ANN] }),
    post(6, EVA, 3, `Squats with ${mention(ANN, 'Ann Lee')} today. Watch that depth! #legday`, {
      medium: media.squatVideo,
      fistBumpsOf: [ANN, BEN, COLE],
    }),
    post(7, DANA, 7, 'The plan for the next block is out: https://www.example.com/plans/spring', {
      areRepliesDisabled: true,
    }),
    record(8, ANN, 21, 'Hang Clean: 95 lbs.', [COLE, BEN, EVA]),
    record(9, BEN, 45, 'Bench Press: 90 kg.'),
    record(10, 104, 70, 'Deadlift: 315 lbs.', [BEN]),
    ...others.map((text, index) =>
      post(11 + index, 101 + index, 32 + 5 * index, text, {
        medium: index === 2 ? media.breakfast : index === 8 ? media.barbell : null,
        fistBumpsOf: index % 3 ? [] : [ANN],
      }),
    ),
  ];
}

/**
 * One post for each line. The first becomes post 11 by user 101, 32 hours old; the last of the 19
 * is post 29 by user 119, 122 hours old. Pictures go by position too, so a line put in near the
 * top moves the breakfast away from 'This is what recovery looks like.' Without trim, the line
 * breaks at both ends would make two empty posts.
 */
const others = `
Six by sixty done. The last two were honest work.
Does anybody have a spare pair of wrist wraps?
This is what recovery looks like.
New shoes. Heels stay down now. #legday
Rest day. I am told to enjoy it.
Who is in for an easy run on Sunday morning?
Back after three weeks off. Everything hurts, and I missed it.
Found a water bottle by the racks. Blue, with a dent.
The new bar is here!
Coffee after practice? Same place as always.
Two hundred days in a row of logging every set.
Thanks for spotting me today. I would not have tried it alone.
Mobility first, then everything else. Ask my hips.
Heavy singles tomorrow. Early night tonight.
My little sister came to watch. Now she wants to throw, too.
Anybody else sore from those split squats?
Lost a bet, so I am wearing the pink socks all week.
The lake is warm enough. Almost.
Learning to breathe again: 4 x 400.
`
  .trim()
  .split('\n');
