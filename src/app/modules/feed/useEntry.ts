import { confirm } from '@/shared/feedback/alerts';
import { goBackTo } from '@/shared/navigation/openPage';
import { openSupportModal } from '@/shared/support/actions';
import type { MenuItem } from '@/shared/ui/PopupMenu';
import { remove, useProgress } from '@/shared/useProgress';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';

import { entryThing, useShownEntry } from './entryForm';
import { deleteFeedEntry } from './entryOperations';
import type { Address, FeedEntry } from './types';

/** A post, a comment or a reply as it shows, what is under way with it, and what the user may do with it. */
export function useEntry<Entry extends FeedEntry>(address: Address, held: Entry, edit: () => void) {
  const dispatch = useAppDispatch();
  const { id: userId } = useCurrentUser();
  const entry = useShownEntry(held);
  const thing = entryThing(held.id);
  const { isLeaving, underWay } = useProgress(thing);

  const askAndRemove = async () => {
    const isPost = address.commentId === undefined;
    const question = isPost
      ? { title: 'Delete Feed Post', message: 'Are you sure you want to delete this post?' }
      : { message: 'Are you sure you want to delete this comment?' };
    if (!(await confirm({ ...question, isDestructive: true }))) return;
    if (isPost) goBackTo('Feed');
    await dispatch(remove(thing, deleteFeedEntry(address)));
  };

  const menu: MenuItem[] = [];
  if (entry.editAllowed) menu.push({ glyph: 'pencil', label: 'Edit', onPress: edit });
  if (entry.deleteAllowed)
    menu.push({ glyph: 'trashcan', isDestructive: true, label: 'Delete', onPress: () => void askAndRemove() });
  if (entry.userId !== userId) {
    const report = () => dispatch(openSupportModal('Feed', `Report Feed Post ${entry.id}`));
    menu.push({ glyph: 'warning', label: 'Report Post', onPress: report });
  }
  return { entry, underWay, menu: isLeaving ? [] : menu };
}
