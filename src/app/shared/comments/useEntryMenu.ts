import { deleting, useProgress } from '@/shared/drafts/deleting';
import { confirm } from '@/shared/feedback/alerts';
import { openSupportModal } from '@/shared/state/actions';
import type { MenuItem } from '@/shared/ui/PopupMenu';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';
import type { Operation } from '@/store/serverOperation';

type Entry = { id: number; userId: number; editAllowed: boolean; deleteAllowed: boolean };
type Actions = {
  edit: () => void;
  remove: () => Operation;
  /** Asked before it is deleted. */
  question?: Parameters<typeof confirm>[0];
};

const ofComment = { message: 'Are you sure you want to delete this comment?' };

/** What the user may do with a post or a comment, and what is under way with it. `draftKey`: of its changes. */
export function useEntryMenu(draftKey: string, entry: Entry, { edit, remove, question = ofComment }: Actions) {
  const dispatch = useAppDispatch();
  const { id: userId } = useCurrentUser();
  const { isLeaving, underWay } = useProgress(draftKey);

  const askAndRemove = async () => {
    if (await confirm({ ...question, isDestructive: true })) await dispatch(deleting(draftKey, remove()));
  };
  const report = () => dispatch(openSupportModal('Feed', `Report Feed Post ${entry.id}`));

  const menu: MenuItem[] = [];
  if (entry.editAllowed) menu.push({ glyph: 'pencil', label: 'Edit', onPress: edit });
  if (entry.deleteAllowed)
    menu.push({ glyph: 'trashcan', isDestructive: true, label: 'Delete', onPress: () => void askAndRemove() });
  if (entry.userId !== userId) menu.push({ glyph: 'warning', label: 'Report Post', onPress: report });
  return { underWay, menu: isLeaving ? [] : menu };
}
