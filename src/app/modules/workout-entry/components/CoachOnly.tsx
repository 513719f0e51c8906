import type { ReactNode } from 'react';

import { Text } from '@/shared/ui/Text';
import { useCurrentUser } from '@/store/hooks';

import { useEntry } from '../useEntry';
import { EntryButton } from './EntryButton';

/** Around the buttons that complete an item: a coach's item shows athletes a lock in their place. */
export function CoachOnly({ children }: { children: ReactNode }) {
  const { item } = useEntry();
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
