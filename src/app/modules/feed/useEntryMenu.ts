import { confirm, showAlert } from '@/shared/feedback/alerts';
import { goBackTo } from '@/shared/navigation/openPage';
import { openSupportModal } from '@/shared/support/actions';
import type { MenuItem } from '@/shared/ui/PopupMenu';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';

import { deleteFeedEntry } from './entryOperations';
import type { Address, FeedEntry } from './types';

/** What the user may do with a post, a comment or a reply. */
export function useEntryMenu(address: Address, entry: FeedEntry, edit: () => void): MenuItem[] {
  const dispatch = useAppDispatch();
  const { id: userId } = useCurrentUser();

  const remove = async () => {
    const isPost = address.commentId === undefined;
    const question = isPost
      ? { title: 'Delete Feed Post', message: 'Are you sure you want to delete this post?' }
      : { message: 'Are you sure you want to delete this comment?' };
    if (!(await confirm(question))) return;
    if (isPost) goBackTo('Feed');
    const outcome = await dispatch(deleteFeedEntry(address));
    if (outcome.status === 'failed') void showAlert('Error', outcome.text);
  };

  const menu: MenuItem[] = [];
  if (entry.editAllowed) menu.push({ glyph: 'pencil', label: 'Edit', onPress: edit });
  if (entry.deleteAllowed) menu.push({ glyph: 'trashcan', label: 'Delete', onPress: () => void remove() });
  if (entry.userId !== userId) {
    const report = () => dispatch(openSupportModal('Feed', `Report Feed Post ${entry.id}`));
    menu.push({ glyph: 'warning', label: 'Report Post', onPress: report });
  }
  return menu;
}
