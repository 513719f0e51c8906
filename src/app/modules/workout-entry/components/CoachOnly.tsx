import type { ReactNode } from 'react';

import { Text } from '@/shared/ui/Text';
import { useCurrentUser } from '@/store/hooks';

import { useOpenItem } from '../useOpenItem';
import { EntryButton } from './EntryButton';

/** Wraps the buttons that complete an item. Where only coaches may do that, athletes see a lock. */
export function CoachOnly({ children }: { children: ReactNode }) {
  const { item } = useOpenItem();
  const isCoach = Boolean(useCurrentUser().admin);
  if (!item.coachCompletionOnly) return children;
  return (
    <>
      {isCoach ? children : <EntryButton title="Coach Input" glyph="lock" isDisabled />}
      <Text size="small" textAlign="center">
        A coach must complete this workout item
      </Text>
    </>
  );
}
