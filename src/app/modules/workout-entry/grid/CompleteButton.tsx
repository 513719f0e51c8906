import { isItemCompleted } from '@/modules/workouts';
import { useAppSelector } from '@/store/hooks';

import { EntryButton } from '../components/EntryButton';
import { heldFor } from '../entry';
import { useEntry, useHeldEntry } from '../useEntry';

/** Marks an item as completed by hand, or opens it again. */
export function CompleteButton() {
  const { entry, item, handleSubmit } = useEntry();
  const { isSaving } = useHeldEntry();
  const isCompleted = useAppSelector((state) => isItemCompleted(item, heldFor(entry)(state)));
  // The button stays free while the sets are being saved, which the same press may have started.
  const isOwn = useAppSelector((state) => heldFor(entry)(state).fullyCompleted !== undefined);
  return (
    <EntryButton
      isCompleted={isCompleted}
      isSaving={isSaving && isOwn}
      onPress={() => handleSubmit({ complete: !isCompleted }, !isCompleted)}
      title="Complete"
    />
  );
}
