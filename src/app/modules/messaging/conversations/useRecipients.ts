import { useFeedGroups, useFeedUsers } from '@/modules/feed';
import { useLoaded } from '@/shared/loading/useLoaded';
import type { Choice } from '@/shared/ui/lists/choices';
import type { Choices } from '@/shared/ui/lists/PickList';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

import { conversationsActions } from './conversationsActions';
import type { RecipientType } from './recipientTypes';

/** The people or groups that can be chosen for a new conversation. */
export function useRecipients(): Choices<Choice> & { type: RecipientType | ''; ids: number[] } {
  const { accountCode, id: userId } = useCurrentUser();
  const { type, ids } = useAppSelector(({ conversations }) => conversations.data.recipients);
  const users = useFeedUsers();
  const groups = useFeedGroups();
  const calendars = useLoaded(
    ({ conversations }) => conversations.data.calendars,
    type === 'Calendars' ? `/accounts/${accountCode}/calendars` : undefined,
    conversationsActions.fetchCalendars,
  );
  const lists = {
    Users: { ...users, data: users.data?.filter(({ id }) => id !== userId) },
    Groups: groups,
    Calendars: calendars,
  };
  const choices: Choices<Choice> = type in lists ? lists[type as keyof typeof lists] : { data: [] };
  return { ...choices, type, ids };
}
