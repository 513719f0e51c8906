import { isItemCompleted } from '@/modules/workouts';
import { useAppSelector } from '@/store/hooks';

import { EntryButton } from '../components/EntryButton';
import { enteredFor } from '../openItem';
import { useEntered, useOpenItem } from '../useOpenItem';

/** Marks an item as completed by hand, or opens it again. */
export function CompleteButton() {
  const { openItem, item, handleSubmit } = useOpenItem();
  const { isSaving } = useEntered();
  const isCompleted = useAppSelector((state) => isItemCompleted(item, enteredFor(openItem)(state)));
  // The button stays free while the sets are being saved, which the same press may have started.
  const isOwn = useAppSelector((state) => enteredFor(openItem)(state).fullyCompleted !== undefined);
  return (
    <EntryButton
      isCompleted={isCompleted}
      isSaving={isSaving && isOwn}
      onPress={() => handleSubmit({ complete: !isCompleted }, !isCompleted)}
      title="Complete"
    />
  );
}
