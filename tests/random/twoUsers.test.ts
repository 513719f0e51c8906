import { removeIssues, saveIssue } from '@/modules/body-map/operations';
import { deleteFeedEntry, editFeedEntry, fistBumpFeedEntry } from '@/modules/feed/entryOperations';
import { deleteJournalEntry, updateJournalEntry } from '@/modules/journal/operations';
import {
  deleteConversations,
  markAsRead,
  muteNotifications,
} from '@/modules/messaging/conversations/conversationsOperations';
import { sendMessage } from '@/modules/messaging/conversations/sendMessage';
import { deleteNotifications, updateNotification } from '@/modules/messaging/notifications/notificationsOperations';
import { updateProfile } from '@/modules/profile/operations';
import type { AppThunk } from '@/store/serverOperation';

import { type Random, type Step, testSequences } from './sequences';
import { ANN, BEN, usersMay, type World } from './world';

// Ann changes this and that and leaves, and Ben takes the phone. He changes nothing: so nothing may go out in his name.

const ann = { currentUser: { id: ANN, accountCode: 500 }, userId: ANN };
const pain = { bodyPart: 'hip-left', severity: 3, reportedDate: '2027-01-01' };
const first = { accountCode: 500, id: 1 };

const changes: Record<string, () => AppThunk<unknown> | ReturnType<typeof saveIssue>> = {
  name: () => updateProfile({ firstName: 'Anna' }),
  editPost: () => editFeedEntry({ postId: 1 }, () => ({ postText: 'New' })),
  deletePost: () => deleteFeedEntry({ postId: 1 }),
  fistBump: () => fistBumpFeedEntry({ postId: 5 }, false),
  editEntry: () => updateJournalEntry({ id: 1, userId: ANN, private: false }, { title: 'New' }),
  deleteEntry: () => deleteJournalEntry(1),
  message: () => sendMessage(first, { text: 'Hello' }),
  mute: () => muteNotifications(first, true),
  read: () => markAsRead([1]),
  deleteConversation: () => deleteConversations([1]),
  readNotification: () => updateNotification(first, true),
  deleteNotification: () => deleteNotifications([first]),
  pain: () => saveIssue(ann, pain),
  noPain: () => removeIssues(ann, pain.reportedDate, [pain]),
};

const mayHappen = {
  ...usersMay,
  change: (random: Random) => random.one(Object.keys(changes)),
  signIn: () => undefined,
};

async function share(world: World) {
  await world.signIn(ANN);
  const signIn = async () => {
    if (world.user() === ANN) world.happen.endSession();
    await world.happen.signIn(BEN);
  };
  return {
    happen: {
      ...world.happen,
      change(name: string) {
        if (world.user() === ANN) void world.store.dispatch(changes[name]?.() as AppThunk);
      },
      signIn,
    },
    async check() {
      await signIn();
      await world.calm();
      expect(world.network.changesBy(BEN)).toEqual([]);
    },
  };
}

// Its second request is due when the next one is there.
const found: Step[][] = [[['change', 'editPost'], ['signIn']]];

testSequences('nothing goes out in the name of the next user', mayHappen, share, found);
