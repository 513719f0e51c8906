/*
 * Sets the stored shape of conversations and messages and builds a demo set of them. All times are
 * counted back from the given moment, so the ages stay the same whenever the set is made. A nested
 * builder fills in the defaults and turns short tuples into messages, with media taken from the
 * set passed in.
 */
import type { MediaItem } from '@/shared/types';

import { hoursBefore } from '../dates';
import type { DemoMedia } from './media.demo';

export type StoredMessage = { id: number; userId: number; text: string; sentAt: Date; media: MediaItem | null };

export type StoredConversation = {
  id: number;
  accountCode: number;
  /** What it is called in place of its members' names. */
  name?: string;
  memberIds: number[];
  /** Members who have not read all of it. */
  unreadBy: number[];
  mutedBy: number[];
  /** Members who have deleted it. The next message brings it back to them. */
  deletedBy: number[];
  /** Athletes can't write in it. */
  isReadOnly: boolean;
  /**
   * Stands in for the time of the newest message while there is none, so that an empty
   * conversation can be sorted too.
   */
  createdAt: Date;
  /** Oldest first. */
  messages: StoredMessage[];
};

/**
 * Eighteen lines, more than the 15 messages of a default page. Without the trim, the outer line
 * breaks would become empty messages.
 */
const chatter = `
Are you coming to the early session?
Yes, see you at six.
Bring the long bands, please.
Got them.
How did the jumps go?
Better than last week. The approach feels right now.
Good! Film the last two next time.
I will.
Warm-up starts in the small hall.
On my way.
Can we swap Tuesday and Thursday?
Sure, the plan allows it.
Thanks, that helps a lot.
Sleep well before the meet.
Eight hours, promised.
Bus leaves at seven sharp.
I'll be there.
See you tomorrow!
`
  .trim()
  .split('\n');

export function demoConversations(now: Date, media: DemoMedia): StoredConversation[] {
  // Shared by all the conversations below, so no two messages have the same id. It is raised
  // before use: the first message gets 101.
  let id = 100;
  // The hours count back from now, so a conversation must list them from high to low to keep its
  // messages oldest first.
  type Said = [userId: number, hours: number, text: string, media?: MediaItem];
  // What is given comes last and wins over the defaults. A conversation starts with its first
  // message, or 400 hours ago if it has none; number 6 is empty but sets 200 itself.
  const conversation = (
    given: Pick<StoredConversation, 'id' | 'memberIds'> & Partial<StoredConversation>,
    said: Said[],
  ): StoredConversation => ({
    accountCode: 500,
    unreadBy: [],
    mutedBy: [],
    deletedBy: [],
    isReadOnly: false,
    createdAt: hoursBefore(now, said[0]?.[1] ?? 400),
    messages: said.map(([userId, hours, text, medium = null]) => {
      id += 1;
      return { id, userId, text, sentAt: hoursBefore(now, hours), media: medium };
    }),
    ...given,
  });
  // User 7 is in conversations 1, 4 and 5 and in the 23 generated ones: 26, one more than a
  // default page holds. In number 3 the speakers take turns, from user 13 at 120 hours to user 12
  // at 35.
  return [
    conversation({ id: 1, memberIds: [7, 12], unreadBy: [12] }, [
      [12, 27, 'My knee is fine again.'],
      [7, 26, 'Good to hear! Squats tomorrow, then.'],
      [7, 3, 'Please bring your own belt.'],
    ]),
    conversation({ id: 2, memberIds: [12, 13, 16] }, [[13, 50, 'Who drives on Saturday?']]),
    conversation(
      { id: 3, memberIds: [12, 13] },
      chatter.map((text, index) => [index % 2 ? 12 : 13, 120 - 5 * index, text]),
    ),
    conversation({ id: 4, memberIds: [7, 12, 16], name: 'Sprint', mutedBy: [12] }, [
      [7, 75, 'Film of the starts, as promised.', media.squatVideo],
      [16, 74, '', media.wellDone],
      [12, 73, 'Here is the lake loop from Sunday.', media.lake],
    ]),
    conversation({ id: 5, memberIds: [7, 12, 13, 14, 16], name: 'All Athletes', isReadOnly: true }, [
      [7, 170, 'The hall is closed on Monday. Programme: https://www.pelidor.example/help'],
    ]),
    conversation({ id: 6, memberIds: [12, 14], createdAt: hoursBefore(now, 200) }, []),
    // More than a page of them.
    ...Array.from({ length: 23 }, (_, index) =>
      conversation({ id: 11 + index, memberIds: [7, 101 + index], unreadBy: index < 2 ? [7] : [] }, [
        [101 + index, 200 + 9 * index, 'Thanks, coach!'],
      ]),
    ),
  ];
}
