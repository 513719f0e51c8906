import { isItemCompleted } from '@/modules/workouts';
import { useAppSelector } from '@/store/hooks';

import { EntryButton } from '../components/EntryButton';
import { heldFor } from '../entry';
import { useEntry, useHeldEntry } from '../useEntry';

/** Completes an item by hand, and opens it again. */
export function CompleteButton() {
  const { entry, item, handleSubmit } = useEntry();
  const { isSaving } = useHeldEntry();
  const isCompleted = useAppSelector((state) => isItemCompleted(item, heldFor(entry)(state)));
  // A save of the sets, which the same press may have begun, leaves the button free.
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
