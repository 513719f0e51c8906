import { useEntryMenu } from '@/shared/comments/useEntryMenu';
import { goBackTo } from '@/shared/navigation/openPage';

import { entryKey, useShownEntry } from './entryForm';
import { deleteFeedEntry } from './entryOperations';
import type { Address, FeedEntry } from './types';

const ofPost = { title: 'Delete Feed Post', message: 'Are you sure you want to delete this post?' };

/** A post, a comment or a reply with the changes under way, and what the user may do with it. */
export function useEntry<Entry extends FeedEntry>(address: Address, held: Entry, edit: () => void) {
  const entry = useShownEntry(address, held);
  const isPost = address.commentId === undefined;
  const remove = () => {
    if (isPost) goBackTo('Feed');
    return deleteFeedEntry(address);
  };
  const question = isPost ? ofPost : undefined;
  return { entry, ...useEntryMenu(entryKey(address), entry, { edit, remove, question }) };
}
