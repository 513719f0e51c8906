import { endSession, submitLogout } from '@/modules/auth';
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

import { pass } from './clock';
import { type Random, type Step, testSequences } from './sequences';
import { createWorld, phoneMay } from './world';

// Ann changes this and that and leaves, and Ben takes the phone. He changes nothing: so nothing may go out in his name.

const ANN = 12;
const BEN = 13;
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
  ...phoneMay,
  change: (random: Random) => random.one(Object.keys(changes)),
  leave: (random: Random) => random.one(['by himself', 'by force']),
  signIn: () => undefined,
};

async function play(steps: Step[]) {
  const world = await createWorld();
  const { store, network } = world;
  const user = () => store.getState().auth.data.currentUser.id;
  const happen = {
    ...world.happen,
    change: (name: string) => {
      const change = changes[name]?.();
      if (user() === ANN && change) void store.dispatch(change as AppThunk);
    },
    leave: (how: string) => void store.dispatch(how === 'by force' ? endSession() : submitLogout()),
    signIn: async () => {
      if (!user()) await world.signIn(BEN);
    },
  };
  try {
    await world.signIn(ANN);
    for (const [name, what] of steps) {
      await (happen[name as keyof typeof happen] as (what: unknown) => unknown)(what);
      await pass(0);
    }
    if (user() === ANN) happen.leave('by force');
    await happen.signIn();
    await world.calm();
    expect(network.changesBy(BEN)).toEqual([]);
  } finally {
    await world.close();
  }
}

testSequences('nothing goes out in the name of the next user', mayHappen, play);
