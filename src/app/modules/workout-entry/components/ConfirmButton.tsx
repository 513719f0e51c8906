import { useAppSelector } from '@/store/hooks';

import { heldFor } from '../entry';
import { useEntry, useHeldEntry } from '../useEntry';
import { CoachOnly } from './CoachOnly';
import { EntryButton } from './EntryButton';

type Props = {
  /** Whether the shown value is saved. */
  isSaved: boolean;
  isDisabled: boolean;
  onPress: () => void;
};

/** Saves a form with one value. Green once that is saved, or on its way. */
export function ConfirmButton({ isSaved, isDisabled, onPress }: Props) {
  const { entry, item } = useEntry();
  const { isSaving } = useHeldEntry();
  const isSent = useAppSelector((state) => heldFor(entry)(state).fullyCompleted);
  return (
    <CoachOnly>
      <EntryButton
        isCompleted={isSent ?? (Boolean(item.fullyCompleted) && isSaved)}
        isDisabled={isDisabled}
        isSaving={isSaving}
        onPress={onPress}
        title="Confirm"
      />
    </CoachOnly>
  );
}
