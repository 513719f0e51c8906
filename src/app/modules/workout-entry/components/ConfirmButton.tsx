import { useAppSelector } from '@/store/hooks';

import { enteredFor } from '../openItem';
import { useEntered, useOpenItem } from '../useOpenItem';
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
  const { openItem, item } = useOpenItem();
  const { isSaving } = useEntered();
  const isSent = useAppSelector((state) => enteredFor(openItem)(state).fullyCompleted);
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
